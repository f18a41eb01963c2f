// What a person can choose from, and what the service says about a choice.
import { readAtEachOpening, usePages, useRead, useReadsBehind } from '@/core-services/query-cache/reads'
import type { Reference, Resource } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { Request } from '@/core-services/signed-requests/request'
import { CHECK_INS_ROOT, checkInsPath } from './check_ins_path'
import { useEventId } from './events_api'
import { type CheckInAlert, type Location, type LocationOption, type Person, REGULAR } from './records'

export interface Choice {
  personId: string
  eventTimeId: string | undefined
  locationId: string | undefined
  kind: string | undefined
}

const alertsRequest = ({ personId, eventTimeId = '', locationId = '', kind }: Choice) => ({
  path: checkInsPath('people', personId, 'alerts'),
  params: {
    event_time_id: encodeURIComponent(eventTimeId),
    location_id: encodeURIComponent(locationId),
    kind: encodeURIComponent(kind || REGULAR),
  },
})

/**
 * For each choice, and `undefined` until they are there. A room fills up: whoever chooses it later asks again. None of
 * somebody who has left the household: the others' choices must not be lost for that.
 */
export const useAlerts = (choices: Choice[]) =>
  useReadsBehind<CheckInAlert[]>(choices.map(alertsRequest), { ...readAtEachOpening, refused: [] })

/** On a slow network a list would be outdated, and read again, before the rest of its row has come. */
const FRESH_TIME = 10_000

const useFetchCheckInsResource = <Item>(subPath: string) =>
  usePages<Item>(CHECK_INS_ROOT + subPath, { staleTime: FRESH_TIME })

const allowedLocationsPath = (personId: string, eventId: string) =>
  `people/${pathSegment(personId)}/allowed_locations?event_id=${encodeURIComponent(eventId)}`

export const useAvailableLocationsForPerson = (personId: string) =>
  useFetchCheckInsResource<Location>(allowedLocationsPath(personId, useEventId()))

/** The first page for each person. None for somebody who has left the household, as above. */
export function useFirstAllowedLocations(personIds: string[]) {
  const eventId = useEventId()
  const requests = personIds.map((id) => ({
    // The list that grows page by page is held under the path alone.
    rootKey: 'first page',
    path: CHECK_INS_ROOT + allowedLocationsPath(id, eventId),
  }))
  return useReadsBehind<Location[]>(requests, { refused: [] })
}

/** Those who may check the household in. */
export function useResponsiblePeople(): Person[] {
  const { id = '' } = useCurrentPerson()
  return useFetchCheckInsResource<Person>(`people/${pathSegment(id)}/responsible_people`).records
}

/** None, when they can't be read. */
export const useOptionsOfLocation = (locationId: string): LocationOption[] =>
  useRead<LocationOption[]>(checkInsPath('locations', locationId, 'options'), { failed: [] }).data

export interface RecommendedCheckInTime {
  eventTime: Reference
  location: Reference | undefined
  kind: string | undefined
}

function normalizeCheckInTimesResponse(records: Resource[]): RecommendedCheckInTime[] {
  return records.flatMap(({ attributes, relationships }) => {
    const referenceOf = (name: string) => (relationships?.[name]?.data ?? undefined) as Reference | undefined
    const eventTime = referenceOf('event_time')
    if (!eventTime) return []
    return { eventTime, location: referenceOf('location'), kind: attributes['kind'] }
  })
}

/** Where the service would send the person: at one time, or without one at the whole event. */
export async function buildCheckInTime(personId: string, eventId: string, eventTimeId = '') {
  const attributes = { person_veru: personId, event_id: eventId, event_time_id: eventTimeId }
  const { data } = await Request.post(checkInsPath('build_recommended_check_in_times'), { data: { attributes } })
  return normalizeCheckInTimesResponse(data)
}
