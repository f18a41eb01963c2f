// What a person has given and pledged, their statements, and where their receipts go.
import { Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import type { StoredRecord } from '../../frame/record_store.ts'
import type { View } from '../../frame/record_types.ts'
import { cast } from '../../samples/cast.ts'
import { addLongHistory, addSampleHistory } from '../../samples/sample_giving_history.ts'
import { ann } from '../../samples/sample_people.ts'
import { giving } from '../giving/index.ts'
import { findOwn, picked } from '../payment-methods/index.ts'
import { donationsOf, givingProfile, jointGiverOf, newestFirst, statementsOf } from './records.ts'

/**
 * A shallow copy under another type: the id stays, and attributes and relationships are the same
 * objects as the stored person's. The copy itself is not stored.
 */
const asDonor = (person: StoredRecord): StoredRecord => ({ ...person, type: 'Donor' })
/**
 * Turns a donor back into the type under which the person is stored, for lookups by owner.
 */
const asPerson = (donor: StoredRecord): StoredRecord => ({ ...donor, type: 'Person' })

const addressesOf = ({ store }: View, person: StoredRecord) =>
  store.owned('Email', 'person', person).map(({ attributes }) => attributes['address'])

/**
 * Profile attributes are spread after the names and would win over a name with the same key. The
 * joint giver's donations count too, and one without `tax_deductible` counts as nondeductible.
 */
function donorAttributes(donor: StoredRecord, view: View) {
  const person = asPerson(donor)
  return {
    ...picked(person.attributes, ['first_name', 'last_name']),
    ...givingProfile(view, person).attributes,
    email_addresses: addressesOf(view, person),
    any_nondeductible_donations: donationsOf(view, person).some(({ attributes }) => !attributes['tax_deductible']),
  }
}

function changePreferences(ask: Ask) {
  const profile = givingProfile(ask, ask.person)
  // What the request sends wins over what is kept, so a choice left out stays as it was. The
  // checks below then see the merged values, kept ones included.
  const { sends_receipts, giving_preferred_email_address: address } = { ...profile.attributes, ...ask.input.attributes }
  if (sends_receipts !== 'always' && sends_receipts !== 'never')
    throw new Refusal(422, 'is not known', 'sends_receipts')
  // Null or an empty address passes unchecked, which lets a person go back to having no preferred
  // address.
  if (address && !addressesOf(ask, ask.person).includes(address)) {
    throw new Refusal(422, 'is not one of your addresses', 'giving_preferred_email_address')
  }
  // Comes after both checks, so a refused request changes neither choice. Just these two
  // attributes are written, whatever else was sent.
  ask.store.change(profile, { attributes: { sends_receipts, giving_preferred_email_address: address } })
  return ask.show(asDonor(ask.person))
}

/**
 * Builds a handler for one record type. Without `by`, the order is that of `created_at`; gifts in
 * kind name `received_on`, the date their builder sets.
 */
const ownList = (type: string, by?: string) => (ask: Ask) =>
  ask.list(newestFirst(ask.store.owned(type, 'person', ask.person), by))

/** Only under the asker's own id. */
const oneGift = (find: (ask: Ask) => StoredRecord | undefined) => (ask: Ask) => {
  // With another person's id this is false and `find` isn't called, so the answer is the same 404
  // as for a gift that doesn't exist.
  const gift = ask.params['person'] === ask.person.id && find(ask)
  if (!gift) throw new Refusal(404, 'There is no such donation')
  return ask.show(gift)
}

export const myGiving = {
  types: {
    Donor: {
      shows: 'Person',
      called: 'Person',
      attributes: donorAttributes,
      relationships: {
        // The donor can be passed on as it is because the profile is found by id, which donor and
        // person share. Without a partner the result is undefined.
        joint_giver: (donor, view) => {
          const partner = jointGiverOf(view, donor)
          return partner && asDonor(partner)
        },
      },
    },
  },
  routes: (on) => {
    on.get('/giving/v2/me', (ask) => ask.show(asDonor(ask.person)))
    on.patch('/giving/v2/me', changePreferences)
    on.get('/giving/v2/me/profile_donations', (ask) => ask.list(donationsOf(ask, ask.person)))
    on.get('/giving/v2/me/in_kind_donations', ownList('InKindDonation', 'received_on'))
    on.get('/giving/v2/me/recurring_donations', ownList('RecurringDonation'))
    on.get('/giving/v2/me/pledges', ownList('Pledge'))
    on.get('/giving/v2/me/statements', (ask) => ask.list(statementsOf(ask, ask.person)))
    // Searches the same list as `profile_donations`, so a joint giver's gift is found too, under
    // the asker's own id.
    on.get(
      '/giving/v2/people/:person/profile_donations/:id',
      oneGift((ask) => donationsOf(ask, ask.person).find(({ id }) => id === ask.params['id'])),
    )
    on.get(
      '/giving/v2/people/:person/in_kind_donations/:id',
      oneGift((ask) => findOwn(ask, 'InKindDonation')),
    )
  },
  samples: addSampleHistory,
  after: [giving],
  scenarios: {
    'long-history': {
      about: 'Ann has 1,500 gifts, 101 recurring ones, 60 in kind, 60 pledges and 30 statements.',
      signedIn: [ann.atGrace],
      adds: addLongHistory,
    },
    'nothing-given': { about: 'Ruth is signed in to Grace Church, and has never given.', signedIn: [cast.ruth] },
  },
} satisfies Area
