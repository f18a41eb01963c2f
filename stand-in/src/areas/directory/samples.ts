import type { World } from '../../frame/world.ts'
import { cast, householdIds } from '../../samples/cast.ts'
import { addCrowd } from '../../samples/crowd.ts'
import { grace, riverside } from '../../samples/sample_churches.ts'
import { addHousehold } from '../people/households.ts'
import { contactTypes, fieldTypes, type Shared, share } from './sharing.ts'

/** Lists the person with these fields; of phone numbers, e-mail addresses and addresses with all that they have. */
function shareFields({ store }: World, personId: string, fields: string[]): void {
  const person = store.get('Person', personId)
  const shared = [...new Set(['person_name', ...fields])].flatMap((field_type): Shared[] => {
    const type = contactTypes[field_type]
    if (!type) return [{ field_type }]
    return store.owned(type, 'person', person).map((displayable) => ({ field_type, displayable }))
  })
  share(store, person, shared)
}

function addHouseholdPhotos({ store }: World): void {
  for (const [index, { id, attributes }] of store.all('Household', grace).entries()) {
    if (index % 5 !== 1) attributes['avatar_url'] ??= `/uploads/scenes/household-${id}.jpg`
  }
}

export function addDirectorySamples(world: World): void {
  const { store } = world
  const change = (type: string, id: string, attributes: Record<string, unknown>) =>
    store.change({ type, id }, { attributes })

  shareFields(world, cast.ann, fieldTypes)
  shareFields(world, cast.ben, ['avatar', 'phone_number'])
  shareFields(world, cast.dan, ['phone_number'])
  shareFields(world, cast.june, ['avatar', 'phone_number', 'email', 'address'])
  change('Person', cast.ben, { directory_private_contact_mode: 'enabled' })
  change('Person', cast.june, { directory_privacy_mode_enabled: true, directory_private_contact_mode: 'enabled' })
  change('Household', householdIds.walker, { public_listing_path: null })
  addHouseholdPhotos(world)

  const abilities = store.get('AppSettings', riverside).attributes['abilities'] as { people: object }
  Object.assign(abilities.people, { directory_privacy_mode_enabled: true })
}

/** Fills Grace Church up to 5,000 people in 1,700 households. */
export function addLargeDirectory(world: World): void {
  const { store } = world
  const crowd = addCrowd(world, { church: grace, size: 5000 - store.all('Person', grace).length })
  const missing = 1700 - store.all('Household', grace).length
  const startOf = (household: number) => Math.floor((household * crowd.length) / missing)
  for (let household = 0; household < missing; household++) {
    addHousehold(world, crowd.slice(startOf(household), startOf(household + 1)))
  }
  addHouseholdPhotos(world)
}
