import { getAge } from '@/core-services/session/person_names'
import type { PersonRecord } from '@/core-services/session/person_record'
import { pluralize } from '@/ui-foundation/pluralize'
import { formattedDateWithOptionalYear, hasNoYear } from '../data/stored_dates'

export function birthdateQuestion(person: PersonRecord, isOwnProfile: boolean): string {
  const name = person.attributes.first_name ?? ''
  const birthdate = person.attributes.birthdate ?? ''
  const whose = isOwnProfile ? 'Your' : `${name}'${name.endsWith('s') ? '' : 's'}`
  const age = ` and ${isOwnProfile ? 'you' : 'they'} are ${pluralize(getAge(person), 'year')} old`
  const day = formattedDateWithOptionalYear(birthdate)
  return `${whose} birthdate is ${day}${hasNoYear(birthdate) ? '' : age}. Is that correct?`
}
