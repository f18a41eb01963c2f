import { LogManager } from '@/core-services/monitoring/log_manager'
import { currentData } from '@/core-services/query-cache/held_answers'
import { newRecordIn } from '@/core-services/query-cache/new_record'
import { useRead } from '@/core-services/query-cache/reads'
import type { Write } from '@/core-services/query-cache/writes'
import { type Document, type Resource, withRelationships } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { unlessGone } from '@/core-services/requests/request_errors'
import { issueErrorAlert, type VerifiedContact } from '@/core-services/session/contact_verification'
import type { PersonAttributes } from '@/core-services/session/person_record'
import { PersonStore } from '@/core-services/session/person_store'
import { askOutsideChurches } from '@/core-services/signed-requests/outside_churches'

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

/** With the contact: the next one that is verified has profiles of its own. */
const profilesKey = (contact: Contact, churchId: string) => ['peopleList', churchId, contact.data.id]

/** The church's profiles that carry the verified contact. */
export const useProfiles = (contact: Contact, churchId: string) =>
  useRead<Profile[]>({
    key: profilesKey(contact, churchId),
    function: async () => (await readProfiles(contact)).data,
  })

export interface NewProfile {
  contact: Contact
  church: Resource
  firstName: string
  lastName: string
}

/** Where nobody carries the contact yet, there may be no list. */
async function readProfiles(contact: Contact): Promise<{ data: Profile[] }> {
  const path = `${contactPath(contact)}/people?include=organization`
  const answer: Document<Profile[]> | undefined = await askOutsideChurches(path).catch(unlessGone)
  return { data: withRelationships(answer)?.data ?? [] }
}

/** For one that an earlier try has made: only whoever is signed in may change a name. */
export function withNameAfterLogin(made: Profile, { firstName, lastName }: NewProfile): Profile {
  const attributes = { first_name: firstName, last_name: lastName }
  PersonStore.addAfterLoginTask({ type: 'changeName', personId: made.id, attributes })
  return made
}

export const profileCreation: Write<NewProfile, Profile> = {
  name: 'create a profile',
  async send(wanted, made) {
    if (made) return withNameAfterLogin(made, wanted)
    const { contact, church, firstName, lastName } = wanted
    const person = {
      attributes: { first_name: firstName, last_name: lastName },
      relationships: { organization: { data: { id: church.id } } },
    }
    const options = { method: 'POST', body: JSON.stringify({ data: person }) }
    return (await askOutsideChurches(`${contactPath(contact)}/people`, options)).data
  },
  ifLost: ({ contact, church, firstName, lastName }) =>
    newRecordIn(
      () => readProfiles(contact),
      ({ attributes: { first_name, last_name } }) =>
        first_name?.trim() === firstName.trim() && last_name?.trim() === lastName.trim(),
      currentData(profilesKey(contact, church.id)),
    ),
  failure(error) {
    LogManager.warn('NewPerson', 'Error creating a profile', { error })
    issueErrorAlert()
    return undefined
  },
}
