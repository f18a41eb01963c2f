import type { Resource } from '@/core-services/requests/json_api'
import { formatMemberResponseData } from './household_data'

const record = (type: string, id: string, relationships = {}): Resource => ({ type, id, attributes: {}, relationships })
const toMany = (type: string, ids: string[]) => ({ data: ids.map((id) => ({ type, id })) })
const toOne = (type: string, id: string) => ({ data: { type, id } })

const household = (id: string, people: string[], members: string[] = []) =>
  record('Household', id, { people: toMany('Person', people), household_members: toMany('HouseholdMember', members) })
const bensRecord = (id: string, householdId?: string) =>
  record('HouseholdMember', id, {
    person: toOne('Person', 'ben'),
    ...(householdId && { household: toOne('Household', householdId) }),
  })

test.each([
  ['the member record names its household', [], [bensRecord('m1', '1'), bensRecord('m2', '2')], ['m1', 'm2']],
  ['the household lists its member records', ['m2'], [bensRecord('m1'), bensRecord('m2')], ['m1', 'm2']],
  ['only the other household has a record', [], [bensRecord('m1', '1')], ['m1', undefined]],
])('a person in two households, where %s', (_, listed, records, expected) => {
  const { membersByHousehold } = formatMemberResponseData({
    data: [household('1', ['ben']), household('2', ['ben'], listed)],
    included: [record('Person', 'ben'), ...records],
  })
  const ids = Object.values(membersByHousehold).map(([ben]) => ben?.relationships?.household_member?.data.id)
  expect(ids).toEqual(expected)
})

test('members keep the order of the household, without those who are not included', () => {
  const data = formatMemberResponseData({
    data: [household('1', ['ben', 'gone', 'ann'])],
    included: [record('Person', 'ann'), record('Person', 'ben')],
  })
  expect(data.membersByHousehold['1']?.map(({ id }) => id)).toEqual(['ben', 'ann'])
  expect(data.maxHouseholdSize).toBe(0)
})
