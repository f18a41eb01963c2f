import { useRoute } from '@react-navigation/native'
import { useCache, useCacheInvalidate, useSuspenseApiPaginator } from '@/core-services/query-cache/cache_hooks'
import { getCacheKey, withRelationships } from '@/core-services/requests/json_api'
import { Request } from '@/core-services/signed-requests/request'
import { checkInsPath } from './check_ins_path'
import type { CheckInEvent } from './records'

const INCLUDE = 'locations,current_event_times'

const eventsRequest = { path: checkInsPath('events'), params: { include: INCLUDE } }

export const useEvents = ({ refetchOnMount = true } = {}) =>
  useSuspenseApiPaginator<CheckInEvent>(eventsRequest, { refetchOnMount })

export const useEventsRefresh = () => useCacheInvalidate({ key: getCacheKey(eventsRequest) }).invalidate

/** Every route after the list of events names one. */
export const useEventId = (): string => (useRoute().params as { eventId: string }).eventId

async function getEvent(id: string): Promise<CheckInEvent | undefined> {
  return withRelationships(await Request.get(`${checkInsPath('events', id)}?include=${INCLUDE}`))?.data
}

/** Without an id: the event of the screen. */
export function useEvent(id?: string): CheckInEvent | undefined {
  const routeEventId = useEventId()
  const eventId = id ?? routeEventId
  const { data } = useCache({
    key: ['check-ins', 'events', eventId, `include=${INCLUDE}`],
    function: () => getEvent(eventId),
    suspense: true,
    refetchOnMount: false,
  })
  return data ?? undefined
}

export const useEventEventTime = ({ id }: { id: string | undefined }) =>
  useEvent()?.current_event_times?.find((time) => time.id === id)

export const useEventLocation = ({ id }: { id: string | undefined }) =>
  useEvent()?.locations?.find((location) => location.id === id)
