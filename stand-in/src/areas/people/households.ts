// People who live together.
import type { Area } from '../../frame/area.ts'
import { type Attributes, refer, type StoredRecord } from '../../frame/record_store.ts'
import { ownedBy, type View } from '../../frame/record_types.ts'
import type { World } from '../../frame/world.ts'
import { cast } from '../../samples/cast.ts'
import { addressedPerson, householdsOf } from './index.ts'

export const maxHouseholdSize = 20

/** The first of the people speaks for them. */
export function addHousehold(
  world: World,
  people: StoredRecord[],
  given: Attributes & { id?: string } = {},
): StoredRecord {
  // The order of `people` matters: the first gives the church, the primary contact and the name.
  // With the last name "Lee" first, it is "Lee Household".
  const [first] = people
  if (!first) throw new Error('A household has people.')
  // The id is taken out so that it does not become an attribute. The other given attributes are
  // spread after the defaults and replace them, the name included.
  const { id, ...attributes } = given
  const household = world.store.add({
    type: 'Household',
    id,
    church: first.church,
    attributes: { name: `${first.attributes['last_name']} Household`, avatar_url: null, ...attributes },
    relationships: { primary_contact: refer(first), people: [] },
  })
  // The household starts with no people because this call adds each to the list and makes the
  // member record. Naming them above as well would list them twice.
  for (const person of people) addHouseholdMember(world, household, person)
  return household
}

/** A household names its people, and has a member record for each: the two change together. */
export function addHouseholdMember({ store }: World, household: StoredRecord, person: StoredRecord): StoredRecord {
  // The whole list is written, the former people and the new one, so that nobody drops out.
  // `householdsOf` reads this list, while `household_members` reads the member records.
  store.change(household, { relationships: { people: [...store.related(household, 'people'), person].map(refer) } })
  return store.add({
    type: 'HouseholdMember',
    church: household.church,
    relationships: { household: refer(household), person: refer(person) },
  })
}

/**
 * Takes the test first and the household later, when an answer is made, so the people are sorted
 * out by their attributes of that moment.
 */
const peopleWho =
  (fit: (attributes: Attributes) => boolean) =>
  (household: StoredRecord, { store }: View) =>
    store.related(household, 'people').filter(({ attributes }) => fit(attributes))

export const households: Area = {
  types: {
    Household: {
      relationships: {
        member: peopleWho(() => true),
        active: peopleWho(({ status }) => status === 'active'),
        non_pending_and_not_deceased_people: peopleWho(({ pending }) => !pending),
        household_members: ownedBy('household', 'HouseholdMember'),
      },
    },
    HouseholdMember: {
      // Read from the person at each answer, so there is no copy to keep in step. Without a person
      // or a `child` attribute it is false.
      attributes: (member, { store }) => ({ child: store.related(member, 'person')[0]?.attributes['child'] ?? false }),
    },
  },
  routes: (on) => {
    // `addressedPerson` refuses the id of anybody but the asker with a 404, even that of somebody
    // in the same household.
    on.get('/people/v2/people/:person/households', (ask) =>
      ask.list(householdsOf(addressedPerson(ask), ask), { max_household_size: maxHouseholdSize }),
    )
  },
  scenarios: {
    'two-households': { about: 'Ben, who belongs to two households, is signed in.', signedIn: [cast.ben] },
    'no-household': { about: 'Nan, who has no household and no birthdate, is signed in.', signedIn: [cast.nan] },
  },
}
