import { phoneDay } from 'datetime-fmt/phone_day'
import type { PersonRecord } from './person_record'

/** The age from which people may log in by themselves. */
const LOGIN_AGE = 13

/** "Dr. Ann (Annie) “Nan” Lee Smith Jr.", as far as the parts are known. */
export function fullNameForPerson({ attributes, namePrefix, nameSuffix }: PersonRecord): string {
  const { first_name, given_name, nickname, middle_name, last_name } = attributes
  const prefix = namePrefix?.[0]?.attributes['value']
  const suffix = nameSuffix?.[0]?.attributes['value']
  return [
    prefix && `${prefix} `,
    first_name && `${first_name} `,
    given_name && `(${given_name}) `,
    nickname && `“${nickname}” `,
    middle_name && `${middle_name} `,
    last_name,
    suffix && ` ${suffix}`,
  ]
    .filter(Boolean)
    .join('')
}

/** Small letters tell a child. */
export function initials({ attributes }: PersonRecord): string {
  const { first_name, last_name, child } = attributes
  if (!first_name || !last_name) return ''
  const [first = '', last = ''] = [[...first_name][0], [...last_name][0]]
  return child ? (first + last).toLowerCase() : (first + last).toUpperCase()
}

/** Whole years. A birthday begins at midnight where the phone is. */
export function getAge({ attributes }: PersonRecord): number {
  const [year = 0, month = 0, day = 0] = (attributes.birthdate ?? '').slice(0, 10).split('-').map(Number)
  const [thisYear = 0, thisMonth = 0, today = 0] = phoneDay().split('-').map(Number)
  const isAhead = month > thisMonth || (month === thisMonth && day > today)
  return thisYear - year - (isAhead ? 1 : 0)
}

export const ofLoginAge = (person: PersonRecord): boolean => !person.attributes.birthdate || getAge(person) >= LOGIN_AGE
