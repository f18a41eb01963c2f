import type { AnyAttributes, Document, Resource } from '../requests/json_api'

export interface PersonAttributes extends AnyAttributes {
  first_name?: string | null
  last_name?: string | null
  given_name?: string | null
  nickname?: string | null
  middle_name?: string | null
  child?: boolean | null
  /** A calendar date, such as "1988-05-14". */
  birthdate?: string | null
}

/** A person with what belongs to the profile. Only a person document has these parts. */
export interface PersonRecord extends Resource<PersonAttributes> {
  emails?: Resource[]
  phoneNumbers?: Resource[]
  addresses?: Resource[]
  namePrefix?: Resource[]
  nameSuffix?: Resource[]
  schoolOption?: Resource | undefined
  campus?: Resource | undefined
  maritalStatus?: Resource | undefined
  gender?: Resource | undefined
}

export function makePersonData({ data, included = [] }: Document): PersonRecord {
  const all = (type: string) => included.filter((record) => record.type === type)
  const first = (type: string) => included.find((record) => record.type === type)
  return {
    ...data,
    emails: all('Email'),
    phoneNumbers: all('PhoneNumber'),
    addresses: all('Address'),
    namePrefix: all('NamePrefix'),
    nameSuffix: all('NameSuffix'),
    schoolOption: first('SchoolOption'),
    campus: first('Campus'),
    maritalStatus: first('MaritalStatus'),
    gender: first('Gender'),
  }
}
