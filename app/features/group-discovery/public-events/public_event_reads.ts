import { usePages, useRead } from '@/core-services/query-cache/reads'
import { ofType } from '@/core-services/requests/json_api'
import { buildUrl, groupLink, idSegment } from '../data/addresses'
import { mergeEvents } from '../data/event_rules'
import { fetchGroupById, withGroupsVersion } from '../data/groups_requests'
import type { Group, GroupEvent } from '../data/records'

/** What an event's page shows. The lists ask for it too: they hand their events to that page. */
export const publicEventFields =
  'name,description,starts_at,ends_at,canceled_at,time_zone,location_type_preference,virtual_location_url,kirkway_web_url'

const options = withGroupsVersion()

/** Nothing for a group that the person may not see. */
export const useGroupById = (groupId: string | undefined) =>
  useRead<Group | null>(
    { key: ['groups', 'groupById', groupId], function: async () => (await fetchGroupById(groupId)).data },
    { refused: null },
  )

export function useUpcomingEvents(group: Group) {
  const path = buildUrl(groupLink(group, 'events'), {
    include: 'location,my_rsvp,repeating_event,next_reminder',
    filter: 'upcoming',
    'fields[Event]': `${publicEventFields},frequency,frequency_name,location,my_rsvp,repeating_event,next_reminder`,
  })
  const sharedPath = buildUrl(groupLink(group, 'cross_app_events'), { filter: 'upcoming', per_page: 20 })
  const pages = usePages<GroupEvent>({ path, options }, { refused: [] })
  const { data: shared } = useRead<GroupEvent[]>({ path: sharedPath, options }, { failed: [] })
  return {
    pages,
    events: mergeEvents(pages.records, shared, { paging: true, hasMore: pages.hasMore }),
    locations: ofType(pages.included, 'Location'),
    repeatingEvents: ofType(pages.included, 'RepeatingEvent'),
  }
}

/** Nothing for an event that the person may not see. */
export const usePublicEvent = (eventId: string | undefined) =>
  useRead<GroupEvent | null>(
    {
      path: `/groups/v2/events/${idSegment(eventId)}?include=location&fields[Event]=image,${publicEventFields}`,
      options,
    },
    { refused: null },
  )
