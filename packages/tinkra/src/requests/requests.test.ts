/*
 * Tests when an override is complete, the label of the payload button, which stored records are
 * ignored, and the text of the log lines. The tests of the store call `hostWithStorage` first and
 * then make their own `RequestSettingsStore`, so no settings pass from one to the other through
 * the shared `RequestManager`.
 */
import { hostWithStorage } from '../host_for_tests'
import { isComplete, newOverride, payloadLabel, withPattern, withPayload, withStatus } from './overrides'
import { RequestSettingsStore } from './request_manager'

const KEY = 'devsettings.request.filters'

// Removes the spies on `console.log` and `Date.now`, so that a frozen clock doesn't reach the next
// test.
afterEach(() => jest.restoreAllMocks())

// The values pass through the same functions as typed text: "abc" leaves an empty status, "4x04"
// becomes "404", and curled quotes are straightened before the JSON is checked. Two line breaks
// fail because they are neither an empty payload nor JSON.
test.each([
  ['', '404', '', false],
  ['/me', 'abc', '', false],
  ['/me', '4x04', '', true],
  ['/me', '200', '{“a”: 1}', true],
  ['/me', '200', '{', false],
  ['/me', '200', '\n\n', false],
])('pattern %j, status %j and payload %j can be applied: %s', (pattern, status, payload, complete) => {
  expect(isComplete(withPayload(withStatus(withPattern(newOverride, pattern), status), payload))).toBe(complete)
})

test.each([
  ['\n\n', 'Add payload'],
  ['{}\n', 'Edit payload (1 line)'],
  ['1\n'.repeat(1234), `Edit payload (${(1234).toLocaleString()} lines)`],
])('the payload button counts the lines that are not empty (%#)', (payload, label) => {
  expect(payloadLabel(payload)).toBe(label)
})

// The result is compared with a store that never loaded, so a refused record must not change even
// one setting. The fifth case has a valid `loggingEnabled` beside a broken filter for that reason.
test.each(['{', 'null', '[]', '{"filters":3}', '{"loggingEnabled":true,"filters":[{"key":"a"}]}', '{"settings":null}'])(
  'the stored record %s is ignored',
  async (stored) => {
    hostWithStorage({ [KEY]: stored })
    const store = new RequestSettingsStore()
    await store.load()
    expect(store.data).toEqual(new RequestSettingsStore().data)
  },
)

test('a log line holds the address without its query, no header, and the endings that are asked for', async () => {
  hostWithStorage()
  const log = jest.spyOn(console, 'log').mockImplementation()
  // Months count from 0, so this is March. The date is built from local parts because the log
  // prints local time; the expected 09:05:03.042 thus doesn't depend on the machine's time zone.
  const start = new Date(2027, 2, 14, 9, 5, 3, 42)
  jest.spyOn(Date, 'now').mockReturnValue(start.getTime() + 250)
  const url = 'https://api.example.org/me?token=secret'
  const request = new Request(url, { headers: { Authorization: 'secret' } })
  const response = new Response('{"id":1}')
  const store = new RequestSettingsStore()

  store.logInitial(url, start, request)
  store.setLogSettings({ startTime: true, duration: true, responses: true })
  store.logInitial(url, start, request)
  await store.logFinished(url, start, request, response)
  // This body isn't JSON, so the log call gets the line alone.
  await store.logFinished(url, start, request, new Response('<html>', { status: 500 }))
  store.domain = 'elsewhere.org'
  // Adds no line, as the address doesn't contain the new domain.
  store.logInitial(url, start, request)

  expect(log.mock.calls).toEqual([
    ['https://api.example.org/me GET'],
    ['https://api.example.org/me GET started at 09:05:03.042'],
    ['https://api.example.org/me GET 200 finished in 250ms', { id: 1 }],
    ['https://api.example.org/me GET 500 finished in 250ms'],
  ])
  expect(response.bodyUsed).toBe(false)
})
