import { decorateTeamResponseItems, toggleTeams } from './service_types'

const team = (teamId: number, name: string, serviceTypes: Record<number, string>) => ({
  name,
  teamName: name,
  serviceTypeNames: Object.values(serviceTypes),
  value: { teamId, serviceTypeIds: Object.keys(serviceTypes).map(Number) },
})
const worship = team(1, 'Worship', { 31: 'Morning', 32: 'Evening' })

test.each([
  ['', ['Morning: 1,2', 'Evening: 1']],
  ['KID', ['Morning: 2']],
  ['evening', ['Morning: 1', 'Evening: 1']],
  ['kids ', []],
])('the search "%s" finds %j', (query, found) => {
  const serviceTypes = decorateTeamResponseItems([worship, team(2, 'Kids', { 31: 'Morning' }), worship], query)
  expect(serviceTypes.map(({ name, teams }) => `${name}: ${teams.map(({ id }) => id)}`)).toEqual(found)
})

test('"Select all" adds what is missing, and "Deselect all" leaves the other teams', () => {
  expect(toggleTeams([9, 2], [1, 2])).toEqual([9, 2, 1])
  expect(toggleTeams([9, 2, 1], [1, 2])).toEqual([9])
})
