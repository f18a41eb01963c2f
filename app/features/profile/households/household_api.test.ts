import { serviceForTests } from '@/core-services/testing/service_for_tests'
import { refreshHouseholdData } from './household_api'

serviceForTests('1002')

test('Ben has a member record of its own in each of his households', async () => {
  const { households, membersByHousehold, maxHouseholdSize } = await refreshHouseholdData(1002)
  const records = households.map(
    ({ id }) => membersByHousehold[id]?.find((person) => person.id === '1002')?.relationships?.household_member?.data,
  )
  expect(households).toHaveLength(2)
  expect(records).toMatchObject(households.map(({ id }) => ({ relationships: { household: { data: { id } } } })))
  expect(maxHouseholdSize).toBeGreaterThan(0)
})
