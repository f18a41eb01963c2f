import { getCampusLabel, groupsUrl, initialFilters, withOnly } from './filter_rules'

const campus = { type: 'Campus', id: '12', attributes: { name: 'North' } }
const all = 'open_signup,request_to_join,closed'

test.each([
  [{}, false, { filter: 'enrollment,campus', campus_id: '12,0', enrollment: 'open_signup,request_to_join' }],
  [{}, true, { enrollment: all }],
  [
    { campus_id: '3,4', tag_id: '8', enrollment: 'closed', 'where[name]': 'a&b' },
    false,
    { filter: 'enrollment,tag,campus', campus_id: '3,4,0', tag_id: '8', enrollment: all, 'where[name]': 'a&b' },
  ],
])('opened with %j, closed groups visible %s', (link, closed_and_full_groups_visible, query) => {
  const filters = initialFilters(
    link,
    { type: 'GroupType', id: '1', attributes: { closed_and_full_groups_visible } },
    campus,
  )
  const { searchParams } = new URL(groupsUrl('youth', filters, true), 'https://api.example')
  expect(Object.fromEntries(searchParams)).toMatchObject(query)
})

test('the campus select names the choice', () => {
  const labels = [[], ['12'], ['99'], ['12', '98', '99']].map((ids) => getCampusLabel([campus], ids))
  expect(labels).toEqual(['All campuses', 'North', 'Select campus', '3 campuses'])
})

test('a single choice replaces that of its own list and no other', () => {
  const days = [{ id: 'mon' }, { id: 'tue' }]
  expect(withOnly(['mon', 'parents'], days, 'tue')).toEqual(['parents', 'tue'])
  expect(withOnly(['mon', 'parents'], days, undefined)).toEqual(['parents'])
})
