import { date } from 'datetime-fmt'
import { useEffect } from 'react'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import { FrequencyDatesList, FrequencyList, FrequencyStartList } from '../pickers/frequency_lists'
import { PickerSheet } from '../pickers/picker_sheet'
import { usePicker } from '../pickers/use_picker'
import { dayTextForSchedule, type FrequencyDateOption, scheduleForDate, scheduleKind } from '../rules/schedules'
import type { DonationSchedule, RecurringDonationSchedules } from '../service/giving_records'
import { Divider, EditorRow, SelectControl } from './editor_layout'
import type { StartDates } from './start_dates'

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

interface StatusProps extends StartDates {
  /** Null while the dates of a new schedule load, and when that has failed. */
  nextOccurrence: CalendarDate | null
  onNextOccurrenceChange: (day: CalendarDate) => void
}

export function EditRecurringDonationStatus(props: StatusProps) {
  const { nextOccurrence, dates, isLoading, failure, refetch } = props
  const sheet = usePicker(props.onNextOccurrenceChange)
  const { close } = sheet
  // The read has shown its alert.
  useEffect(() => {
    if (failure) close()
  }, [failure, close])

  /** At once: a sheet that waits for the dates would come up over whatever the person has gone on to. */
  function open() {
    if (dates.length === 0) refetch({ cancelRefetch: false })
    sheet.open()
  }
  return (
    <EditorRow>
      <SelectControl
        label="Next donation"
        text={nextOccurrence ? `Next donation ${date(nextOccurrence, { year: true })}` : 'Next donation'}
        onPress={open}
      />
      <PickerSheet name="Next donation" isLoading={isLoading} {...sheet}>
        <FrequencyStartList occurrences={dates} selected={nextOccurrence} onPress={sheet.pick} />
      </PickerSheet>
    </EditorRow>
  )
}
