// What people change about themselves and their households, beyond the person's own record.
import { jsonApi, nothing } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import type { World } from '../../frame/world.ts'
import { cast, householdIds } from '../../samples/cast.ts'
import { grace } from '../../samples/sample_churches.ts'
import { addHouseholdMember, maxHouseholdSize } from '../people/households.ts'
import { addPerson, birthdateAt } from '../people/index.ts'
import { suggestionRoutes } from './address_suggestions.ts'
import { addCountries, countryRoutes, countryType } from './countries.ts'
import { addCustomField, customFieldRoutes, fieldDataType, sampleFields } from './custom_fields.ts'
import { householdRoutes } from './household_changes.ts'
import { addOptions, addSchool, optionRoutes } from './options.ts'

function addLargeHousehold(world: World): void {
  const { store } = world
  const household = store.get('Household', householdIds.smith)
  for (let count = store.related(household, 'people').length + 1; count <= maxHouseholdSize; count++) {
    const child = { church: grace, first_name: `Kid ${count}`, last_name: 'Smith', child: true }
    addHouseholdMember(world, household, addPerson(world, { ...child, birthdate: birthdateAt(world, count % 12) }))
  }
  for (let count = 1; count <= 48; count++) {
    if (count % 16 === 1) addCustomField(world, { name: `Questions from ${count}`, kind: 'header' })
    addCustomField(world, { name: `Question ${count}` })
  }
  for (let count = 4; count <= 300; count++) addSchool(world, `School No. ${count}`)
}

function showPublishingPerson(ask: Ask) {
  const { id, attributes } = ask.find('Person')
  const publishing_administrator = attributes['publishing_administrator'] === true
  return jsonApi({ data: { type: 'Person', id, attributes: { publishing_administrator } } })
}

export const profile: Area = {
  types: { AddressCountry: countryType, FieldData: fieldDataType },
  routes: (on) => {
    for (const routes of [optionRoutes, countryRoutes, suggestionRoutes, householdRoutes, customFieldRoutes]) routes(on)
    on.get('/publishing/v2/people/:id', showPublishingPerson, { token: 'person' })
    on.post('/global/v2/destroy_sessions', (ask) => {
      ask.world.tokens.end('revoked', { person: ask.person.id })
      return nothing()
    })
  },
  samples: (world) => {
    addOptions(world)
    addCountries(world)
    for (const field of sampleFields) addCustomField(world, field)
    world.store.change({ type: 'Person', id: cast.ann }, { attributes: { publishing_administrator: true } })
  },
  scenarios: {
    'large-household': {
      about: 'Ann is signed in. Her household has 20 members, her church 60 custom fields and 300 schools.',
      signedIn: [cast.ann],
      adds: addLargeHousehold,
    },
  },
}
