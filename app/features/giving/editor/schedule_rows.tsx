import { date } from 'datetime-fmt'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import { FrequencyDatesList, FrequencyList, FrequencyStartList } from '../pickers/frequency_lists'
import { PickerSheet } from '../pickers/picker_sheet'
import { usePicker } from '../pickers/use_picker'
import { dayTextForSchedule, type FrequencyDateOption, scheduleForDate, scheduleKind } from '../rules/schedules'
import type { DonationSchedule, RecurringDonationSchedules } from '../service/giving_records'
import { Divider, EditorRow, SelectControl } from './editor_layout'

interface ScheduleProps {
  schedule: DonationSchedule
  schedules: RecurringDonationSchedules
  onScheduleChange: (schedule: DonationSchedule) => void
}

export function EditRecurringDonationSchedule({ schedule, schedules, onScheduleChange }: ScheduleProps) {
  const { schedule_type_to_human_name, human_name_to_schedule_type } = schedules.schedules
  const kind = scheduleKind(schedule)
  const frequency = schedule_type_to_human_name[kind ?? ''] ?? ''
  const day = dayTextForSchedule(schedule, schedules)
  // The checked entry changes nothing: a frequency would bring its first day along.
  const frequencies = usePicker((name: string) => {
    if (name !== frequency) onScheduleChange(scheduleForDate(human_name_to_schedule_type[name], schedules))
  })
  const days = usePicker(({ name }: FrequencyDateOption) => {
    if (name !== day) onScheduleChange(scheduleForDate(kind, schedules, name))
  })
  if (!kind) return null

  return (
    <EditorRow>
      <SelectControl label="Frequency interval" text={frequency} onPress={frequencies.open} />
      <Divider />
      <SelectControl label="Frequency date" text={`on ${day}`} onPress={days.open} />
      <PickerSheet name="Frequency interval" {...frequencies}>
        <FrequencyList editing schedules={schedules} selected={frequency} onPress={frequencies.pick} />
      </PickerSheet>
      <PickerSheet name="Frequency date" {...days}>
        <FrequencyDatesList frequency={frequency} schedules={schedules} selected={day} onPress={days.pick} />
      </PickerSheet>
    </EditorRow>
  )
}

interface StatusProps {
  /** Null while the dates of a new schedule load, and when that has failed. */
  nextOccurrence: CalendarDate | null
  occurrences: CalendarDate[]
  ensureOccurrences: () => Promise<boolean>
  onNextOccurrenceChange: (day: CalendarDate) => void
}

export function EditRecurringDonationStatus(props: StatusProps) {
  const { nextOccurrence, occurrences, ensureOccurrences } = props
  const sheet = usePicker(props.onNextOccurrenceChange)
  return (
    <EditorRow>
      <SelectControl
        label="Next donation"
        text={nextOccurrence ? `Next donation ${date(nextOccurrence, { year: true })}` : 'Next donation'}
        onPress={() => ensureOccurrences().then((areThere) => areThere && sheet.open())}
      />
      <PickerSheet name="Next donation" {...sheet}>
        <FrequencyStartList occurrences={occurrences} selected={nextOccurrence} onPress={sheet.pick} />
      </PickerSheet>
    </EditorRow>
  )
}
