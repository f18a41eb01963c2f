import { type Document, isResource, type Resource } from '../requests/json_api'
import { pathSegment } from '../requests/path_segment'
import { makePersonData, type PersonRecord } from './person_record'
import { requestFromCache } from './restore/startup_cache'

const personIncludes =
  'emails,phone_numbers,addresses,gender,name_prefix,name_suffix,school,marital_status,campus,birthdate'

/** A campus with the times of its services, when it has any. */
export type CampusRecord = Resource & { serviceTimes?: Resource[] }

function makeCampusData({ data, included }: Document): CampusRecord {
  if (!included?.length) return data
  return { ...data, serviceTimes: included.filter(({ type }) => type === 'ServiceTime') }
}

const readRecord = (key: string, path: string) =>
  requestFromCache(key, path, {}, { isComplete: ({ data }) => isResource(data) })

const readList = (key: string, path: string) =>
  requestFromCache(key, path, {}, { isComplete: ({ data }) => Array.isArray(data) && data.every(isResource) })

/** The church that the session's token belongs to. */
export async function loadOrganization(): Promise<Resource> {
  return (await readRecord('_updateOrganization', '/people/v2/')).data
}

export async function loadCampus(campusId: string): Promise<CampusRecord> {
  const path = `/people/v2/campuses/${pathSegment(campusId)}?include=service_times`
  return makeCampusData(await readRecord('_updateCampus', path))
}

export async function loadPerson(personId: string): Promise<PersonRecord> {
  const path = `/people/v2/people/${pathSegment(personId)}?include=${personIncludes}`
  return makePersonData(await readRecord('_updatePerson', path))
}

/** The areas of the service that the church uses. */
export async function loadActiveApps(): Promise<Resource[]> {
  return (await readList('_updateActiveApps', '/people/v2/active_apps')).data
}
