// The values of the blockout form: how they begin, how they hang together, and what is sent of them.
import { toCalendarDate } from '@/date-formatting/calendar_dates'
import { inPhoneZone, movedAlong, phoneZone } from '@/date-formatting/zoned_time'
import type { ApplyTo, BlockoutChange, NewBlockout } from '../services_api'
import { type Blockout, canApplyToHousehold, canShareWithLinkedAccounts } from './blockout'
import { DEFAULT_INTERVAL, isRecurring, type Recurrence } from './recurrence'
import {
  buildISOStringFromDate,
  buildISOStringFromDateTime,
  fillsWholeDays,
  getUpdatedDateTime,
  toPhoneClock,
} from './wall_time'

export interface BlockoutValues {
  /** Both on the phone's clock. */
  start: Date
  end: Date
  /** The two when the end was last chosen. A new start moves it from there: a picker also tells of what is passed on the way. */
  chosen: ChosenTimes
  isAllDay: boolean
  recurrence: Recurrence
  reason: string
  share: boolean
  forHousehold: boolean
  applyTo: ApplyTo
}

interface ChosenTimes {
  start: Date
  end: Date
  /** A new blockout begins today until somebody says when. They may begin with the last day of their holidays. */
  hasStart: boolean
}

export function valuesOf(blockout: Blockout): BlockoutValues {
  const { starts_at, ends_at, timeZone } = blockout
  const times = { start: toPhoneClock(starts_at, timeZone), end: toPhoneClock(ends_at, timeZone) }
  return {
    ...times,
    chosen: { ...times, hasStart: !!blockout.stored },
    isAllDay: fillsWholeDays(starts_at, ends_at, timeZone),
    recurrence: blockout.recurrence,
    reason: blockout.reason,
    share: blockout.stored ? blockout.share : canShareWithLinkedAccounts(blockout),
    forHousehold: canApplyToHousehold(blockout),
    applyTo: 'one',
  }
}

const startOfDay = (value: Date) => getUpdatedDateTime(value, 0, 0, 0)
const endOfDay = (value: Date) => getUpdatedDateTime(value, 23, 59, 59)

function withTimes(values: BlockoutValues, start: Date, end: Date): BlockoutValues {
  const hasStart = values.chosen.hasStart || +values.start !== +values.chosen.start
  return { ...values, start, end, chosen: { start, end, hasStart } }
}

export const withAllDay = (values: BlockoutValues, isAllDay: boolean): BlockoutValues => ({
  ...(isAllDay ? withTimes(values, startOfDay(values.start), endOfDay(values.end)) : values),
  isAllDay,
})

/** A repetition never ends before its first date does. Whoever corrects that date has the chosen end back. */
export const recurrenceOf = ({ recurrence, end }: BlockoutValues): Recurrence => ({
  ...recurrence,
  until: recurrence.until && recurrence.until < end ? end : recurrence.until,
})

/** Some hours move along with their start. Days end when they did, and keep their length if the start passes that. */
function endFor({ start: before, end, hasStart }: ChosenTimes, start: Date): Date {
  const areDays = end > inPhoneZone(before).add(1, 'day').toDate()
  if (areDays && start < end) return end
  const moved = (from: Date, to: Date) => movedAlong(inPhoneZone(end), inPhoneZone(from), inPhoneZone(to)).toDate()
  // What lasts until the evening still does, whatever hour is picked for its start.
  const endsWithDay = fillsWholeDays(startOfDay(before), end, phoneZone())
  if (hasStart && !areDays && !endsWithDay) return moved(before, start)
  // From today until an end that was chosen first is nobody's length.
  const sameHour = moved(endOfDay(hasStart ? before : end), endOfDay(start))
  return endsWithDay || sameHour <= start ? endOfDay(sameHour) : sameHour
}

/** The monthly choices, which depend on the start's day, begin anew. */
export function withStart(values: BlockoutValues, start: Date): BlockoutValues {
  const recurrence = { ...values.recurrence, interval: values.recurrence.interval && DEFAULT_INTERVAL }
  return { ...values, start, recurrence, end: endFor(values.chosen, start) }
}

export function withEnd(values: BlockoutValues, end: Date): BlockoutValues {
  if (end < values.start) return values
  // A picker answers a day before its minimum with the minimum itself: the start's midnight.
  return withTimes(values, values.start, values.isAllDay ? endOfDay(end) : end)
}

const commonAttributes = ({ start, end, isAllDay, reason, share }: BlockoutValues, timeZone: string) => ({
  starts_at: (isAllDay ? buildISOStringFromDate : buildISOStringFromDateTime)({ dateTime: start, timeZone }),
  ends_at: buildISOStringFromDateTime({ dateTime: end, timeZone }),
  reason,
  share,
})

export function createAttributes(values: BlockoutValues, timeZone: string): NewBlockout {
  const { frequency, interval, period, until } = recurrenceOf(values)
  return {
    decline_conflicts: true,
    ...commonAttributes(values, timeZone),
    repeat_frequency: frequency,
    repeat_interval: interval,
    repeat_period: period,
    repeat_until: until && toCalendarDate(inPhoneZone(until)),
  }
}

export const updateAttributes = (values: BlockoutValues, timeZone: string, dateId: string): BlockoutChange => ({
  apply_to: values.applyTo,
  apply_to_group: values.forHousehold,
  blockout_date_id: dateId,
  ...commonAttributes(values, timeZone),
})

export function deleteButtonText({ recurrence, applyTo, forHousehold }: BlockoutValues): string {
  if (!isRecurring(recurrence)) return forHousehold ? 'Delete household blockout' : 'Delete'
  return `Delete ${applyTo} ${forHousehold ? 'household ' : ''}${applyTo === 'one' ? 'blockout' : 'blockouts'}`
}

const DELETE_BLOCKOUT_ALERTS = {
  one: ['Delete This Blockout?', 'This will delete only this one date.'],
  one_household: ['Delete This Blockout Group?', 'This will delete only this one date for this group.'],
  future: ['Delete All Future Blockouts?', 'This will delete this one date and all future dates.'],
  future_household: [
    'Delete All Future Blockouts for this Group?',
    'This will delete this one date and all future dates for this group.',
  ],
  all: ['Delete All Blockouts?', 'This will delete all dates for this recurrence.'],
  all_household: [
    'Delete All Blockouts for this Group?',
    "This will delete all of the group's dates for this recurrence.",
  ],
} as const

export const deleteQuestion = ({ applyTo, forHousehold }: BlockoutValues): readonly [title: string, message: string] =>
  DELETE_BLOCKOUT_ALERTS[forHousehold ? (`${applyTo}_household` as const) : applyTo]
