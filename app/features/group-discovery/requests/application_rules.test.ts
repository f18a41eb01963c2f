import { buildApplications, pendingEntries } from './application_rules'

const included = [{ type: 'Person', id: 'known', attributes: {} }]
const request = (id: string, applied_at: string, message = '', person = 'known') => ({
  type: 'Application',
  id,
  attributes: { applied_at, message },
  relationships: { person: { data: { type: 'Person', id: person } } },
})

test('pages and live changes give each waiting request once, the oldest first', () => {
  const loaded = [
    request('1', '2024-03-05T20:00:00-06:00', 'page'),
    request('2', '2024-03-01T00:00:00Z'),
    request('3', '2024-03-02T00:00:00Z', '', 'missing'),
  ]
  const announced = [
    request('1', '2024-03-05T20:00:00-06:00', 'live'),
    request('4', '2024-03-06T01:00:00Z', 'new'),
    request('5', '2024-03-07T00:00:00Z'),
  ]
  const entries = pendingEntries(
    buildApplications({ data: loaded, included }),
    buildApplications({ data: announced, included }),
    ['2', '5'],
  )
  expect(entries.map(({ id, attributes }) => `${id} ${attributes.message}`)).toEqual(['4 new', '1 page'])
})
