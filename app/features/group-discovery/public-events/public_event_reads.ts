import { mergePaginatorResponses, useApiPaginator } from '@/core-services/query-cache/api_hooks'
import { useCache } from '@/core-services/query-cache/cache_hooks'
import type { Document } from '@/core-services/requests/json_api'
import { ofType } from '@/core-services/requests/json_api'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { buildUrl, groupLink, idSegment } from '../data/addresses'
import { mergeEvents } from '../data/event_rules'
import { fetchGroupById, groupsRequest, withGroupsVersion } from '../data/groups_requests'
import type { Group, GroupEvent } from '../data/records'

/** What an event's page shows. The lists ask for it too: they hand their events to that page. */
export const publicEventFields =
  'name,description,starts_at,ends_at,canceled_at,time_zone,location_type_preference,virtual_location_url,kirkway_web_url'

export const useGroupById = (groupId: string | undefined) =>
  useCache<Partial<Document<Group>>>({
    key: ['groups', 'groupById', groupId],
    function: () => fetchGroupById(groupId),
    whenFailed: () => ({}),
    suspense: true,
  })

export function useUpcomingEvents(group: Group) {
  const own = useApiPaginator(
    buildUrl(groupLink(group, 'events'), {
      include: 'location,my_rsvp,repeating_event,next_reminder',
      filter: 'upcoming',
      'fields[Event]': `${publicEventFields},frequency,frequency_name,location,my_rsvp,repeating_event,next_reminder`,
    }),
    withGroupsVersion(),
  )
  const shared = useCache<GroupEvent[]>({
    key: ['groupCrossAppEvents', group.id, 'list'],
    function: async () =>
      (await groupsRequest(buildUrl(groupLink(group, 'cross_app_events'), { filter: 'upcoming', per_page: 20 }))).data,
    whenFailed: () => [],
    suspense: true,
  })
  const { data, included } = mergePaginatorResponses<GroupEvent>(own.allResponses)
  return {
    events: mergeEvents(data, shared.data ?? [], { paging: true, hasMore: own.hasMore }),
    locations: ofType(included, 'Location'),
    repeatingEvents: ofType(included, 'RepeatingEvent'),
    isUnreachable: isPassingFailure(own.failure),
    loadMore: own.fetchNextPage,
    refetch: () => Promise.all([own.refetch(), shared.refetch()]),
  }
}

export const usePublicEvent = (eventId: string | undefined) =>
  useCache<Partial<Document<GroupEvent>>>({
    key: ['groups', 'publicEvent', eventId],
    function: () =>
      groupsRequest(
        `/groups/v2/events/${idSegment(eventId)}?include=location&fields[Event]=image,${publicEventFields}`,
      ),
    whenFailed: () => ({}),
    suspense: true,
  })
