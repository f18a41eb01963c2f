// The church's directory of people.
import { nothing, Refusal } from '../../frame/answers.ts'
import type { Area, Handler } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import type { StoredRecord } from '../../frame/record_store.ts'
import { cast } from '../../samples/cast.ts'
import { fullName } from '../people/index.ts'
import { publishing } from '../published-pages/index.ts'
import { changeHouseholdPhoto, changeListings, livesIn, mayEdit } from './opt_in.ts'
import { addDirectorySamples, addLargeDirectory } from './samples.ts'
import { fieldTypes, hasAccess, isListed } from './sharing.ts'
import { directoryTypes, listedIn } from './types.ts'

const withAccess =
  (handler: Handler): Handler =>
  (ask) => {
    if (!hasAccess(ask.person)) throw new Refusal(403, 'You have no access to the directory')
    return handler(ask)
  }

const isShown = (person: StoredRecord): boolean => isListed(person) && person.attributes['status'] === 'active'

const hasListedPeople = (ask: Ask, household: StoredRecord): boolean => listedIn('people')(household, ask).length > 0

function shownPerson(ask: Ask): StoredRecord {
  const person = ask.find('DirectoryPerson')
  if (!isShown(person)) throw new Refusal(404, `There is no DirectoryPerson ${person.id}`)
  return person
}

const listPeople = (ask: Ask) => ask.list(ask.all('DirectoryPerson').filter(isShown))

const listHouseholds = (ask: Ask) =>
  ask.list(ask.all('DirectoryListing').filter((household) => hasListedPeople(ask, household)))

const listFields = (ask: Ask) =>
  ask.list(fieldTypes.map((id) => ({ type: 'DirectoryField', id, attributes: { field_type: id }, relationships: {} })))

function showPerson(ask: Ask) {
  const person = shownPerson(ask)
  return ask.show(person, { meta: { can_edit: mayEdit(ask, person) } })
}

function showHousehold(ask: Ask) {
  const household = ask.find('DirectoryHousehold')
  if (!hasListedPeople(ask, household)) throw new Refusal(404, `There is no DirectoryHousehold ${household.id}`)
  return ask.show(household, { meta: { can_edit: livesIn(ask, household) } })
}

function deliverEmail(ask: Ask) {
  const person = shownPerson(ask)
  const message = String(ask.input.attributes['message_body'] ?? '')
  if (!message.trim()) throw new Refusal(422, "can't be blank", 'message_body')
  const email = ask.store.owned('Email', 'person', person).find(({ attributes }) => attributes['primary'])
  if (!email || person.attributes['directory_private_contact_mode'] !== 'enabled') {
    throw new Refusal(403, 'This person takes no mail through the directory')
  }
  ask.world.mailbox.send(String(email.attributes['address']), `${fullName(ask.person.attributes)} writes: ${message}`)
  return nothing()
}

export const directory: Area = {
  types: directoryTypes,
  routes: (on) => {
    const members = { token: 'person' } as const
    on.get('/people/v2/directory_people', withAccess(listPeople), members)
    on.get('/people/v2/directory_people/:id', withAccess(showPerson), members)
    on.post('/people/v2/directory_people/:id/deliver_email', withAccess(deliverEmail), members)
    on.get('/people/v2/directory_listings', withAccess(listHouseholds), members)
    on.get('/people/v2/directory_households/:id', withAccess(showHousehold), members)
    on.get('/people/v2/directory_fields', withAccess(listFields), members)
    on.patch('/people/v2/me', changeListings, members)
    on.patch('/people/v2/me/households/:id', changeHouseholdPhoto, members)
  },
  samples: addDirectorySamples,
  after: [publishing],
  scenarios: {
    'large-directory': {
      about: 'Ann is signed in to a church of 5,000 people in 1,700 households.',
      signedIn: [cast.ann],
      adds: addLargeDirectory,
    },
  },
}
