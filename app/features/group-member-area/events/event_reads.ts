import { useEffect } from 'react'
import { appEvents, MY_RSVP_UPDATED } from '@/core-services/app-state/app_events'
import { heldRecords, readAgain, readShownAgain, readUnlessUnderWay } from '@/core-services/query-cache/held_answers'
import { reading } from '@/core-services/query-cache/read_ahead'
import { readDocument, usePages, useRead } from '@/core-services/query-cache/reads'
import { type Document, isResource } from '@/core-services/requests/json_api'
import {
  type Group,
  type GroupEvent,
  groupLink,
  groupsRequestPost,
  idSegment,
  keepChange,
  mergeEvents,
  myGroupBaseUrl,
} from '@/features/group-discovery'
import { withAttributes } from '../parts/writes'
import { addressOf, type Reminder } from './event_records'

const include = 'location,my_rsvp,repeating_event,next_reminder,rsvp_responses'
const rowFields = `name,image,canceled_at,attendance_recording_status,visitors_count,visitors_count_version,frequency_name,abilities,group,starts_at,ends_at,time_zone,${include}`
const pageFields =
  'name,image,description,starts_at,ends_at,canceled_at,frequency,frequency_name,abilities,attendance_description,attendance_recording_status,virtual_location_url,location_type_preference,kirkway_my_event_url,visitors_count,visitors_count_version,time_zone,rsvps_enabled,repeating_event,next_reminder,location,my_rsvp,rsvp_responses,group'

const upcomingKey = 'groupEvents'
const pastKey = 'groupPastEvents'
const cardLimit = 2

export const markUpcomingEventsStale = () => void readAgain([upcomingKey])

/** After an event has changed. The lists that are shown read again. */
export function refetchEventLists(): void {
  markUpcomingEventsStale()
  readShownAgain([pastKey])
}

const useCrossAppEvents = (group: Group, filter: 'upcoming' | 'past', perPage: number) =>
  usePages<GroupEvent>(`${groupLink(group, 'cross_app_events')}?filter=${filter}&per_page=${perPage}`, { failed: [] })
    .records

const useRefetchAfterAnswers = (refetch: () => unknown) =>
  useEffect(() => appEvents.on(MY_RSVP_UPDATED, refetch), [refetch])

export const nextEventsUrl = (group: Group) =>
  `${groupLink(group, 'events')}?include=${include}&filter=upcoming&per_page=${cardLimit}&fields[Event]=${rowFields}`

const useOwnNext = (group: Group) => usePages<GroupEvent>(nextEventsUrl(group))
const useSharedNext = (group: Group) => useCrossAppEvents(group, 'upcoming', cardLimit)

export const readsOfNextEvents = (group: Group) => [reading(useOwnNext, group), reading(useSharedNext, group)]

/** For a return to them, when they may be on their way already. */
export const rereadNextEvents = (group: Group) => void readUnlessUnderWay([nextEventsUrl(group)])

/** For the dashboard. Without the group's own events the shared ones would pass for all there are. */
export function useNextEvents(group: Group) {
  const { records, included, refetch } = useOwnNext(group)
  const shared = useSharedNext(group)
  useRefetchAfterAnswers(refetch)
  return { events: mergeEvents(records, shared, { limit: cardLimit }), included }
}

const useUpcomingPages = (group: Group) =>
  usePages<GroupEvent>({
    rootKey: upcomingKey,
    path: groupLink(group, 'events'),
    params: { include, filter: 'upcoming', 'fields[Event]': rowFields },
  })
const useSharedUpcoming = (group: Group) => useCrossAppEvents(group, 'upcoming', 20)

export const readsOfUpcomingEvents = (group: Group) => [
  reading(useUpcomingPages, group),
  reading(useSharedUpcoming, group),
]

export function useUpcomingEvents(group: Group) {
  const pages = useUpcomingPages(group)
  const shared = useSharedUpcoming(group)
  useRefetchAfterAnswers(pages.refetch)
  const events = mergeEvents(pages.records, shared, { hasMore: pages.hasMore, paging: true })
  return { pages, events }
}

const usePastPages = (group: Group) =>
  usePages<GroupEvent>(
    {
      rootKey: pastKey,
      path: groupLink(group, 'events'),
      params: { include: 'location,my_rsvp,repeating_event', filter: 'past', order: '-starts_at' },
    },
    { refetchOnMount: false },
  )
const useSharedPast = (group: Group) => useCrossAppEvents(group, 'past', 20)

export const readsOfPastEvents = (group: Group) => [reading(usePastPages, group), reading(useSharedPast, group)]

export function usePastEvents(group: Group) {
  const pages = usePastPages(group)
  const shared = useSharedPast(group)
  const events = mergeEvents(pages.records, shared, { hasMore: pages.hasMore, paging: true, sort: 'desc' })
  return { pages, events }
}

export const eventUrl = (groupId: string | undefined, eventId: string | undefined) =>
  `${myGroupBaseUrl(groupId)}/events/${idSegment(eventId)}`

const eventReadUrl = (groupId: string, eventId: string | undefined) =>
  `${eventUrl(groupId, eventId)}/?include=${include}&fields[Event]=${pageFields}`

/** Where the group's events are held. */
const keysOfEvents = (group: Group, { id }: GroupEvent) => [
  [upcomingKey],
  [pastKey],
  [nextEventsUrl(group)],
  [eventReadUrl(group.id, id)],
]

/** As a list has it, before its page has read it. */
export function listedEvent(group: Group, eventId: string | undefined): GroupEvent | undefined {
  const lists = [[upcomingKey], [pastKey], [nextEventsUrl(group)]]
  const events = lists.flatMap((queryKey) => heldRecords<GroupEvent>({ queryKey }))
  return events.find((event) => event.id === eventId && !event.attributes.source)
}

type EventChange = Pick<Parameters<typeof keepChange>[0], 'attributes' | 'relationships' | 'related'>

/** For what was saved: the page and the lists show it at once, and also when they can't be read again. */
export const keepEventChange = (group: Group, event: GroupEvent, change: EventChange) =>
  keepChange({
    among: keysOfEvents(group, event),
    // Events of other areas may have the same id.
    isMeant: ({ id, links }) => id === event.id && links?.['self'] === event.links?.['self'],
    ...change,
  })

export const keepReminderChange = (group: Group, event: GroupEvent, reminder: Reminder, schedule_offset: number) =>
  keepChange({
    among: keysOfEvents(group, event),
    isMeant: ({ type, id }) => type === reminder.type && id === reminder.id,
    attributes: { schedule_offset },
  })

export async function answerEvent(group: Group, event: GroupEvent, response: string): Promise<void> {
  const { data } = await groupsRequestPost(addressOf(event, '/rsvp'), withAttributes({ response }))
  if (!isResource(data)) return
  const { type, id } = data
  keepEventChange(group, event, { relationships: { my_rsvp: { data: { type, id } } }, related: [data] })
}

/** Read as its page reads it: another version of the interface may show less of it. */
export const fetchEvent = (groupId: string, eventId: string | undefined): Promise<Document<GroupEvent>> =>
  readDocument(eventReadUrl(groupId, eventId))

/** Its page reads it again, however young the last read is. */
export const markEventStale = (groupId: string, eventId: string) => void readAgain([eventReadUrl(groupId, eventId)])

/** Nothing for an event that the person may not see. */
export function useEvent(groupId: string, eventId: string | undefined) {
  const path = eventReadUrl(groupId, eventId)
  const { data, included, refetch } = useRead<GroupEvent | null>(path, { refused: null })
  const refresh = () => {
    refetchEventLists()
    return refetch()
  }
  return { event: isResource(data) ? data : undefined, included, refresh }
}
