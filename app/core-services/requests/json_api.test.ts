import {
  type Document,
  dig,
  getCacheKey,
  getRelationship,
  getRequestPath,
  type Resource,
  withRelationships,
} from './json_api'

const email = (id: string): Resource => ({ type: 'Email', id, attributes: { address: `${id}@grace.test` } })
const references = (...ids: string[]) => ({ data: ids.map((id) => ({ type: 'Email', id })) })

const person: Document = {
  data: {
    type: 'Person',
    id: '1',
    attributes: {},
    relationships: { emails: references('a', 'gone', 'b'), others: references('gone'), campus: { data: null } },
  },
  included: [email('a'), email('b'), { type: 'PhoneNumber', id: 'gone', attributes: {} }],
}

test('related records come into their record; what is not included is left out', () => {
  const { data } = withRelationships(person)
  expect(data).toMatchObject({ id: '1', emails: [email('a'), email('b')] })
  expect(data).toMatchObject({ others: undefined, campus: undefined })
  expect(person.data).not.toHaveProperty('emails')
  expect(getRelationship(person, 'emails')).toEqual([email('a'), undefined, email('b')])
  expect(getRelationship(person, 'campus')).toBeNull()
})

test.each([
  [{ order: 'name', where: { name: ' Ann Lee ' } }, 'order=name&where[name]=Ann%20Lee'],
  [{ where: { name: 'Food & Faith #2 100% +é' } }, 'where[name]=Food%20%26%20Faith%20%232%20100%25%20%2B%C3%A9'],
  [{ fields: { FieldData: 'value,file' } }, 'fields[FieldData]=value,file'],
  [{ sort: ['name', '-created_at'] }, 'sort[0]=name&sort[1]=-created_at'],
  [{ per_page: 0, offset: '0', where: { name: '' } }, 'offset=0'],
  [{}, ''],
])('the parameters %j are asked for as %s', (params, query) => {
  expect(getRequestPath({ path: '/people', params })).toBe(`/people?${query}`)
})

test('a path without parameters or root key is still a cache key of its own', () => {
  expect(getCacheKey({ path: '/people' })).toEqual(['/people', 'empty'])
  expect(getCacheKey({ rootKey: 'people', path: '/people', options: { headers: {} } })).toEqual([
    'people',
    '/people',
    { headers: {} },
  ])
})

test('reading by path stops at the first missing value', () => {
  expect(dig({ a: 0 }, 'a.b')).toBe(0)
  expect(dig({ data: [{ attributes: { name: 'Grace' } }] }, 'data.0.attributes.name')).toBe('Grace')
})
