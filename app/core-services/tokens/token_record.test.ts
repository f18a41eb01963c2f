import { formatTokenResponse, isExpired, kindOfToken, storageIdOf } from './token_record'

const now = Math.floor(Date.now() / 1000)
const lasting = (seconds: number) => ({ access_token: 'a', created_at: now, expires_in: seconds })

beforeAll(() => jest.useFakeTimers({ now: now * 1000 }))
afterAll(() => jest.useRealTimers())

test.each([
  [300, undefined, true],
  [301, undefined, false],
  [30, 30, true],
  [31, 30, false],
])('a token with %i seconds left and an allowance of %s', (seconds, skew, expected) => {
  expect(isExpired(lasting(seconds), skew)).toBe(expected)
})

test('a token document becomes a record, however it tells the end', () => {
  const created_at = '2026-03-01T12:00:00.900Z'
  const person = { type: 'Person', id: '1001' }
  const document = (attributes: object) => ({
    data: {
      type: 'PersonToken',
      attributes: { token: 't', created_at, ...attributes },
      relationships: { person: { data: person } },
    },
  })
  const record = { type: 'PersonToken', access_token: 't', created_at: 1_772_366_400, person }
  expect(formatTokenResponse(document({ expires_in: 60, refresh_token: 'r' }))).toEqual({
    ...record,
    expires_in: 60,
    refresh_token: 'r',
  })
  expect(formatTokenResponse(document({ expires_at: '2026-03-01T14:00:00Z' }))).toEqual({ ...record, expires_in: 7200 })
})

test.each([
  ['org_abc', 'guest'],
  ['imp_abc', 'impersonation'],
  ['abc_org_', 'access'],
])('the token %s is of the kind "%s"', (access_token, kind) => {
  expect(kindOfToken({ ...lasting(1), access_token })).toBe(kind)
})

test("a session without a person is a guest's", () => {
  expect([storageIdOf('42', '1001'), storageIdOf('42', null)]).toEqual(['session_42_1001', 'session_guest'])
})
