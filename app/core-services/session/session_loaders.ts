import type { Document, Resource } from '../requests/json_api'
import { pathSegment } from '../requests/path_segment'
import { makePersonData, type PersonRecord } from './person_record'
import { requestFromCache } from './startup_cache'

const personIncludes =
  'emails,phone_numbers,addresses,gender,name_prefix,name_suffix,school,marital_status,campus,birthdate'

/** A campus with the times of its services, when it has any. */
export type CampusRecord = Resource & { serviceTimes?: Resource[] }

function makeCampusData({ data, included }: Document): CampusRecord {
  if (!included?.length) return data
  return { ...data, serviceTimes: included.filter(({ type }) => type === 'ServiceTime') }
}

/** The church that the session's token belongs to. */
export async function loadOrganization(): Promise<Resource> {
  return (await requestFromCache('_updateOrganization', '/people/v2/')).data
}

export async function loadCampus(campusId: string): Promise<CampusRecord> {
  const path = `/people/v2/campuses/${pathSegment(campusId)}?include=service_times`
  return makeCampusData(await requestFromCache('_updateCampus', path))
}

export async function loadPerson(personId: string): Promise<PersonRecord> {
  const path = `/people/v2/people/${pathSegment(personId)}?include=${personIncludes}`
  return makePersonData(await requestFromCache('_updatePerson', path))
}

/** The areas of the service that the church uses. */
export async function loadActiveApps(): Promise<Resource[]> {
  return (await requestFromCache('_updateActiveApps', '/people/v2/active_apps')).data
}
