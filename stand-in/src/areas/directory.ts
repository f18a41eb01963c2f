// The church's directory of people.
import type { Area } from '../frame/area.ts'
import type { RecordStore, Related, StoredRecord } from '../frame/record_store.ts'
import { fullName } from './people.ts'

const isListed = ({ attributes }: StoredRecord): boolean =>
  attributes['directory_listed'] !== false && attributes['status'] === 'active'

const listedAmong = (store: RecordStore, related: Related | undefined): StoredRecord[] =>
  [related ?? []]
    .flat()
    .flatMap(({ id }) => store.find('Person', id) ?? [])
    .filter(isListed)
    .map((person) => ({ ...person, type: 'DirectoryPerson' }))

export const directory: Area = {
  types: {
    DirectoryPerson: {
      shows: 'Person',
      self: '/people/v2/directory_people/:id',
      attributes: ({ attributes }) => ({
        first_name: attributes['first_name'],
        last_name: attributes['last_name'],
        name: fullName(attributes),
        avatar_url: attributes['avatar_url'],
        child: attributes['child'],
        status: attributes['status'],
        birthday: attributes['birthdate'] && String(attributes['birthdate']).slice(5),
      }),
      relationships: {
        directory_households: (person, { store }) =>
          store.owned('Household', 'people', person).map((household) => ({ ...household, type: 'DirectoryHousehold' })),
      },
    },
    DirectoryHousehold: {
      shows: 'Household',
      self: '/people/v2/directory_households/:id',
      attributes: ({ attributes }) => ({ name: attributes['name'], avatar_url: attributes['avatar_url'] }),
      relationships: {
        primary_contact: ({ relationships }, { store }) => listedAmong(store, relationships['primary_contact'])[0],
        directory_people: ({ relationships }, { store }) => listedAmong(store, relationships['people']),
      },
    },
  },
  routes: (on) => {
    on.get('/people/v2/directory_people', (ask) => ask.list(ask.all('DirectoryPerson').filter(isListed)), {
      token: 'person',
    })
    on.get('/people/v2/directory_people/:id', (ask) => ask.show(ask.find('DirectoryPerson')), { token: 'person' })
    on.get('/people/v2/directory_households/:id', (ask) => ask.show(ask.find('DirectoryHousehold')), {
      token: 'person',
    })
  },
}
