import type { StandIn } from 'stand-in/src/stand_in.ts'
import { mountTokens, signInForTests, startServiceForTests } from '@/core-services/testing/service_for_tests'
import { refreshHouseholdData } from './household_api'

let service: StandIn

beforeAll(async () => {
  service = await startServiceForTests()
  await mountTokens()
})
afterAll(() => service.close())

test('Ben has a member record of its own in each of his households', async () => {
  await signInForTests(service, '1002')
  const { households, membersByHousehold, maxHouseholdSize } = await refreshHouseholdData(1002)
  const records = households.map(
    ({ id }) => membersByHousehold[id]?.find((person) => person.id === '1002')?.relationships?.household_member?.data,
  )
  expect(households).toHaveLength(2)
  expect(records).toMatchObject(households.map(({ id }) => ({ relationships: { household: { data: { id } } } })))
  expect(maxHouseholdSize).toBeGreaterThan(0)
})
