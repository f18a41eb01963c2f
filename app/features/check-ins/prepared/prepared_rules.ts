import { type Resource, relatedId, relatedIds } from '@/core-services/requests/json_api'
import type { CheckInAttributes, PreparedGroup, StatusEntry } from './prepared_records'

export const checkInsOf = (group: PreparedGroup | null | undefined): CheckInAttributes[] => [
  ...(group?.attributes?.check_ins_attributes ?? []),
  ...(group?.attributes?.completed_check_ins_attributes ?? []),
]

export const timesOf = (checkIn: CheckInAttributes) => checkIn.check_in_times_attributes ?? []

export const isOfPerson = (checkIn: CheckInAttributes, personId: string | number | undefined) =>
  String(checkIn.account_center_person_id) === String(personId)

/** Whether one of the chosen times is still open. Until the event's times are known, it may be. */
export function anyTimeShows(checkIns: CheckInAttributes[], eventTimes: Resource[], now: number): boolean {
  if (eventTimes.length === 0) return true
  const chosenIds = checkIns.flatMap(timesOf).map(({ event_time_id }) => String(event_time_id))
  return eventTimes.some(({ id, attributes }) => chosenIds.includes(id) && now < Date.parse(attributes['hides_at']))
}

/** Somebody is checked in once all their times are among today's check-ins. */
export function withTodaysStatus(entry: StatusEntry, todaysCheckIns: Resource[]): StatusEntry {
  const own = todaysCheckIns.filter((checkIn) => isOfPerson(entry, relatedId(checkIn, 'person')))
  const isCovered = timesOf(entry).every(({ event_time_id, location_id }) =>
    own.some((checkIn) => {
      const locationIds = relatedIds(checkIn, 'location')
      const isThere = locationIds.length === 0 || locationIds.includes(String(location_id))
      return isThere && relatedIds(checkIn, 'event_time').includes(String(event_time_id))
    }),
  )
  if (!isCovered) return entry
  const current = own.findLast(({ attributes }) => !attributes['checked_out_at']) ?? own[0]
  return {
    ...entry,
    checkedIn: true,
    checkedOut: !!current?.attributes['checked_out_at'],
    ...(current && { securityCode: current.attributes['security_code'] }),
  }
}
