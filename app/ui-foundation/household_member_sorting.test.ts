import {
  sortCheckinsHouseholdMembers,
  sortDirectoryHouseholdEditingMembers,
  sortDirectoryProfileHouseholdMembers,
  sortProfileHouseholdMembers,
} from './household_member_sorting'

const people = [
  { id: '1', name: 'adam' },
  { id: '2', name: 'Kim', child: true },
  { id: '3', name: 'Zoe', birthday: '1980-05-01' },
  { id: '4', name: 'Yves', birthday: '' },
  { id: '5', name: 'Tom', child: true, birthday: '2015-01-01' },
  { id: '6', name: 'Eve', birthday: '1975-02-03' },
  { id: '7', name: 'Walt', status: 'inactive' },
].map((person) => ({ status: 'active', ...person }))
const members = people.map(({ id, ...attributes }) => ({ id, attributes }))
const names = (list: Array<{ attributes: { name: string } }>) => list.map(({ attributes }) => attributes.name).join(' ')

test.each([
  ['nobody', undefined, undefined, 'Eve Zoe Yves adam'],
  ['the person, then the primary contact', 1, '3', 'adam Zoe Eve Yves'],
  ['one who is both', '4', '4', 'Yves Eve Zoe adam'],
  ['neither a child nor an inactive member', '2', '7', 'Eve Zoe Yves adam'],
])('at the top of the adults: %s', (_, currentId, primaryId, expected) => {
  const { adults, children } = sortDirectoryProfileHouseholdMembers({ currentId, primaryId, members })
  expect([names(adults), names(children)]).toEqual([expected, 'Tom Kim'])
})

test('the profile has one list', () => {
  expect(names(sortProfileHouseholdMembers({ currentId: '3', members }))).toBe('Zoe Eve Yves adam Tom Kim')
  expect(sortProfileHouseholdMembers({})).toEqual([])
})

test('flat records are wrapped', () => {
  const flat = people.map(({ id, ...facts }) => ({ personId: Number(id), ...facts }))
  const { adults } = sortDirectoryHouseholdEditingMembers({ members: flat })
  expect(adults[0]).toEqual({ ...flat[5], id: 6, attributes: flat[5] })
})

test('members of check-ins are merged with their people', () => {
  const sorted = sortCheckinsHouseholdMembers({
    members: people.map(({ id, birthday, ...facts }) => ({
      id: `member-${id}`,
      attributes: { pending: false },
      person: { id, attributes: { ...facts, birthdate: birthday } },
    })),
  })
  expect(names(sorted)).toBe('Eve Zoe Yves adam Tom Kim')
  expect(sorted[0]?.person).toMatchObject({ id: '6', attributes: { pending: false, birthday: '1975-02-03' } })
})
