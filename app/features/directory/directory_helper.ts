import { type Document, isResource, type Resource } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { UnreadableAnswerError } from '@/core-services/requests/read_answer'
import { Request } from '@/core-services/signed-requests/request'
import type { DirectoryField, DirectoryPersonRecord, Household, Person } from './directory_records'
import type { DirectoryPayload } from './opt_in_payloads'

export const apiVersionHeaders = { 'X-CVN-API-Version': '2018-08-01' }

export const versioned = { headers: apiVersionHeaders }

export const myPersonPath =
  '/people/v2/me?include=emails,addresses,phone_numbers,directory_field_data,directory_households'

const personPath = (id: string) => `/people/v2/directory_people/${pathSegment(id)}`

async function readRecord<Data extends Resource>(path: string): Promise<Document<Data>> {
  const document = await Request.get(path, versioned)
  if (!isResource(document.data)) throw new UnreadableAnswerError()
  return document
}

/** The directory's requests, apart from the cached ones. They show nothing: whoever calls tells of a failure. */
export const DirectoryHelper = {
  fetchMyPerson: () => readRecord<Person>(myPersonPath),

  async fetchPerson(id: string) {
    const include = 'directory_households.directory_people,emails,addresses,phone_numbers,directory_field_data'
    return readRecord<DirectoryPersonRecord>(`${personPath(id)}?include=${include}`)
  },

  async fetchHousehold(id: string) {
    const include = 'directory_people,directory_people.emails,directory_people.addresses,directory_people.phone_numbers'
    return readRecord<Household>(`/people/v2/directory_households/${pathSegment(id)}?include=${include}`)
  },

  /** With all that their people could share. */
  async fetchMyHouseholds(personId: string): Promise<Document<Household[]>> {
    const include = 'people.emails,people.addresses,people.phone_numbers,people.directory_field_data'
    const path = `/people/v2/people/${pathSegment(personId)}/households?include=${include}`
    const document = await Request.get(path, versioned)
    if (!Array.isArray(document.data)) throw new UnreadableAnswerError()
    return document
  },

  async fetchDirectoryFields(): Promise<DirectoryField[]> {
    const { data } = await Request.get('/people/v2/directory_fields', versioned)
    if (!Array.isArray(data)) throw new UnreadableAnswerError()
    return data
  },

  async sendEmail(personId: string, message: string): Promise<unknown> {
    return Request.post(`${personPath(personId)}/deliver_email`, { data: { attributes: { message_body: message } } })
  },

  async updateDirectoryProfile(payload: DirectoryPayload): Promise<void> {
    await Request.patch('/people/v2/me', payload, versioned)
  },

  /** Null removes the photo. */
  async updateHouseholdAvatar(householdId: string, avatar: string | null): Promise<void> {
    const path = `/people/v2/me/households/${pathSegment(householdId)}`
    await Request.patch(path, { data: { attributes: { avatar } } }, versioned)
  },
}
