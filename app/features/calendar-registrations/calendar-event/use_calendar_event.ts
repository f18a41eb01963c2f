import { useCallback, useEffect, useState } from 'react'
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

type Reading = EventPage | 'loading' | 'failed' | 'not found'

/** Reads the event once, and again on request. An event that is shown stays through any failure but a 404. */
export function useCalendarEvent(eventId: string) {
  const [reading, setReading] = useState<Reading>('loading')

  const loadEventData = useCallback(async () => {
    setReading((held) => (held === 'failed' ? 'loading' : held))
    try {
      setReading(await readEventPage(eventId))
    } catch (failure) {
      setReading((held) => (isNotFound(failure) ? 'not found' : held === 'loading' ? 'failed' : held))
    }
  }, [eventId])

  useEffect(() => void loadEventData(), [loadEventData])
  return { reading, loadEventData }
}
