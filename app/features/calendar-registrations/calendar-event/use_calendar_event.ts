import { useRead } from '@/core-services/query-cache/reads'
import { ofType } from '@/core-services/requests/json_api'
import { statusOf } from '@/core-services/requests/request_errors'
import { fetchEvent, fetchOrganization } from '../calendar/calendar_api'
import {
  type CalendarEventTime,
  type CalendarLocation,
  ConnectionTypes,
  type EventSource,
  type RegistrationUrl,
  registrationURL,
} from '../calendar/calendar_records'
import { zoneOf } from '../event_zone'
import { sortedInAnyCase } from '../records'

const isNotFound = (failure: unknown) => statusOf(failure) === 404

async function readEventPage(eventId: string) {
  const [organization, { data: event, included }] = await Promise.all([
    // It only names the zone, which the church's own record does too.
    fetchOrganization().catch((failure) => (isNotFound(failure) ? Promise.reject(failure) : undefined)),
    fetchEvent(eventId),
  ])
  return {
    event,
    timezone: zoneOf(organization),
    eventTimes: ofType<CalendarEventTime>(included, 'EventTime'),
    location: ofType<CalendarLocation>(included, 'Location')[0],
    eventSource: ofType<EventSource>(included, 'EventSource')[0],
    registerableURL: registrationURL(event, ofType<RegistrationUrl>(included, ConnectionTypes.EventRegistrationUrl)),
    tags: ['CampusTag', 'CategoryTag'].flatMap((type) => sortedInAnyCase(ofType(included, type))),
  }
}

export type EventPage = Awaited<ReturnType<typeof readEventPage>>

/** Nothing for an event that the service doesn't show. */
export const useCalendarEvent = (eventId: string) =>
  useRead<EventPage | null>(
    { key: ['calendarEvent', eventId], function: () => readEventPage(eventId) },
    { refused: null },
  )
