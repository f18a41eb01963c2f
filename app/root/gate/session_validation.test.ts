import { appEvents, EVENT_CONNECTION_LOST } from '@/core-services/app-state/app_events'
import { HttpError, MaintenanceModeError, NetworkError } from '@/core-services/requests/request_errors'
import { LoginManager } from '@/core-services/session/login_manager'
import { PersonStore } from '@/core-services/session/person_store'
import { validateSession } from './session_validation'

const connectionLost = jest.fn()
appEvents.on(EVENT_CONNECTION_LOST, connectionLost)
const getToken = async () => 'token'
const refusal = (status: number) => new HttpError('Refused', new Response('{}', { status }))

beforeEach(() => {
  PersonStore.organization = { type: 'Organization', id: '42', attributes: {} }
  connectionLost.mockClear()
})

test.each([
  [true, 'loggedIn'],
  [false, 'campusGone'],
  [refusal(404), 'campusGone'],
  [refusal(401), 'loggedIn'],
  [refusal(408), 'loggedIn'],
  [refusal(429), 'loggedIn'],
  [refusal(500), 'loggedIn'],
  [new MaintenanceModeError('', undefined), 'loggedIn'],
  [new TypeError('Network request failed'), 'undetermined'],
])('the campus answers %s: %s', async (answer, status) => {
  const question = jest.spyOn(PersonStore, 'isValidCampus')
  if (typeof answer === 'boolean') question.mockResolvedValue(answer)
  else question.mockRejectedValue(answer)
  expect(await validateSession(getToken)).toMatchObject({ status })
  expect(connectionLost).toHaveBeenCalledTimes(status === 'undetermined' ? 1 : 0)
})

test('a token that can’t be had for lack of a network costs nobody the session', async () => {
  const logout = jest.spyOn(LoginManager, 'errorLogoutCurrentPerson').mockResolvedValue(true)
  const failing = (error: Error) => validateSession(() => Promise.reject(error))
  expect(await failing(new NetworkError('', undefined))).toEqual({ status: 'undetermined' })
  expect(logout).not.toHaveBeenCalled()
  expect(await failing(new Error('Revoked'))).toEqual({ status: 'undetermined' })
  expect(logout).toHaveBeenCalled()
})
