import type { Moment } from '@/date-formatting/zoned_time'
import type { Group } from '@/features/group-discovery'
import { FieldBox, FormSection } from '@/ui-foundation/inputs/form_elements'
import { EventHasAlreadyHappened, WarningLine } from './remarks'
import { SelectPicker } from './select_picker'

interface ReminderPickerProps {
  group: Group
  /** Seconds before the start. */
  value: number | undefined
  startsAt: Moment
  onChangeHandler: (offset: number | undefined) => void
}

export function ReminderPicker({ group, value, startsAt, onChangeHandler }: ReminderPickerProps) {
  const offered = group.attributes.automated_event_reminder_defaults?.options_for_select ?? []
  const options = [
    { title: 'Do not send reminders', value: undefined },
    ...offered.map((option) => ({ title: option.label, value: option.value })),
  ]
  const secondsLeft = (startsAt.valueOf() - Date.now()) / 1000
  return (
    <FormSection title="Send reminders">
      {secondsLeft < 0 ? (
        <EventHasAlreadyHappened />
      ) : (
        <>
          <FieldBox>
            <SelectPicker
              options={options}
              value={value}
              accessibilityLabel="Send reminders"
              onSelectHandler={(offset) => onChangeHandler(offset && offset > 0 ? offset : undefined)}
            />
          </FieldBox>
          {value !== undefined && secondsLeft <= value && (
            <WarningLine>Saving this event will send reminders immediately</WarningLine>
          )}
        </>
      )}
    </FormSection>
  )
}
