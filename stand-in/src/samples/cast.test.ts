import '../localhost_names.ts'
import type { Resource } from '../frame/presentation.ts'
import { type StandIn, startStandIn } from '../stand_in.ts'
import { cast, groupIds, householdIds } from './cast.ts'
import { grace } from './sample_churches.ts'

let service: StandIn

beforeAll(async () => {
  service = await startStandIn({ quiet: true })
})
afterAll(() => service.close())

/** Without a person, as a guest. */
async function read(path: string, person?: string) {
  const { access_token } = service.control.signIn(person ? { person } : { guestOf: grace }).token
  const headers = { authorization: `Bearer ${access_token}` }
  const answer = await fetch(`http://api.kirkway.localhost:${service.port}${path}`, { headers })
  // An answer without data, such as a refusal, counts as no records, so the tests can compare a
  // count in that case too.
  const { data = [], included = [] } = (await answer.json()) as { data?: Resource | Resource[]; included?: Resource[] }
  // A single record and a list both come out as a list.
  return { status: answer.status, records: [data].flat(), included }
}

test('households come with all their people, and with a member record in each for one who belongs to two', async () => {
  const path = `/people/v2/people/${cast.ben}/households?include=member,non_pending_and_not_deceased_people,active,household_members`
  const { records, included } = await read(path, cast.ben)
  expect(records.map(({ id }) => id)).toEqual([householdIds.smith, householdIds.walker])
  const people = included.filter(({ type }) => type === 'Person').map(({ attributes }) => attributes['first_name'])
  expect(people).toEqual(['Ann', 'Ben', 'Cleo', 'Dan', 'June', 'Pia', 'Walt'])
  // Seven people but nine memberships, since Ben and Dan are in both households.
  expect(included.filter(({ type }) => type === 'HouseholdMember')).toHaveLength(9)
  // The same path is answered to Ann as though it didn't exist, although she shares a household
  // with Ben.
  expect((await read(path, cast.ann)).status).toBe(404)
})

// Each row gives the path, the person, the status and the number of records. The confidential
// group shows its leader one membership more than it shows a member. A guest's own groups are an
// empty list with status 200, not a refusal, while a group that Ann isn't in gives her 404 on the
// member's path.
test.each([
  ['Ann, in her group by its slug', '/me/groups/alpha/memberships?per_page=100', cast.ann, 200, 30],
  ['a member of a confidential group', `/me/groups/${groupIds.recovery}/memberships`, cast.ann, 200, 2],
  ['its leader', `/me/groups/${groupIds.recovery}/memberships`, cast.ruth, 200, 3],
  ['Ann, in a group of others', '/me/groups/choir', cast.ann, 404, 0],
  ['a guest, in a public group', '/groups/choir', undefined, 200, 1],
  ['a guest, among their groups', '/me/groups', undefined, 200, 0],
])('what is seen by %s', async (_who, path, person, status, count) => {
  const answer = await read(`/groups/v2${path}`, person)
  expect([answer.status, answer.records.length]).toEqual([status, count])
})
