// What a person shares, in the form that the sheet "My Directory Profile" edits.
import type { Resource } from '@/core-services/requests/json_api'
import { ofType, referencesOf } from '@/core-services/requests/json_api'
import { initials } from '@/core-services/session/person_names'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import { addressText } from './address_text'
import { dateText } from './date_text'
import { type ContactMode, type DirectoryField, type FieldType, indexRecords, type Person } from './directory_records'

export interface OptInFieldItem {
  fieldType: FieldType
  displayableType: 'Avatar' | 'Birthday' | 'Anniversary' | 'PhoneNumber' | 'Email' | 'Address'
  /** The id of a phone number, e-mail address or address; of the other items their field type. */
  itemId: string
  textMessage: string
  /** Whether it is shared. */
  value: boolean
}

export interface OptInPersonData {
  personId: string
  /** Whether the person is listed at all. */
  includePerson: boolean
  avatarUrl: string | null | undefined
  name: string
  initials: string
  child: boolean | null | undefined
  birthday: CalendarDate | null | undefined
  anniversary: CalendarDate | null | undefined
  status: string | null | undefined
  hasEmailAddress: boolean | undefined
  directory_privacy_mode_enabled: boolean | null | undefined
  directory_private_contact_mode: ContactMode | null | undefined
  firstName: string | null | undefined
  items: OptInFieldItem[]
}

/** By person id, which is also their order: keys that are whole numbers come in rising order. */
export type HouseholdPeopleData = Record<string, OptInPersonData>

type ItemKind = Pick<OptInFieldItem, 'fieldType' | 'displayableType'>

const dataOfKind = (shared: Resource[], { fieldType }: ItemKind) =>
  shared.filter(({ attributes }) => attributes['field_type'] === fieldType)

const getAttributeData = (shared: Resource[], kind: ItemKind, textMessage: string): OptInFieldItem => ({
  ...kind,
  itemId: kind.fieldType,
  textMessage,
  value: dataOfKind(shared, kind).length > 0,
})

function getRelationshipData(
  shared: Resource[],
  kind: ItemKind,
  records: Resource[],
  labelOf: (attributes: Resource['attributes']) => string,
): OptInFieldItem[] {
  const sharedIds = dataOfKind(shared, kind).flatMap((datum) => referencesOf(datum, 'displayable').map(({ id }) => id))
  return records.map(({ id, attributes }) => ({
    ...kind,
    itemId: id,
    textMessage: labelOf(attributes),
    value: sharedIds.includes(id),
  }))
}

const getAvatarData = (shared: Resource[]) =>
  getAttributeData(shared, { fieldType: 'avatar', displayableType: 'Avatar' }, 'Include profile photo')

const getDateData = (shared: Resource[], kind: ItemKind, day: CalendarDate | null | undefined) =>
  day ? [getAttributeData(shared, kind, `Include ${kind.fieldType} (${dateText(day)})`)] : []

const getBirthdayData = (shared: Resource[], { attributes }: Person) =>
  getDateData(shared, { fieldType: 'birthday', displayableType: 'Birthday' }, attributes.birthdate)

const getAnniversaryData = (shared: Resource[], { attributes }: Person) =>
  getDateData(shared, { fieldType: 'anniversary', displayableType: 'Anniversary' }, attributes.anniversary)

const getPhoneData = (shared: Resource[], phones: Resource[]) =>
  getRelationshipData(shared, { fieldType: 'phone_number', displayableType: 'PhoneNumber' }, phones, (at) => at.number)

const getEmailData = (shared: Resource[], emails: Resource[]) =>
  getRelationshipData(shared, { fieldType: 'email', displayableType: 'Email' }, emails, (at) => at.address)

const getAddressData = (shared: Resource[], addresses: Resource[]) =>
  getRelationshipData(shared, { fieldType: 'address', displayableType: 'Address' }, addresses, addressText)

export function makePersonData(person: Person, included: Resource[], fields: DirectoryField[]): OptInPersonData {
  const { attributes } = person
  const related = indexRecords(included)
  const shared = related(person, 'directory_field_data')
  const items = [
    getAvatarData(shared),
    ...getBirthdayData(shared, person),
    ...getAnniversaryData(shared, person),
    ...getPhoneData(shared, related(person, 'phone_numbers')),
    ...getEmailData(shared, related(person, 'emails')),
    ...getAddressData(shared, related(person, 'addresses')),
  ]
  return {
    personId: person.id,
    includePerson: shared.some((datum) => datum.attributes['field_type'] === 'person_name'),
    avatarUrl: attributes.avatar_url,
    name: attributes.name,
    initials: initials(person),
    child: attributes.child,
    birthday: attributes.birthdate,
    anniversary: attributes.anniversary,
    status: attributes.status,
    hasEmailAddress: attributes.has_email_address,
    directory_privacy_mode_enabled: attributes.directory_privacy_mode_enabled,
    directory_private_contact_mode: attributes.directory_private_contact_mode,
    firstName: attributes.first_name,
    items: items.filter(({ fieldType }) => fields.some((field) => field.attributes.field_type === fieldType)),
  }
}

/** Everybody among the included records but the person. */
export function makeHouseholdPeopleData(
  person: Person,
  included: Resource[],
  fields: DirectoryField[],
): HouseholdPeopleData {
  const others = ofType<Person>(included, 'Person').filter(({ id }) => id !== person.id)
  return Object.fromEntries(others.map((other) => [other.id, makePersonData(other, included, fields)]))
}
