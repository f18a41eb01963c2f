import { date, time } from 'datetime-fmt'
import { relatedId } from '@/core-services/requests/json_api'
import { isReadable, readableEnd } from '../../event_zone'
import type { AttendeeType, SignupTime } from '../../signups/signup_records'
import { isWaitlisted } from '../selection_texts'

export const isUpcomingEvent = ({ attributes }: SignupTime, now = Date.now()): boolean =>
  Date.parse(attributes.starts_at ?? '') >= now

/** Whether it is listed under "Availability". */
export const takesRegistrations = (eventTime: SignupTime, now = Date.now()): boolean =>
  isUpcomingEvent(eventTime, now) && Boolean(eventTime.attributes.available_for_registrations)

export const typesOfTime = (eventTime: SignupTime, attendeeTypes: readonly AttendeeType[]): AttendeeType[] =>
  attendeeTypes.filter((type) => relatedId(type, 'signup_time') === eventTime.id)

/** So is a time at which there is nothing to choose. */
export const isEventTimeFull = (eventTime: SignupTime, attendeeTypes: readonly AttendeeType[]): boolean =>
  typesOfTime(eventTime, attendeeTypes).every(({ attributes }) => isWaitlisted(attributes))

export function placesText({ attributes }: AttendeeType): string | undefined {
  if (isWaitlisted(attributes)) return attributes.attendee_type_capacity_to_string || undefined
  return attributes.constrained_capacity ? `${attributes.constrained_capacity} available` : undefined
}

/** The day or days, and unless it lasts all day the clock times. */
export function spanLines({ starts_at, ends_at, all_day }: SignupTime['attributes'], timeZone: string): string[] {
  if (!isReadable(starts_at)) return []
  const end = readableEnd(ends_at)
  const options = { style: 'abbreviated', year: true, timeZone } as const
  return [date(starts_at, end, options), ...(all_day ? [] : [time(starts_at, end, options)])]
}
