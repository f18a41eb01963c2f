import { ordinalize } from '@/date-formatting/ordinalize'
import { inPhoneZone } from '@/date-formatting/zoned_time'
import type { ApplyTo } from '../services_api'
import { longDate } from './wall_time'

export interface Recurrence {
  frequency: string
  period: string | null
  /** Which day of the month; only a monthly recurrence has one. */
  interval: string | null
  until: Date | null
}

export const NULL_RECURRENCE: Recurrence = { frequency: 'no_repeat', period: null, interval: null, until: null }
export const DEFAULT_RECURRENCE: Recurrence = { ...NULL_RECURRENCE, frequency: 'every_1', period: 'weekly' }
export const DEFAULT_INTERVAL = 'exact_day_of_month'

export const isRecurring = ({ frequency }: Recurrence) => frequency !== NULL_RECURRENCE.frequency

export interface Option<Value> {
  value: Value
  text: string
}

export const FREQUENCY_OPTIONS: Option<string>[] = [
  'Every',
  'Every two',
  'Every three',
  'Every four',
  'Every five',
  'Every six',
  'Every seven',
  'Every eight',
].map((text, index) => ({ value: `every_${index + 1}`, text }))

export const EXPIRATION_OPTIONS: Option<boolean>[] = [
  { value: false, text: 'forever' },
  { value: true, text: 'until' },
]

export const APPLY_TO_OPTIONS: Option<ApplyTo>[] = [
  { value: 'one', text: 'Apply to this date only' },
  { value: 'future', text: 'Apply to this and future dates' },
  { value: 'all', text: 'Apply to all dates' },
]

const periods = { daily: 'day', weekly: 'week', monthly: 'month', yearly: 'year' }

export const getPeriodOptions = ({ frequency }: Recurrence): Option<string>[] =>
  Object.entries(periods).map(([value, word]) => ({ value, text: frequency === 'every_1' ? word : `${word}s` }))

function getSpecificDayIntervalOption(start: Date, end: Date): Option<string> {
  const [from, to] = [start, end].map((time) => ordinalize(inPhoneZone(time).date()))
  const isOneDay = inPhoneZone(start).isSame(end, 'day')
  return { value: DEFAULT_INTERVAL, text: isOneDay ? `on the ${from} day` : `from the ${from} to the ${to}` }
}

export function getIntervalOptions(start: Date, end: Date): Option<string>[] {
  const day = inPhoneZone(start)
  const weekday = day.format('dddd')
  const week = Math.ceil(day.date() / 7)
  const options = [getSpecificDayIntervalOption(start, end)]
  if (week < 5) options.push({ value: `week_of_month_${week}`, text: `on the ${ordinalize(week)} ${weekday}` })
  if (day.date() + 7 > day.daysInMonth()) options.push({ value: 'week_of_month_last', text: `on the last ${weekday}` })
  return options
}

export const getTextForOption = <Value>(value: Value | null, options: Option<Value>[]): string =>
  options.find((option) => option.value === value)?.text ?? 'N/A'

export const withPeriod = (recurrence: Recurrence, period: string): Recurrence => ({
  ...recurrence,
  period,
  interval: period === 'monthly' ? DEFAULT_INTERVAL : null,
})

/** "Every month on the 3rd Tuesday forever" */
export function generateRecurrenceDescription(recurrence: Recurrence, start: Date, end: Date): string {
  const { frequency, period, interval, until } = recurrence
  return [
    getTextForOption(frequency, FREQUENCY_OPTIONS),
    getTextForOption(period, getPeriodOptions(recurrence)),
    ...(period === 'monthly' ? [getTextForOption(interval, getIntervalOptions(start, end))] : []),
    until ? `until ${longDate(until)}` : 'forever',
  ].join(' ')
}
