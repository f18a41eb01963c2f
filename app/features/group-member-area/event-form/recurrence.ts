import { type CalendarDate, daysInMonth, formatCalendarDate } from '@/date-formatting/calendar_dates'
import { ordinalize } from '@/date-formatting/ordinalize'
import type { Option } from '../parts/option_list_modal'
import { startCase } from '../parts/start_case'

export const frequencies = {
  NEVER: 'never',
  DAILY: 'daily',
  WEEKDAY: 'weekday',
  WEEKLY: 'weekly',
  BIWEEKLY: 'biweekly',
  /** Only older events have it. */
  DEPRECATED_MONTHLY: 'monthly',
  MONTHLY_ON_WEEKDAY: 'monthly_on_weekday',
  MONTHLY_ON_DAY: 'monthly_on_day',
  YEARLY: 'yearly',
}

const weekdayOf = (date: CalendarDate) => formatCalendarDate(date, 'dddd')
const dayOf = (date: CalendarDate) => Number(formatCalendarDate(date, 'D'))

interface FrequencyChoice {
  date: CalendarDate
  newRepeatOptionsEnabled: boolean
  /** It is offered in any case: the row must say what will be sent. */
  held: string
}

export function frequencyForDate({ date, newRepeatOptionsEnabled, held }: FrequencyChoice): Option[] {
  const newOptions = [
    { value: frequencies.DAILY, title: 'Daily' },
    { value: frequencies.WEEKDAY, title: 'Every weekday' },
  ]
  const options = [
    { value: frequencies.NEVER, title: 'Never' },
    ...newOptions.filter(({ value }) => newRepeatOptionsEnabled || value === held),
    { value: frequencies.WEEKLY, title: 'Weekly' },
    { value: frequencies.BIWEEKLY, title: 'Every other week' },
    { value: frequencies.MONTHLY_ON_WEEKDAY, title: `Monthly (on selected ${weekdayOf(date)}s)` },
    { value: frequencies.MONTHLY_ON_DAY, title: `Monthly (on the ${ordinalize(dayOf(date))})` },
    { value: frequencies.YEARLY, title: 'Yearly' },
  ]
  return options.some(({ value }) => value === held) ? options : [...options, { value: held, title: startCase(held) }]
}

const standardWeekSets = ['1', '2', '3', '1,3', '4', '2,4', '5']
const weekLabels: Record<string, string> = {
  1: 'First',
  2: 'Second',
  3: 'Third',
  4: 'Fourth',
  5: 'Fifth',
  '-1': 'Last',
}

/** The sets of weeks in a month, such as "2,4", that hold this date. */
export function weeklyOptions(date: CalendarDate, held = ''): Option[] {
  const week = String(Math.floor((dayOf(date) - 1) / 7) + 1)
  const isInLastWeek = daysInMonth(date) - dayOf(date) < 7
  const sets = [...new Set([...standardWeekSets, held])].filter((set) => set.split(',').includes(week))
  return [...sets, ...(isInLastWeek ? ['-1'] : [])].map((value) => {
    const labels = value.split(',').map((number) => weekLabels[number] ?? number)
    return { value, title: `${labels.join(' & ')} ${weekdayOf(date)}` }
  })
}

export function resolveDeprecatedFrequency(frequency: string, weekSet: string): string {
  if (frequency !== frequencies.DEPRECATED_MONTHLY) return frequency
  return weekSet ? frequencies.MONTHLY_ON_WEEKDAY : frequencies.MONTHLY_ON_DAY
}
