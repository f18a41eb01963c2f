import { useIsCramped } from 'brindo'
import { withTimeZone } from 'datetime-fmt'
import { useFeatureEnabled } from '@/app-shell/feature_flags'
import { toCalendarDate } from '@/date-formatting/calendar_dates'
import { inPhoneZone, type Moment } from '@/date-formatting/zoned_time'
import { FieldBox, FormSection } from '@/ui-foundation/inputs/form_elements'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { type FormAttributes, type FormValues, onDay } from './form_state'
import { DatePicker } from './pickers/date_picker'
import { SelectPicker } from './pickers/select_picker'
import { TimePicker } from './pickers/time_picker'
import { frequencies, frequencyForDate, weeklyOptions } from './recurrence'

interface ScheduleProps {
  form: FormAttributes
  change: (changes: FormValues) => void
  disabled: boolean
}

export const ScheduleSections = ({ form, change, disabled }: ScheduleProps) => (
  <>
    <DateAndTime
      title="Starts At"
      dateLabel="Select the event's start date"
      timeLabel="Select what time the event starts"
      value={form.startsAt}
      disabled={disabled}
      onChange={(startsAt) => change({ startsAt })}
    />
    <DateAndTime
      title="Ends At"
      dateLabel="Select the event's end date"
      timeLabel="Select what time the event ends"
      value={form.endsAt}
      disabled={disabled}
      onChange={(endsAt) => change({ endsAt })}
    />
    <Repetition form={form} change={change} disabled={disabled} />
  </>
)

interface DateAndTimeProps {
  title: string
  dateLabel: string
  timeLabel: string
  value: Moment
  disabled: boolean
  onChange: (value: Moment) => void
}

function DateAndTime({ title, dateLabel, timeLabel, value, disabled, onChange }: DateAndTimeProps) {
  const isCramped = useIsCramped()
  return (
    <FormSection title={withTimeZone(title, value)}>
      <FieldBox style={{ flexDirection: isCramped ? 'column' : 'row' }}>
        <DatePicker
          value={toCalendarDate(value)}
          disabled={disabled}
          accessibilityLabel={dateLabel}
          style={!isCramped && { flex: 3 }}
          onSelectHandler={(day) => onChange(onDay(value, day))}
        />
        <TimePicker
          value={value}
          disabled={disabled}
          accessibilityLabel={timeLabel}
          style={!isCramped && { flex: 2 }}
          onChangeHandler={onChange}
        />
      </FieldBox>
    </FormSection>
  )
}

function Repetition({ form, change, disabled }: ScheduleProps) {
  const newRepeatOptionsEnabled = useFeatureEnabled('ROLLOUT_groups_new_event_repeat_options')
  const date = toCalendarDate(form.startsAt)
  const changeSeries = (changes: FormValues) => change({ ...changes, editAllOccurences: true })
  return (
    <FormSection title="Repeats">
      <FieldBox>
        <SelectPicker
          options={frequencyForDate({ date, newRepeatOptionsEnabled, held: form.frequencyName })}
          value={form.frequencyName}
          disabled={disabled}
          accessibilityLabel="Event repeat options"
          accessibilityHint="Select how frequently this event should repeat"
          onSelectHandler={(frequencyName) => changeSeries({ frequencyName })}
        />
        {form.frequencyName === frequencies.MONTHLY_ON_WEEKDAY && (
          <>
            <ItemSeparator />
            <SelectPicker
              options={weeklyOptions(date, form.weekCount)}
              value={form.weekCount}
              disabled={disabled}
              accessibilityLabel="Weeks of the month"
              onSelectHandler={(weekCount) => changeSeries({ weekCount })}
            />
          </>
        )}
        {form.frequencyName !== frequencies.NEVER && (
          <>
            <ItemSeparator />
            <DatePicker
              prefaceText="Until"
              value={form.lastOccurrenceDate}
              maxDate={inPhoneZone().add(2, 'years').toDate()}
              disabled={disabled}
              accessibilityLabel="Select a date the event should repeat until"
              onSelectHandler={(lastOccurrenceDate) => changeSeries({ lastOccurrenceDate })}
            />
          </>
        )}
      </FieldBox>
    </FormSection>
  )
}
