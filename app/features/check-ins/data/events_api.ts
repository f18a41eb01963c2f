import { useRoute } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { readAgain, readUnlessUnderWay } from '@/core-services/query-cache/held_answers'
import { usePages, useRead } from '@/core-services/query-cache/reads'
import { getCacheKey, type Resource, withRelationships } from '@/core-services/requests/json_api'
import { unlessGone } from '@/core-services/requests/request_errors'
import { Request } from '@/core-services/signed-requests/request'
import { checkInsPath } from './check_ins_path'
import { heldForPickUp } from './held_for_pick_up'
import type { CheckInEvent } from './records'

const INCLUDE = 'locations,current_event_times'

const eventsRequest = { path: checkInsPath('events'), params: { include: INCLUDE } }

export const useEvents = () => usePages<CheckInEvent>(eventsRequest, heldForPickUp)

export const rereadEvents = () => readAgain(getCacheKey(eventsRequest))

/** Every route after the list of events names one. */
export const useEventId = (): string => (useRoute().params as { eventId: string }).eventId

/** None, when the church has taken it away. */
async function getEvent(id: string): Promise<CheckInEvent | undefined> {
  const answer = await Request.get(`${checkInsPath('events', id)}?include=${INCLUDE}`).catch(unlessGone)
  return withRelationships(answer)?.data
}

const eventKey = (id: string) => ['check-ins', 'events', id, `include=${INCLUDE}`]

/** Without an id: the event of the screen. It is read when the household's way begins, and then held. */
export function useEvent(id?: string, reading: { refetchOnMount?: boolean } = { refetchOnMount: false }) {
  const routeEventId = useEventId()
  const eventId = id ?? routeEventId
  return useRead({ key: eventKey(eventId), function: () => getEvent(eventId) }, { ...heldForPickUp, ...reading }).data
}

/** What the event doesn't list was opened after it had been read. */
function useListed<Item extends Resource>(id: string | undefined, listOf: (event: CheckInEvent) => Item[] | undefined) {
  const queryKey = eventKey(useEventId())
  const event = useEvent()
  const found = event ? listOf(event)?.find((item) => item.id === id) : undefined
  const unknownId = event && !found ? id : undefined
  const reread = useEffectEvent(() => void readUnlessUnderWay(queryKey))
  useEffect(() => {
    if (unknownId) reread()
  }, [unknownId])
  return found
}

export const useEventEventTime = ({ id }: { id: string | undefined }) =>
  useListed(id, (event) => event.current_event_times)

export const useEventLocation = ({ id }: { id: string | undefined }) => useListed(id, (event) => event.locations)
