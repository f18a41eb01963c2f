/*
 * Builds the radio rows from which a gift's frequency, its day and its start are chosen. The three
 * lists share row, and each hands the chosen entry to onPress in its own type. None keeps the
 * selection: it comes in as a prop and is compared with the key of each row.
 */
import { type CalendarDate, formatCalendarDate } from '@/date-formatting/calendar_dates'
import { DateTimeManager } from '@/date-formatting/date_time_manager'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import { donationFrequenciesNames, type FrequencyDateOption, frequencyDates } from '../rules/schedules'
import { DONATION_FREQUENCIES } from '../service/giving_constants'
import type { RecurringDonationSchedules } from '../service/giving_records'

interface Choice<Entry> {
  /** The name of the entry that has the check mark. */
  selected: string | null | undefined
  onPress: (entry: Entry) => void
}

type WithSchedules = { schedules: RecurringDonationSchedules }

/**
 * The key does two jobs: it identifies the row for React and is what selected is compared with. So
 * it must be unique within a list, and selected must hold the key, not the text that is shown.
 */
const row = (key: string, text: string, selected: string | null | undefined, onPress: () => void) => (
  <OptionListItem key={key} accessibilityRole="radio" name={text} selected={key === selected} onPress={onPress} />
)

export const startDateText = (day: CalendarDate) => formatCalendarDate(day, DateTimeManager.dateMMMDYYYY())

/** A recurring gift that is edited can't become a single one. */
export function FrequencyList({
  editing,
  schedules,
  selected,
  onPress,
}: Choice<string> & WithSchedules & { editing?: boolean }) {
  // When a gift is edited the list begins with the names from the schedules, otherwise with the
  // single gift.
  const names = [...(editing ? [] : [DONATION_FREQUENCIES.once]), ...donationFrequenciesNames(schedules)]
  return names.map((name) => row(name, name, selected, () => onPress(name)))
}

/**
 * Only the first row shows its displayName. Its key is still the plain name, so that is what
 * selected must hold.
 */
export const FrequencyDatesList = ({
  frequency,
  schedules,
  selected,
  onPress,
}: Choice<FrequencyDateOption> & WithSchedules & { frequency: string }) =>
  frequencyDates(frequency, schedules).map((day, index) =>
    row(day.name, index === 0 ? day.displayName : day.name, selected, () => onPress(day)),
  )

/**
 * 'Starting ' is put before the first day only. The rows are compared by the day itself, so
 * neither this word nor the date format affects the check mark.
 */
export const FrequencyStartList = ({
  occurrences,
  selected,
  onPress,
}: Choice<CalendarDate> & { occurrences: CalendarDate[] }) =>
  occurrences.map((day, index) =>
    row(day, `${index === 0 ? 'Starting ' : ''}${startDateText(day)}`, selected, () => onPress(day)),
  )
