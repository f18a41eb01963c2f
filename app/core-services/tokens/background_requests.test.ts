import { grace } from 'stand-in/src/samples/sample_churches.ts'
import { ann } from 'stand-in/src/samples/sample_people.ts'
import type { StandIn } from 'stand-in/src/stand_in.ts'
import { Request } from '../signed-requests/request'
import { watchLogouts } from '../testing/logouts_for_tests'
import { signInForTests, startServiceForTests } from '../testing/service_for_tests'
import { SessionTokenProvider } from './session_token_provider'
import { tokenStore } from './token_store'

// No screens are mounted here, as when a push wakes the app.
const me = '/people/v2/me'
const logouts: unknown[] = []
let service: StandIn

beforeAll(async () => {
  watchLogouts(logouts)
  service = await startServiceForTests()
})
beforeEach(() => globalThis.kirkwayTest?.setAppState('background'))
afterAll(() => service.close())

test('a request in the background is signed with the stored token and never logs out', async () => {
  await expect(Request.get(me)).rejects.toMatchObject({ name: 'TokenNotFoundError' })
  expect(service.control.requests()).toEqual([])

  const token = await signInForTests(service, ann.atGrace)
  expect((await Request.get(me)).data.id).toBe(ann.atGrace)
  tokenStore.setAppToken({ ...token, access_token: 'the-apps-own' })
  const [, { headers }] = await SessionTokenProvider.onRequest('https://api.test/global/v2/campuses', {})
  expect(headers?.['Authorization']).toBe('Bearer the-apps-own')

  service.control.endTokens({ reason: 'revoked', church: grace })
  await expect(Request.get(me)).rejects.toMatchObject({ name: 'TokenRevokedError' })
  expect(logouts).toEqual([])
})

test('in the foreground a request waits for no screens: it fails', async () => {
  globalThis.kirkwayTest?.setAppState('active')
  await expect(Request.get(me)).rejects.toThrow(
    'Attempting onRequest for sessionTokenRef but it has not been initialized',
  )
  await expect(SessionTokenProvider.get()).rejects.toThrow(
    'Attempting to get sessionTokenRef but it has not been initialized',
  )
})
