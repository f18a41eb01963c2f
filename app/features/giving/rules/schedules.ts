// Frequencies and days as people choose them, and the service's schedules that they stand for.
import { type CalendarDate, toCalendarDate } from '@/date-formatting/calendar_dates'
import { inChurchZone } from '@/date-formatting/zoned_time'
import { DONATION_API_FREQUENCIES, DONATION_FREQUENCIES } from '../service/giving_constants'
import type {
  DayValue,
  DonationSchedule,
  RecurringDonationSchedules,
  SchedulesDocument,
} from '../service/giving_records'

export interface FrequencyDateOption {
  /** The service's value of the day; for twice monthly the option's position. */
  id: DayValue
  name: string
  /** Where it stands alone. */
  displayName: string
  day1?: DayValue | undefined
  day2?: DayValue | undefined
}

/** How often a new gift repeats. Without a day it is given once. */
export interface Rhythm {
  frequency: string
  day: FrequencyDateOption | null
}

/** The day of a schedule, whatever its kind. */
export type ScheduleDay = { [Name in 'weekday' | 'day' | 'day1' | 'day2']?: DayValue | undefined }

const { weekly, everyOtherWeek, monthly, twiceMonthly } = DONATION_FREQUENCIES
const UNKNOWN_DAY = '???'

/** Recurring gifts are made on the church's days. */
export const churchToday = (): CalendarDate => toCalendarDate(inChurchZone())

const nameOf = <Value>(table: Record<string, Value>, value: Value | undefined) =>
  Object.keys(table).find((name) => table[name] === value)

export const scheduleKind = (schedule: DonationSchedule): string | undefined => Object.keys(schedule)[0]

/** Whatever week one that repeats every other week began in. */
export function isSameSchedule(one: DonationSchedule, other: DonationSchedule): boolean {
  const text = ({ biweekly, ...schedule }: DonationSchedule) =>
    JSON.stringify(biweekly ? { biweekly: biweekly.weekday } : schedule)
  return text(one) === text(other)
}

/** Adds the two tables between a schedule's kind and its name. Null for a document without tables. */
export function buildRecurringDonationSchedules({ data }: SchedulesDocument): RecurringDonationSchedules | null {
  const tables = data.attributes?.schedules
  if (!tables) return null
  const pairs = Object.entries(tables.schedule_types_to_frequencies).flatMap(([kind, frequency]) => {
    const name = nameOf(tables.human_names_to_frequencies, frequency)
    return name ? [[kind, name] as const] : []
  })
  return {
    schedules: {
      ...tables,
      schedule_type_to_human_name: Object.fromEntries(pairs),
      human_name_to_schedule_type: Object.fromEntries(pairs.map(([kind, name]) => [name, kind])),
    },
  }
}

export const donationFrequenciesNames = ({ schedules }: RecurringDonationSchedules): string[] =>
  Object.keys(schedules.human_names_to_frequencies)

function twoDaysOf({ union }: DonationSchedule) {
  return union?.length === 2 ? { day1: union[0]?.day_in_month?.day, day2: union[1]?.day_in_month?.day } : undefined
}

/** The days that a frequency can have. */
export function frequencyDates(frequency: string, { schedules }: RecurringDonationSchedules): FrequencyDateOption[] {
  switch (frequency) {
    case weekly:
    case everyOtherWeek:
      return Object.entries(schedules.weekdays).map(([name, id]) => ({ id, name, displayName: name }))
    case monthly:
      return Object.entries(schedules.days).map(([name, id]) => ({ id, name, displayName: `On the ${name}` }))
    case twiceMonthly:
      return Object.entries(schedules.twice_monthly_options).map(([name, schedule], id) => ({
        id,
        name,
        displayName: `On the ${name}`,
        ...(twoDaysOf(schedule) ?? { day1: 1, day2: 15 }),
      }))
    default:
      return []
  }
}

export function scheduleOfApiFrequency(apiFrequency: string | undefined, day: ScheduleDay = {}): DonationSchedule {
  switch (apiFrequency) {
    case DONATION_API_FREQUENCIES.weekly:
      return { weekday: { weekday: day.weekday } }
    case DONATION_API_FREQUENCIES.biweekly:
      return { biweekly: { weekday: day.weekday } }
    case DONATION_API_FREQUENCIES.day_in_month:
      return { day_in_month: { day: day.day } }
    case DONATION_API_FREQUENCIES.union:
      return { union: [{ day_in_month: { day: day.day1 } }, { day_in_month: { day: day.day2 } }] }
    default:
      return {}
  }
}

const apiFrequencies: Record<string, string> = {
  [weekly]: DONATION_API_FREQUENCIES.weekly,
  [everyOtherWeek]: DONATION_API_FREQUENCIES.biweekly,
  [monthly]: DONATION_API_FREQUENCIES.day_in_month,
  [twiceMonthly]: DONATION_API_FREQUENCIES.union,
}

export const scheduleOfFrequency = (frequency: string, option: FrequencyDateOption | null): DonationSchedule =>
  scheduleOfApiFrequency(apiFrequencies[frequency], { ...option, weekday: option?.id, day: option?.id })

export function getFrequencyDate(
  apiFrequency: string | undefined,
  schedule: DonationSchedule,
): ScheduleDay | undefined {
  switch (apiFrequency) {
    case DONATION_API_FREQUENCIES.weekly:
      return schedule.weekday
    case DONATION_API_FREQUENCIES.biweekly:
      return schedule.biweekly
    case DONATION_API_FREQUENCIES.day_in_month:
      return schedule.day_in_month
    case DONATION_API_FREQUENCIES.union:
      return { day1: schedule.union?.[0]?.day_in_month?.day, day2: schedule.union?.[1]?.day_in_month?.day }
    default:
      return undefined
  }
}

/** A schedule of this kind on the named day, or on the kind's first. */
export function scheduleForDate(
  kind: string | undefined,
  { schedules }: RecurringDonationSchedules,
  dayName?: string,
): DonationSchedule {
  switch (kind) {
    case 'weekday':
    case 'biweekly':
      return { [kind]: { weekday: schedules.weekdays[dayName ?? 'Sunday'] } }
    case 'day_in_month':
      return { day_in_month: { day: schedules.days[dayName ?? '1st'] } }
    case 'union':
      return schedules.twice_monthly_options[dayName ?? '1st & 15th'] ?? {}
    default:
      return {}
  }
}

export function dayTextForSchedule(schedule: DonationSchedule, { schedules }: RecurringDonationSchedules): string {
  const dayName = (day: DayValue | undefined) => nameOf(schedules.days, day) ?? ''
  const kind = scheduleKind(schedule)
  if (kind === 'weekday' || kind === 'biweekly') return nameOf(schedules.weekdays, schedule[kind]?.weekday) ?? ''
  if (kind === 'day_in_month') return dayName(schedule.day_in_month?.day)
  const days = kind === 'union' && twoDaysOf(schedule)
  return days ? `${dayName(days.day1)} & ${dayName(days.day2)}` : UNKNOWN_DAY
}
