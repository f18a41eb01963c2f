import { useCache } from '@/core-services/query-cache/cache_hooks'
import { type Resource, withRelationships } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import type { VerifiedContact } from '@/core-services/session/contact_verification'
import type { PersonAttributes } from '@/core-services/session/person_record'
import { askOutsideChurches } from '../ask_outside_churches'

/** What can be known of a person before they sign in. */
export type Profile = Resource<
  PersonAttributes & {
    avatar_url?: string | null
    email_present?: boolean
    /** Old enough to log in, or without a birthdate. */
    of_login_age?: boolean
  }
>

type Contact = Pick<VerifiedContact, 'data'>

const contactPath = ({ data }: Contact) => `/global/v2/verified_contacts/${pathSegment(data.id)}`

/** The church's profiles that carry the verified contact. Holds the screen up. */
export const useProfiles = (contact: Contact, churchId: string) =>
  useCache<Profile[]>({
    // With the contact: the next one that is verified has profiles of its own.
    key: ['peopleList', churchId, contact.data.id],
    function: async () =>
      withRelationships(await askOutsideChurches(`${contactPath(contact)}/people?include=organization`)).data ?? [],
    suspense: true,
  })

export async function createNewPerson(
  contact: Contact,
  { firstName, lastName }: { firstName: string; lastName: string },
  church: Resource,
): Promise<Profile> {
  const person = {
    attributes: { first_name: firstName, last_name: lastName },
    relationships: { organization: { data: { id: church.id } } },
  }
  const options = { method: 'POST', body: JSON.stringify({ data: person }) }
  return (await askOutsideChurches(`${contactPath(contact)}/people`, options)).data
}
