import { type Resource, relatedId } from '@/core-services/requests/json_api'
import { addDays, type CalendarDate, toCalendarDate } from '@/date-formatting/calendar_dates'
import { churchZone, inZone, type Moment, movedAlong, withoutZone } from '@/date-formatting/zoned_time'
import type { Group, GroupEvent } from '@/features/group-discovery'
import { readableText } from '@/ui-foundation/html/readable_text'
import type { Reminder, RepeatingEvent } from '../events/event_records'
import { frequencies, resolveDeprecatedFrequency, weeklyOptions } from './recurrence'

export interface FormAttributes {
  name: string
  /** Both in the event's zone: the service takes their clock times. */
  startsAt: Moment
  endsAt: Moment
  /** Without tags. */
  description: string
  frequencyName: string
  lastOccurrenceDate: CalendarDate
  /** Weeks of the month, such as "1,3". */
  weekCount: string
  locationType: string | undefined
  locationIdOrUrl: string | undefined
  /** Seconds before the start. */
  reminderOffset: number | undefined
  rsvpsEnabled: boolean
  editAllOccurences: boolean
}

export interface FormSource {
  group: Group
  /** None for a new one. */
  event?: GroupEvent | undefined
  repeatingEvent?: RepeatingEvent | undefined
  nextReminder?: Reminder | undefined
  /** The event's place. */
  location?: Resource | undefined
}

const thisHour = (zone: string) => inZone(undefined, zone).startOf('hour')

function validMoment(value: string | null | undefined, zone: string): Moment | undefined {
  const instant = Date.parse(value ?? '')
  return Number.isNaN(instant) ? undefined : inZone(instant, zone)
}

/** The same time of day on another date. */
export function onDay(time: Moment, day: CalendarDate): Moment {
  const wanted = withoutZone(day)
  return time.clone().set({ year: wanted.year(), month: wanted.month(), date: wanted.date() })
}

function getLocationIdOrUrl(type: string | undefined, meeting: Group | GroupEvent): string | undefined {
  if (type === 'physical') return relatedId(meeting, 'location') ?? ''
  return type === 'virtual' ? (meeting.attributes.virtual_location_url ?? '') : undefined
}

/** An event that doesn't say how it meets does so at its place, or by its link. */
function usualTypeOf({ group, event }: FormSource): string | undefined {
  if (event && relatedId(event, 'location')) return 'physical'
  return event?.attributes.virtual_location_url ? 'virtual' : group.attributes.location_type_preference
}

/** Whose clock times the form has. */
const zoneOf = ({ event }: FormSource): string => event?.attributes.time_zone ?? churchZone()

export function initialAttributes(source: FormSource): FormAttributes {
  const { group, event, repeatingEvent, nextReminder } = source
  const given = event?.attributes ?? {}
  const series = repeatingEvent?.attributes ?? {}
  const zone = zoneOf(source)
  const weekCount = series.week_count?.join(',') ?? ''
  const locationType = given.location_type_preference ?? usualTypeOf(source)
  const reminders = group.attributes.automated_event_reminder_defaults
  const usualReminder = reminders?.enabled ? reminders.schedule_offset : undefined
  const startsAt = validMoment(given.starts_at, zone) ?? thisHour(zone)
  const frequencyName = resolveDeprecatedFrequency(series.frequency_name || frequencies.NEVER, weekCount)
  const lastDay = withoutZone(series.last_occurrence_date ?? '')
  // A series without a last day goes on for as long as the form allows: a near one would delete its later events.
  const openEnd = thisHour(zone).add(frequencyName === frequencies.NEVER ? 0 : 2, 'years')
  return {
    name: given.name ?? '',
    startsAt,
    endsAt: validMoment(given.ends_at, zone) ?? startsAt.clone().add(3, 'hours'),
    description: readableText(given.description ?? ''),
    frequencyName,
    lastOccurrenceDate: toCalendarDate(lastDay.isValid() ? lastDay : openEnd),
    weekCount,
    locationType,
    locationIdOrUrl: getLocationIdOrUrl(locationType, event ?? group),
    reminderOffset: (event ? nextReminder?.attributes.schedule_offset : usualReminder) ?? undefined,
    rsvpsEnabled: given.rsvps_enabled ?? true,
    editAllOccurences: false,
  }
}

/** Neither the end nor the last repetition lies before the start's day, which the chosen weeks of the month hold. */
function settled(form: FormAttributes): FormAttributes {
  const startDay = toCalendarDate(form.startsAt)
  const inOrder = {
    ...form,
    ...(toCalendarDate(form.endsAt) < startDay && { endsAt: onDay(form.endsAt, startDay) }),
    ...(form.lastOccurrenceDate < startDay && { lastOccurrenceDate: startDay }),
  }
  if (form.frequencyName !== frequencies.MONTHLY_ON_WEEKDAY) return inOrder
  const weekSets = weeklyOptions(startDay, form.weekCount).map(({ value }) => value)
  return { ...inOrder, weekCount: weekSets.includes(form.weekCount) ? form.weekCount : (weekSets[0] ?? '') }
}

/** What a control sets. */
export type FormValues = Partial<FormAttributes>

/** Day and hour apart: the office may move the event by one of them while somebody changes the other. */
interface Times {
  startDay: CalendarDate
  startTime: string
  /** Days from the start's on. */
  endDay: number
  endTime: string
}

type SplitForm = Omit<FormAttributes, 'startsAt' | 'endsAt'> & Times

export type FormChanges = Partial<SplitForm>

const clockTime = 'HH:mm:ss'

export function split({ startsAt, endsAt, ...others }: FormAttributes): SplitForm {
  const startDay = toCalendarDate(startsAt)
  return {
    ...others,
    startDay,
    startTime: startsAt.format(clockTime),
    endDay: withoutZone(toCalendarDate(endsAt)).diff(withoutZone(startDay), 'days'),
    endTime: endsAt.format(clockTime),
  }
}

function joined({ startDay, startTime, endDay, endTime, ...others }: SplitForm, zone: string): FormAttributes {
  const at = (day: CalendarDate, time: string) => inZone(`${day}T${time}`, zone)
  return { ...others, startsAt: at(startDay, startTime), endsAt: at(addDays(startDay, endDay), endTime) }
}

/** The record may be read again while somebody writes: what they haven't touched follows it. */
export const formOf = (source: FormSource, changes: FormChanges): FormAttributes =>
  settled(joined({ ...split(initialAttributes(source)), ...changes }, zoneOf(source)))

/** A new start takes the end along. */
const withEnd = (form: FormAttributes, { startsAt }: FormValues) =>
  startsAt && form.endsAt >= form.startsAt ? { endsAt: movedAlong(form.endsAt, form.startsAt, startsAt) } : {}

/** They give way to the start's day. Whoever corrects that has them back. */
const followers: (keyof SplitForm)[] = ['weekCount', 'lastOccurrenceDate']

/** Adds to what was changed before, with the end that follows from it. */
export function addChanges(source: FormSource, earlier: FormChanges, more: FormValues): FormChanges {
  if (more.editAllOccurences === false) {
    // How the series repeats can't be changed for one of its events.
    const { frequencyName, weekCount, lastOccurrenceDate, ...others } = earlier
    return { ...others, ...more }
  }
  const before = formOf(source, earlier)
  const after = split(settled({ ...before, ...withEnd(before, more), ...more }))
  const shown = split(before)
  const names = (Object.keys(after) as (keyof SplitForm)[]).filter((name) => name in more || !followers.includes(name))
  return {
    ...earlier,
    ...Object.fromEntries(names.flatMap((name) => (after[name] === shown[name] ? [] : [[name, after[name]]]))),
  }
}

export interface MeetingSchedule {
  next_occurrence_starts_at?: string | null
  next_occurrence_ends_at?: string | null
  frequency?: { name?: string | null; week_count?: (number | string)[] | null } | null
}

/** What a new event takes from the group's usual meetings. */
export function meetingScheduleDefaults(schedule: MeetingSchedule | undefined): FormValues {
  if (!schedule?.frequency?.name) return {}
  const zone = churchZone()
  const startsAt = validMoment(schedule.next_occurrence_starts_at, zone)
  const endsAt = validMoment(schedule.next_occurrence_ends_at, zone)
  const weekCount = schedule.frequency.week_count?.join(',') ?? ''
  return {
    ...(startsAt && { startsAt }),
    ...(endsAt && { endsAt }),
    frequencyName: resolveDeprecatedFrequency(schedule.frequency.name, weekCount),
    lastOccurrenceDate: toCalendarDate(thisHour(zone).add(3, 'months')),
    weekCount,
  }
}

/** When the form of a past event becomes that of a new one. Place, reminder and RSVPs stay. */
export function clearedForNewEvent({ attributes }: GroupEvent): FormValues {
  const zone = churchZone()
  const hourOf = (time: string | null | undefined) => validMoment(time, zone)?.startOf('hour') ?? thisHour(zone)
  return {
    name: '',
    startsAt: hourOf(attributes.starts_at),
    endsAt: hourOf(attributes.ends_at).add(2, 'hours'),
    description: '',
    frequencyName: frequencies.NEVER,
    lastOccurrenceDate: toCalendarDate(thisHour(zone)),
  }
}

/** How the event repeats as long as nobody changes it. */
export const heldFrequency = (source: FormSource): string => initialAttributes(source).frequencyName

/** An edited event of which the service doesn't say counts as one of a series. */
export const eventAlreadyRepeats = ({ event, repeatingEvent }: FormSource): boolean =>
  !!event && repeatingEvent?.attributes.repeating_frequency !== frequencies.NEVER
