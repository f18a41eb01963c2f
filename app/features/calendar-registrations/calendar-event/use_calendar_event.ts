import { useRead } from '@/core-services/query-cache/reads'
import { ofType } from '@/core-services/requests/json_api'
import { statusOf } from '@/core-services/requests/request_errors'
import { fetchEvent, useCalendarOrganization } from '../calendar/calendar_api'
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

async function readEvent(eventId: string) {
  const { data: event, included } = await fetchEvent(eventId)
  return {
    event,
    eventTimes: ofType<CalendarEventTime>(included, 'EventTime'),
    location: ofType<CalendarLocation>(included, 'Location')[0],
    eventSource: ofType<EventSource>(included, 'EventSource')[0],
    registerableURL: registrationURL(event, ofType<RegistrationUrl>(included, ConnectionTypes.EventRegistrationUrl)),
    tags: ['CampusTag', 'CategoryTag'].flatMap((type) => sortedInAnyCase(ofType(included, type))),
  }
}

export type EventPage = Awaited<ReturnType<typeof readEvent>> & { timezone: string }

/** Nothing for an event that the service doesn't show. */
export function useCalendarEvent(eventId: string): { page: EventPage | undefined; refetch: () => Promise<unknown> } {
  const { data, refetch } = useRead<Awaited<ReturnType<typeof readEvent>> | null>(
    { key: ['calendarEvent', eventId], function: () => readEvent(eventId) },
    { refused: null },
  )
  // It only names the zone, which the church's own record does too. But without a calendar there are no events.
  const { data: organization, failure } = useCalendarOrganization()
  const isShown = data && statusOf(failure) !== 404
  return { page: isShown ? { ...data, timezone: zoneOf(organization) } : undefined, refetch }
}
