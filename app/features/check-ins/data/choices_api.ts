// What a person can choose from, and what the service says about a choice.
import { useApiRead } from '@/core-services/query-cache/api_hooks'
import { useSuspenseApiCache } from '@/core-services/query-cache/cache_hooks'
import type { Reference, Resource } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { Request } from '@/core-services/signed-requests/request'
import { checkInsPath } from './check_ins_path'
import { useCheckInsResource } from './check_ins_resource'
import { useEventId } from './events_api'
import { type CheckInAlert, type Location, type LocationOption, type Person, REGULAR } from './records'

export interface Choice {
  personId: string
  eventTimeId: string | undefined
  locationId: string | undefined
  kind: string | undefined
}

export function useAlerts({ personId, eventTimeId = '', locationId = '', kind }: Choice): CheckInAlert[] {
  const { data } = useSuspenseApiCache<CheckInAlert[] | undefined>({
    path: checkInsPath('people', personId, 'alerts'),
    params: {
      event_time_id: encodeURIComponent(eventTimeId),
      location_id: encodeURIComponent(locationId),
      kind: encodeURIComponent(kind || REGULAR),
    },
  })
  return data ?? []
}

export function useAvailableLocationsForPerson(personId: string) {
  const { useFetchCheckInsResource } = useCheckInsResource()
  const eventId = encodeURIComponent(useEventId())
  return useFetchCheckInsResource<Location>(`people/${pathSegment(personId)}/allowed_locations?event_id=${eventId}`)
}

/** Those who may check the household in. */
export function useResponsiblePeople(): Person[] {
  const { useFetchCheckInsResource } = useCheckInsResource()
  const { id = '' } = useCurrentPerson()
  return useFetchCheckInsResource<Person>(`people/${pathSegment(id)}/responsible_people`).records
}

/** None, when they can't be read. */
export const useOptionsOfLocation = (locationId: string): LocationOption[] | undefined =>
  useApiRead<LocationOption[]>(checkInsPath('locations', locationId, 'options')).data

export interface RecommendedCheckInTime {
  eventTime: Reference
  location: Reference | undefined
  kind: string | undefined
  alerts: CheckInAlert[] | undefined
}

function normalizeCheckInTimesResponse(records: Resource[]): RecommendedCheckInTime[] {
  return records.flatMap(({ attributes, relationships }) => {
    const referenceOf = (name: string) => (relationships?.[name]?.data ?? undefined) as Reference | undefined
    const eventTime = referenceOf('event_time')
    if (!eventTime) return []
    const alerts = attributes['alerts'] ?? undefined
    return { eventTime, location: referenceOf('location'), kind: attributes['kind'], alerts }
  })
}

/** Where the service would send the person: at one time, or without one at the whole event. */
export async function buildCheckInTime(personId: string, eventId: string, eventTimeId = '') {
  const attributes = { person_veru: personId, event_id: eventId, event_time_id: eventTimeId }
  const { data } = await Request.post(checkInsPath('build_recommended_check_in_times'), { data: { attributes } })
  return normalizeCheckInTimesResponse(data)
}
