import { appendFile } from '@/platform/network/http'
import { Alert } from '@/platform/windows/alert'
import { inSession } from '../app-state/late_answers'
import { type AnyAttributes, isResource, type Relationship } from '../requests/json_api'
import { pathSegment } from '../requests/path_segment'
import { type Answer, readAnswer, UnreadableAnswerError } from '../requests/read_answer'
import { HttpError, statusOf } from '../requests/request_errors'
import { Uri } from '../requests/uri'
import { Request } from '../signed-requests/request'
import { uriForEnvironment } from '../signed-requests/upload_address'
import { makePersonData, type PersonRecord } from './person_record'

const collections = {
  PhoneNumber: 'phone_numbers',
  Email: 'emails',
  Address: 'addresses',
  NamePrefix: 'name_prefixes',
  NameSuffix: 'name_suffixes',
  MaritalStatus: 'marital_statuses',
}

/** What a profile has several of. */
export type ProfileItemKind = keyof typeof collections

const personIncludes = 'emails,phone_numbers,addresses,gender,name_prefix,name_suffix,school,marital_status,campus'

const personPath = (personId: string) => `/people/v2/people/${pathSegment(personId)}`
const collectionPath = (personId: string, kind: ProfileItemKind) => `${personPath(personId)}/${collections[kind]}`

export const createNewItem = (personId: string, kind: ProfileItemKind, attributes: AnyAttributes): Promise<Answer> =>
  Request.post(collectionPath(personId, kind), { data: { attributes } })

export const deleteItem = (personId: string, kind: ProfileItemKind, itemId: string): Promise<Answer> =>
  Request.delete(`${collectionPath(personId, kind)}/${pathSegment(itemId)}`)

/** Resolves to nothing when the service protects the item, which the person has been told then. */
export async function updateItem(
  personId: string,
  kind: ProfileItemKind,
  itemId: string,
  attributes: AnyAttributes,
): Promise<Answer> {
  try {
    return await Request.patch(`${collectionPath(personId, kind)}/${pathSegment(itemId)}`, { data: { attributes } })
  } catch (error) {
    if (statusOf(error) !== 400) throw error
    Alert.alert('Update error', 'Org Admin contact data is protected', [{ text: 'OK' }])
    return undefined
  }
}

export interface ProfileChange {
  attributes?: AnyAttributes
  relationships?: Record<string, Relationship | { data: { id: string | null } }>
}

export const updatePersonProfile = (personId: string, data: ProfileChange): Promise<Answer> =>
  Request.patch(personPath(personId), { data })

export async function fetchPerson(personId: string): Promise<PersonRecord> {
  const response = await Request.signed(Uri.api(`${personPath(personId)}?include=${personIncludes}`))
  const answer = await readAnswer(await Request.ensureOk(response))
  if (!isResource(answer.data)) throw new UnreadableAnswerError()
  return makePersonData(answer)
}

/** Sends a picture to the upload service. The answer names the file, which then becomes the avatar. */
export async function uploadPhoto(uri: string): Promise<Response> {
  const form = new FormData()
  await appendFile(form, 'image', { uri, type: 'image/jpeg', name: `${Date.now()}.jpg` })
  try {
    const options = { method: 'POST', body: form, headers: { Accept: '*/*' } }
    return await inSession(async () => Request.ensureOk(await Request.signed(uriForEnvironment(), options)))
  } catch (error) {
    const { response } = error as { response?: Response }
    throw response ? new HttpError(`Photo upload invalid HTTP response ${response.status}`, response) : error
  }
}
