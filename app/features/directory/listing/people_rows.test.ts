import { rowsOfPage } from './people_rows'

const person = (id: string, attributes = {}, household = '1') => ({
  type: 'DirectoryPerson',
  id,
  attributes: { name: id, first_name: id, status: 'active', ...attributes },
  relationships: { directory_households: { data: [{ type: 'DirectoryHousehold', id: household }] } },
})

test('a household reads: primary contact, adults by name, children by age, children without a birthday', () => {
  const zoe = person('Zoe')
  const others = [
    person('Abe', { child: true }),
    person('Bea', { child: true, birthday: '2020-01-01' }),
    person('Cy', { child: true, birthday: '2015-12-31' }),
    person('Max', { birthday: '1950-01-01' }),
    person('Dot'),
    person('Walt', { status: 'inactive' }),
  ]
  const relationships = { primary_contact: { data: zoe }, directory_people: { data: [...others, zoe, person('Lost')] } }
  const households = [
    { type: 'DirectoryHousehold', id: '1', attributes: {}, relationships },
    { type: 'DirectoryHousehold', id: 'empty', attributes: {} },
  ]
  const data = [zoe, person('Eve', {}, 'empty'), person('Ike', {}, 'lost'), person('')]
  const rows = rowsOfPage({ data, included: [...households, ...others] })
  expect(rows.map(({ householdNames }) => householdNames)).toEqual(['Zoe, Dot, Max, Cy, Bea, Abe', '', ''])
})
