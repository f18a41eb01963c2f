import { readUnlessUnderWay } from '@/core-services/query-cache/held_answers'
import { usePages, useRead } from '@/core-services/query-cache/reads'
import type { Document, RequestParameters } from '@/core-services/requests/json_api'
import { ofType } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { UnreadableAnswerError } from '@/core-services/requests/read_answer'
import { Request } from '@/core-services/signed-requests/request'
import { useCampusCondition } from '../default_campus'
import { type AreaOrganization, zoneOf } from '../event_zone'
import type { Filters } from '../lists/filters'
import type { Tag } from '../records'
import type { AttendeeType, SignupEvent, SignupLocation, SignupTime } from './signup_records'

const apiVersionHeaders = { 'X-CVN-API-Version': '2020-06-16' }
const options = { headers: apiVersionHeaders }

const basePath = '/registrations/v2'
const signupEventsPath = `${basePath}/events`

export const OPEN_TO_SEE = 'unarchived,published'
export const cardFields = { Event: 'name,featured,logo_url,event_time,starts_at,ends_at,registration_state' }

const useRegistrationsOrganization = (refetchOnMount: boolean) =>
  useRead<AreaOrganization | null>({ path: basePath, options }, { refetchOnMount, failed: null }).data

export const useRegistrationsZone = ({ refetchOnMount = true } = {}): string =>
  zoneOf(useRegistrationsOrganization(refetchOnMount))

/** A list without this picker still shows what is on. */
const useChoices = (name: 'campuses' | 'categories'): Tag[] =>
  usePages<Tag>({ path: `${basePath}/${name}?per_page=25`, options }, { isWhole: true, failed: [] }).records

export const useRegistrationsCampuses = () => useChoices('campuses')
export const useRegistrationsCategories = () => useChoices('categories')

export function useRegistrationsEvents({ selectedCampusId, selectedCategoryId }: Filters) {
  const where = { campuses: useCampusCondition(selectedCampusId), categories: selectedCategoryId }
  return usePages<SignupEvent>({
    rootKey: 'registrationsEvents',
    path: signupEventsPath,
    params: { order: 'starts_at', filter: OPEN_TO_SEE, where, fields: cardFields },
    options,
  })
}

/** For a block of a church's page, which names no version of the API. */
export const useFirstSignupEvents = (params: RequestParameters) =>
  usePages<SignupEvent>({ path: signupEventsPath, params })

async function fetchEventData(eventId: string) {
  const include = 'event_times,attendee_types,categories,campuses,event_location'
  const address = `${signupEventsPath}/${pathSegment(eventId)}?include=${include}`
  const { data, included }: Document<SignupEvent> = await Request.get(address, options)
  if (!data?.attributes || !included) throw new UnreadableAnswerError()
  return {
    event: data,
    campuses: ofType<Tag>(included, 'Campus'),
    categories: ofType<Tag>(included, 'Category'),
    attendeeTypes: ofType<AttendeeType>(included, 'AttendeeType'),
    eventLocation: ofType<SignupLocation>(included, 'EventLocation')[0],
    eventTimes: ofType<SignupTime>(included, 'EventTime').sort(eventSorter),
  }
}

const eventSorter = (a: SignupTime, b: SignupTime) =>
  Date.parse(a.attributes.starts_at ?? '') - Date.parse(b.attributes.starts_at ?? '') || 0

export type RegistrationEventData = Awaited<ReturnType<typeof fetchEventData>>

const eventKey = (eventId: string) => ['registrationsEvent', eventId]

/** Nothing for an event that the service doesn't show. */
export const useRegistrationsEvent = (eventId: string) =>
  useRead<RegistrationEventData | null>(
    { key: eventKey(eventId), function: () => fetchEventData(eventId) },
    { refused: null },
  )

/** Behind what is shown, unless a read is under way. */
export const rereadRegistrationsEvent = (eventId: string) => void readUnlessUnderWay(eventKey(eventId))
