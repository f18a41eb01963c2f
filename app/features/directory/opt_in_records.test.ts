import type { Resource } from '@/core-services/requests/json_api'
import { addressText } from './address_text'
import type { DirectoryField, FieldType, Person } from './directory_records'
import { makePatchPayload } from './opt_in_payloads'
import { makeHouseholdPeopleData, makePersonData } from './opt_in_records'
import { isOrgPrivacyEnabled } from './org_privacy'

jest.mock('./org_privacy', () => ({ isOrgPrivacyEnabled: jest.fn() }))

const fieldsOf = (...types: FieldType[]): DirectoryField[] =>
  types.map((id) => ({ type: 'DirectoryField', id, attributes: { field_type: id } }))
const allFields = fieldsOf('avatar', 'birthday', 'anniversary', 'phone_number', 'email', 'address')

const some = (type: string, ...ids: string[]) => ({ data: ids.map((id) => ({ type, id })) })
const included: Resource[] = [
  { type: 'Datum', id: '1', attributes: { field_type: 'person_name' } },
  { type: 'Datum', id: '2', attributes: { field_type: 'birthday' } },
  {
    type: 'Datum',
    id: '3',
    attributes: { field_type: 'email' },
    relationships: { displayable: { data: { type: 'Email', id: '7' } } },
  },
  // The same id as the shared e-mail address.
  { type: 'PhoneNumber', id: '7', attributes: { number: '555-0100' } },
  { type: 'Email', id: '7', attributes: { address: 'ann@example.com' } },
  { type: 'Email', id: '8', attributes: { address: 'ann@work.example' } },
]
const ann: Person = {
  type: 'Person',
  id: '10',
  attributes: { name: 'Ann Lee', birthdate: '1988-05-14', directory_private_contact_mode: 'enabled' },
  relationships: {
    directory_field_data: some('Datum', '1', '2', '3', 'lost'),
    phone_numbers: some('PhoneNumber', '7', 'lost'),
    emails: some('Email', '8', '7'),
  },
}

test('the items are what the person has and the church lists, ticked where they are shared', () => {
  const itemsFor = (fields: DirectoryField[]) =>
    makePersonData(ann, included, fields).items.map(({ textMessage, value }) => [textMessage, value])
  expect(itemsFor(allFields)).toEqual([
    ['Include profile photo', false],
    ['Include birthday (May 14)', true],
    ['555-0100', false],
    ['ann@work.example', false],
    ['ann@example.com', true],
  ])
  expect(itemsFor(fieldsOf('phone_number'))).toEqual([['555-0100', false]])
})

test('an untouched save sends what was shared; who is not listed gets no preferences', () => {
  const others = ['100', '9'].map((id) => ({ type: 'Person', id, attributes: {} }))
  const household = makeHouseholdPeopleData(ann, [...included, ann, ...others], allFields)
  const { attributes } = makePatchPayload([makePersonData(ann, included, allFields), ...Object.values(household)]).data
  expect(attributes.bulk_directory_field_data_attributes).toEqual([
    {
      person_id: '10',
      directory_field_data: [
        { field_type: 'person_name' },
        { field_type: 'birthday' },
        { field_type: 'email', displayable_type: 'Email', displayable_id: '7' },
      ],
    },
    { person_id: '9', directory_field_data: [] },
    { person_id: '100', directory_field_data: [] },
  ])
  expect(attributes.bulk_directory_privacy_preferences.map(({ person_id }) => person_id)).toEqual(['10'])
})

test.each([
  [false, false, null],
  [true, false, 'enabled'],
  [false, true, 'enabled'],
])('with privacy of the church %s and of the person %s the contact mode is sent as %s', (church, own, sent) => {
  jest.mocked(isOrgPrivacyEnabled).mockReturnValue(church)
  const person = { ...makePersonData(ann, included, allFields), directory_privacy_mode_enabled: own }
  const [entry] = makePatchPayload([person]).data.attributes.bulk_directory_privacy_preferences
  expect(entry?.directory_privacy_preferences).toEqual({
    directory_privacy_mode_enabled: own,
    directory_private_contact_mode: sent,
  })
})

test.each([
  [{ street: '12 Main St\n#4', city: 'Chicago', state: 'IL', zip: '60614' }, '12 Main St #4 \nChicago, IL 60614\nUSA'],
  [{ street: '12 Main St' }, '12 Main St '],
  [{ city: 'Chicago', state: 'IL' }, 'Chicago, IL\nUSA'],
  [{ street: null, zip: '60614' }, '60614\nUSA'],
])('the address %j reads %j', (address, text) => {
  expect(addressText({ ...address, country_name: 'USA' })).toBe(text)
})
