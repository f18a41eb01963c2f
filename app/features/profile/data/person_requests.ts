import { track } from '@/core-services/monitoring/product_analytics'
import { type AnyAttributes, type Document, isResource, type Resource } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { UnreadableAnswerError } from '@/core-services/requests/read_answer'
import { unlessGone } from '@/core-services/requests/request_errors'
import { AnsweredError } from '@/core-services/requests/response_error'
import type { PersonRecord } from '@/core-services/session/person_record'
import { PersonStore } from '@/core-services/session/person_store'
import type { ProfileChange } from '@/core-services/session/profile_requests'
import { Request } from '@/core-services/signed-requests/request'

export type ContactKind = 'PhoneNumber' | 'Email' | 'Address'

export const personPath = (personId: string) => `/people/v2/people/${pathSegment(personId)}`

const membersPath = (personId: string, householdId: string) =>
  `${personPath(personId)}/households/${pathSegment(householdId)}/household_members`

export const trackHousehold = (action: string, { child }: AnyAttributes) =>
  track('Me | Household', `${action} ${child ? 'child' : 'adult'}`)

/** Without its id a new record could never be changed again. */
export function createdRecord(answer: Partial<Document> | undefined): Resource {
  if (!answer?.data?.id) throw new UnreadableAnswerError()
  return answer.data
}

export const setupPersonForEditing = (personId: string): Promise<PersonRecord> => PersonStore.fetchPerson(personId)

export async function updatePerson(person: PersonRecord, change: ProfileChange, isTracked: boolean): Promise<void> {
  await PersonStore.updatePersonProfile(person.id, change)
  if (isTracked) trackHousehold('Edited household', person.attributes)
}

/** A refusal in words for the person who typed it. */
export class RefusedInput extends Error {}

export const isValidationError = (failure: unknown): failure is AnsweredError =>
  failure instanceof AnsweredError && failure.status === 422

/** "PhoneNumber" reads "Phone number". */
const getTypeText = (kind: ContactKind) => kind.replace(/(?!^)[A-Z]/g, (capital) => ` ${capital.toLowerCase()}`)

async function handleError(kind: ContactKind, failure: unknown): Promise<never> {
  if (!isValidationError(failure)) throw failure
  const { errors } = await failure.json()
  if (!Array.isArray(errors) || errors.length === 0) throw failure
  throw new RefusedInput(errors.map(({ detail }) => `${getTypeText(kind)} ${detail}`).join('\n'), { cause: failure })
}

/** Resolves to the new item's id. */
export async function createPersonItem(
  personId: string,
  kind: ContactKind,
  attributes: AnyAttributes,
): Promise<string> {
  const answer = await PersonStore.createNewItem(personId, kind, attributes).catch((failure) =>
    handleError(kind, failure),
  )
  return createdRecord(answer).id
}

export const updatePersonItem = (personId: string, kind: ContactKind, id: string, changes: AnyAttributes) =>
  PersonStore.updateItem(personId, kind, id, changes).catch((failure) => handleError(kind, failure))

export const deletePersonItem = (personId: string, kind: ContactKind, id: string) =>
  PersonStore.deleteItem(personId, kind, id)
    .catch(unlessGone)
    .catch((failure) => handleError(kind, failure))

export type AddressSuggestion = Resource<{ text?: string; place_identifier: string }>

export type AddressDetails = Resource<
  Partial<Record<'street_line_1' | 'street_line_2' | 'city' | 'state' | 'zip' | 'country_code', string | null>>
>

export async function fetchAddressAutocomplete(personId: string, query: string): Promise<AddressSuggestion[]> {
  if (!query) return []
  const body = { data: { attributes: { query, person_id: personId } } }
  const { data } = await Request.post('/people/v2/address_autocomplete', body)
  return Array.isArray(data) ? data.filter(isResource).map((record) => record as AddressSuggestion) : []
}

export async function fetchAddressAutocompleteDetails(placeIdentifier: string): Promise<AddressDetails> {
  const body = { data: { attributes: { place_identifier: placeIdentifier } } }
  const { data } = await Request.post('/people/v2/autocomplete_detail', body)
  if (!data?.attributes) throw new UnreadableAnswerError()
  return data
}

/** Resolves to the new household's id. */
export const createHousehold = async (personId: string, name: string): Promise<string> =>
  createdRecord(await Request.post(`${personPath(personId)}/households`, { data: { attributes: { name } } })).id

/** Resolves to the new person's id. */
export async function createHouseholdMember(personId: string, householdId: string, attributes: AnyAttributes) {
  const answer = await Request.post(membersPath(personId, householdId), {
    data: { type: 'HouseholdMember', attributes },
  })
  return createdRecord(answer.data?.relationships?.person).id
}

export async function removePersonFromHousehold(personId: string, householdId: string, member: Resource) {
  await Request.delete(`${membersPath(personId, householdId)}/${pathSegment(member.id)}`).catch(unlessGone)
  trackHousehold('Removed', member.attributes)
}
