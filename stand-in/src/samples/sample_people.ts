/*
 * Fills the churches with people. Ann comes first, with a profile in each church, then the
 * neighbours who share her household, name or contacts, and last enough families for long lists.
 * The order matters, because households take people who are already in the store: the Smiths need
 * Ann, and the Walkers need two of the Smiths. Phone numbers and e-mail addresses are shared on
 * purpose, so that one contact can match no profile, one or several.
 */
import { addHousehold } from '../areas/people/households.ts'
import { addPerson, birthdateAt, choiceOf } from '../areas/people/index.ts'
import { refer } from '../frame/record_store.ts'
import type { World } from '../frame/world.ts'
import { cast, householdIds } from './cast.ts'
import { addCrowd } from './crowd.ts'
import { grace, harbor, riverside } from './sample_churches.ts'

/** Ann, who belongs to all three churches: whom journeys sign in and whom a person trying the app should be. */
export const ann = {
  email: 'ann@example.com',
  /** Only Grace Church knows it. */
  secondEmail: 'ann@work.example',
  phone: '5550100001',
  atGrace: cast.ann,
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

/**
 * The three profiles share a name, birthdate, phone number and first e-mail address, but each is a
 * record of its own with its own id.
 */
export function addAnn(world: World): void {
  const person = {
    first_name: 'Ann',
    last_name: 'Smith',
    emails: [ann.email],
    phone_numbers: [ann.phone],
    birthdate: '1988-05-14',
  }
  // A list given here replaces the shared one and doesn't extend it, which is why Ann's first
  // address is repeated beside the second.
  const atGrace = addPerson(world, {
    ...person,
    id: ann.atGrace,
    church: grace,
    campus: '421',
    anniversary: '2014-06-21',
    emails: [ann.email, ann.secondEmail],
    addresses: [{ street: '12 Main St\n#4' }],
    gender: 'Female',
    membership: 'Member',
  })
  addPerson(world, { ...person, id: ann.atRiverside, church: riverside })
  addPerson(world, { ...person, id: ann.atHarbor, church: harbor, photo: false })

  // The marital status is a reference to one of Grace's choices, not text, so it is set on the
  // record once the person exists.
  atGrace.relationships['marital_status'] = refer(choiceOf(world, grace, 'MaritalStatus', 'Married'))
}

/**
 * Run this after addAnn, since the Smith household starts with her stored profile.
 */
export function addNeighbours(world: World): void {
  const { store } = world
  const { threeMatches, onlyChildren } = contacts
  const smith = { church: grace, last_name: 'Smith', campus: '421' }
  // Ben, Cleo and Dan carry the same phone number, and Ann has her own. Cleo is 8 and Dan has no
  // e-mail address, which gives the three matches listed in contacts. Giving this number to anyone
  // else at Grace would break that count.
  addHousehold(
    world,
    [
      store.get('Person', ann.atGrace),
      addPerson(world, {
        ...smith,
        id: cast.ben,
        first_name: 'Ben',
        gender: 'Male',
        membership: 'Member',
        addresses: [{ street: '12 Main St\n#4' }],
        emails: ['ben@example.com'],
        phone_numbers: [threeMatches],
      }),
      addPerson(world, {
        ...smith,
        id: cast.cleo,
        first_name: 'Cleo',
        gender: 'Female',
        grade: 3,
        child: true,
        birthdate: birthdateAt(world, 8),
        emails: ['cleo@example.com'],
        phone_numbers: [threeMatches],
      }),
      addPerson(world, {
        ...smith,
        id: cast.dan,
        first_name: 'Dan',
        gender: 'Male',
        birthdate: birthdateAt(world, 19),
        phone_numbers: [threeMatches],
        photo: false,
      }),
    ],
    { id: householdIds.smith },
  )
  // Eli, 10, and Fay, 7, share a number that no adult carries, so signing in with it finds
  // children only. They are put in no household here.
  const jones = { church: grace, last_name: 'Jones', child: true, phone_numbers: [onlyChildren] }
  addPerson(world, { ...jones, id: cast.eli, first_name: 'Eli', birthdate: birthdateAt(world, 10) })
  addPerson(world, { ...jones, id: cast.fay, first_name: 'Fay', birthdate: birthdateAt(world, 7) })

  // A second Ann Smith at Grace, with another e-mail address and no phone number given. Her given
  // name, nickname and first name all differ, and her birthdate is explicitly null.
  const nan = addPerson(world, {
    id: cast.nan,
    church: grace,
    first_name: 'Ann',
    given_name: 'Annie',
    nickname: 'Nan',
    middle_name: 'Lee',
    last_name: 'Smith',
    birthdate: null,
    emails: ['nan@example.com'],
  })
  // A prefix or suffix is a record of its own. This stores one and returns the reference that the
  // person's relationships need.
  const part = (type: string, value: string) => refer(store.add({ type, church: grace, attributes: { value } }))
  store.change(nan, {
    relationships: { name_prefix: part('NamePrefix', 'Dr.'), name_suffix: part('NameSuffix', 'Jr.') },
  })

  addPerson(world, {
    id: cast.ruth,
    church: grace,
    first_name: 'Ruth',
    last_name: 'Okafor',
    emails: ['ruth@example.com'],
    organization_administrator: true,
  })
  // The Walkers come after the Smith household because they take Ben and Dan from the store.
  addWalkers(world)
  addSingles(world)
  addFamilies(world)
  addCrowd(world, { church: grace, size: 6 })
}

function addWalkers(world: World): void {
  const walker = { church: grace, last_name: 'Walker' }
  // Ben and Dan are fetched, not added again, so each is one person in two households. Pia is
  // pending and Walt inactive, which puts both states into a household with active people.
  const members = [
    addPerson(world, {
      ...walker,
      id: cast.june,
      first_name: 'June',
      gender: 'Female',
      birthdate: '1961-09-03',
      organization_administrator: true,
      emails: ['june@example.com'],
      phone_numbers: ['5550100007'],
      addresses: [{ street: '48 Orchard Ln', city: 'Evanston', zip: '60201' }],
    }),
    world.store.get('Person', cast.ben),
    world.store.get('Person', cast.dan),
    addPerson(world, {
      ...walker,
      id: cast.pia,
      first_name: 'Pia',
      child: true,
      pending: true,
      birthdate: birthdateAt(world, 6),
    }),
    addPerson(world, { ...walker, id: cast.walt, first_name: 'Walt', status: 'inactive', birthdate: '1958-02-17' }),
  ]
  addHousehold(world, members, { id: householdIds.walker })
}

/**
 * The first value in a row is both the key in the cast and the start of the e-mail address, so
 * Émile has a plain one. Prince has an empty last name, and Owen is the one without a photo.
 */
function addSingles(world: World): void {
  const singles = [
    ['emile', 'Émile', 'Roux'],
    ['eva', 'Eva', 'Roth'],
    ['prince', 'Prince', ''],
    ['marta', 'Marta', 'Silva'],
    ['owen', 'Owen', 'Brandt'],
  ] as const
  for (const [name, first_name, last_name] of singles) {
    const emails = [`${name}@example.com`]
    addPerson(world, { id: cast[name], church: grace, first_name, last_name, emails, photo: name !== 'owen' })
  }
}

/**
 * The number of last names sets the number of families: twenty here, with three people each, makes
 * sixty.
 */
const lastNames =
  'Adams Baker Castillo Diaz Evans Fischer Garcia Hughes Ibrahim Johnson Kim Larsen Moreau Nguyen Ortiz Patel Quinn Rossi Schmidt Tanaka'.split(
    ' ',
  )
/**
 * There are as many first names as families, so each is used twice, once for each adult. The last
 * name in the e-mail address keeps the two apart.
 */
const parents =
  'Grace Marcus Elena Tom Priya Jonas Amara Luis Hannah Victor Mei Oscar Naomi Peter Rosa Samir Julia Henry Lena Caleb'.split(
    ' ',
  )
/**
 * Ten names for twenty families, so each child's name comes up twice under different last names.
 */
const children = 'Mia Noah Zoe Leo Ivy Max Ella Finn Nora Theo'.split(' ')

/** Enough people for lists of more than one page. */
function addFamilies(world: World): void {
  for (const [index, last_name] of lastNames.entries()) {
    // Every third family, starting with the first, goes to Evanston and the others to Lincoln
    // Park.
    const person = { church: grace, last_name, campus: index % 3 === 0 ? '422' : '421' }
    const adult = (offset: number) => {
      // The remainder wraps round the end of the list: family 15 with offset 7 takes name 2,
      // Elena. The empty string only satisfies the type, since the index is always within the
      // list.
      const first_name = parents[(index + offset) % parents.length] ?? ''
      const emails = [`${first_name}.${last_name}@example.com`.toLowerCase()]
      // Adults whose sum of index and offset divides by six have no photo: the first adult of
      // family 0, and the second of family 5, where 5 + 7 is 12.
      return addPerson(world, { ...person, first_name, emails, photo: (index + offset) % 6 !== 0 })
    }
    const first_name = children[index % children.length] ?? ''
    // Ages run from 4 to 12 and start again: family 8 has a child of 12, family 9 one of 4. No
    // child here reaches 13.
    const child = addPerson(world, {
      ...person,
      first_name,
      child: true,
      birthdate: birthdateAt(world, 4 + (index % 9)),
    })
    // Offsets 0 and 7 give the two adults different names. For Adams they are Grace and Luis.
    addHousehold(world, [adult(0), adult(7), child])
  }
}
