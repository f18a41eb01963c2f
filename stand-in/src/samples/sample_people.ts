import { addHousehold, addPerson } from '../areas/people.ts'
import { refer } from '../frame/record_store.ts'
import type { World } from '../frame/world.ts'
import { grace, harbor, riverside } from './sample_churches.ts'

/** Ann, who belongs to all three churches: whom journeys sign in and whom a person trying the app should be. */
export const ann = {
  email: 'ann@example.com',
  phone: '5550100001',
  atGrace: '1001',
  atRiverside: '2001',
  atHarbor: '3001',
}

/** Sign-in contacts of Grace Church, by the number of profiles that carry them. */
export const contacts = {
  noMatch: 'stranger@example.com',
  oneMatch: ann.email,
  /** One of the three is under 13, and another one has no e-mail address. */
  threeMatches: '5550100003',
  onlyChildren: '5550100013',
}

const birthdateAt = (world: World, age: number): string => `${world.clock.now().getFullYear() - age - 1}-12-31`

export function addAnn(world: World): void {
  const person = {
    first_name: 'Ann',
    last_name: 'Smith',
    emails: [ann.email],
    phone_numbers: [ann.phone],
    birthdate: '1988-05-14',
  }
  const atGrace = addPerson(world, {
    ...person,
    id: ann.atGrace,
    church: grace,
    campus: '421',
    anniversary: '2014-06-21',
  })
  addPerson(world, { ...person, id: ann.atRiverside, church: riverside })
  addPerson(world, { ...person, id: ann.atHarbor, church: harbor, photo: false })

  const { store } = world
  store.add({
    type: 'Address',
    church: grace,
    attributes: {
      location: 'Home',
      street: '12 Main St\n#4',
      city: 'Chicago',
      state: 'IL',
      zip: '60614',
      country_code: 'US',
      country_name: 'United States',
      primary: true,
    },
    relationships: { person: refer(atGrace) },
  })
  const choice = (type: string, value: string) => refer(store.add({ type, church: grace, attributes: { value } }))
  store.change(atGrace, {
    relationships: { gender: choice('Gender', 'Female'), marital_status: choice('MaritalStatus', 'Married') },
  })
}

export function addNeighbours(world: World): void {
  const { store } = world
  const { threeMatches, onlyChildren } = contacts
  const smith = { church: grace, last_name: 'Smith', campus: '421' }
  addHousehold(world, [
    store.get('Person', ann.atGrace),
    addPerson(world, {
      ...smith,
      id: '1002',
      first_name: 'Ben',
      emails: ['ben@example.com'],
      phone_numbers: [threeMatches],
    }),
    addPerson(world, {
      ...smith,
      id: '1003',
      first_name: 'Cleo',
      child: true,
      birthdate: birthdateAt(world, 8),
      emails: ['cleo@example.com'],
      phone_numbers: [threeMatches],
    }),
    addPerson(world, {
      ...smith,
      id: '1004',
      first_name: 'Dan',
      birthdate: birthdateAt(world, 19),
      phone_numbers: [threeMatches],
      photo: false,
    }),
  ])
  const jones = { church: grace, last_name: 'Jones', child: true, phone_numbers: [onlyChildren] }
  addPerson(world, { ...jones, id: '1011', first_name: 'Eli', birthdate: birthdateAt(world, 10) })
  addPerson(world, { ...jones, id: '1012', first_name: 'Fay', birthdate: birthdateAt(world, 7) })

  const nan = addPerson(world, {
    id: '1005',
    church: grace,
    first_name: 'Ann',
    given_name: 'Annie',
    nickname: 'Nan',
    middle_name: 'Lee',
    last_name: 'Smith',
    emails: ['nan@example.com'],
  })
  const part = (type: string, value: string) => refer(store.add({ type, church: grace, attributes: { value } }))
  store.change(nan, {
    relationships: { name_prefix: part('NamePrefix', 'Dr.'), name_suffix: part('NameSuffix', 'Jr.') },
  })

  addPerson(world, {
    id: '1006',
    church: grace,
    first_name: 'Ruth',
    last_name: 'Okafor',
    emails: ['ruth@example.com'],
    organization_administrator: true,
  })
  addFamilies(world)
}

const lastNames =
  'Adams Baker Castillo Diaz Evans Fischer Garcia Hughes Ibrahim Johnson Kim Larsen Moreau Nguyen Ortiz Patel Quinn Rossi Schmidt Tanaka'.split(
    ' ',
  )
const parents =
  'Grace Marcus Elena Tom Priya Jonas Amara Luis Hannah Victor Mei Oscar Naomi Peter Rosa Samir Julia Henry Lena Caleb'.split(
    ' ',
  )
const children = 'Mia Noah Zoe Leo Ivy Max Ella Finn Nora Theo'.split(' ')

/** Enough people for lists of more than one page. */
function addFamilies(world: World): void {
  for (const [index, last_name] of lastNames.entries()) {
    const person = { church: grace, last_name, campus: index % 3 === 0 ? '422' : '421' }
    const adult = (offset: number) => {
      const first_name = parents[(index + offset) % parents.length] ?? ''
      const emails = [`${first_name}.${last_name}@example.com`.toLowerCase()]
      return addPerson(world, { ...person, first_name, emails, photo: (index + offset) % 6 !== 0 })
    }
    const first_name = children[index % children.length] ?? ''
    const child = addPerson(world, {
      ...person,
      first_name,
      child: true,
      birthdate: birthdateAt(world, 4 + (index % 9)),
    })
    addHousehold(world, [adult(0), adult(7), child])
  }
}
