import { refreshRefusals } from 'service-contract'
import { Alert } from '@/platform/windows/alert'
import { appEvents, EVENT_MAINTENANCE_MODE } from '../app-state/app_events'
import { registerSessionControl } from '../app-state/session_control'
import * as errors from '../requests/request_errors'
import { checkResponseErrors, ensureOk, handleAuthError } from './response_checks'

function answer(status: number, body?: unknown, url = 'https://api.test/people/v2/people/15038'): Response {
  const text = typeof body === 'string' ? body : JSON.stringify(body)
  const response = status === 0 ? Response.error() : new Response(text, { status })
  return Object.defineProperty(response, 'url', { value: url })
}

const detail = (text: string) => ({ errors: [{ detail: text }] })

test.each([
  [401, detail('The BABOON is out'), 'TokenExpiredError'],
  [401, detail('capuchin'), 'TokenRevokedError'],
  [401, refreshRefusals.revoked, 'TokenRevokedError'],
  [401, { ...refreshRefusals.revoked, error_description: 'Anything else' }, 'HttpError'],
  [401, detail('flamingo'), 'PersonNotFoundError'],
  [401, refreshRefusals.personGone, 'PersonNotFoundError'],
  [401, detail('trash_panda'), 'NoAccessError'],
  [403, detail('baboon'), 'HttpError'],
  [429, undefined, 'HttpError'],
  [451, undefined, 'UnderAgeUserError'],
  [503, 'Down for maintenance', 'MaintenanceModeError'],
  [0, undefined, 'NetworkError'],
])('a %i answer with %j becomes a %s', async (status, body, name) => {
  await expect(checkResponseErrors(answer(status, body))).rejects.toMatchObject({ name })
})

test('a page in place of the answer is no success, whatever its status', async () => {
  await expect(ensureOk(answer(200, '<html>Welcome to our network</html>'))).rejects.toThrow('could not be read')
  for (const body of ['', ' ', 'OK', '{"data":null}'])
    await expect(ensureOk(answer(200, body))).resolves.toBeInstanceOf(Response)
})

test('an unexpected answer tells its status and address, and its body can still be read, whichever class holds it', async () => {
  const refused = answer(422, {
    errors: [{ source: { parameter: 'first_name' }, detail: "can't be blank" }, { detail: 'Oh' }],
  })
  const error = await checkResponseErrors(refused).catch((failure) => failure)
  expect(error).toBeInstanceOf(errors.HttpError)
  expect(error.message).toBe('HTTP 422 for https://api.test/people/v2/people/15038')
  expect(errors.messageForPeople(error)).toBe('HTTP 422')
  for (const reader of [error, new errors.ResponseError(refused)]) {
    expect(await reader.errors()).toBe("First name can't be blank.\nOh.")
    expect(errors.statusOf(reader)).toBe(422)
  }
  expect(await new errors.ResponseError(answer(500, ' Bad gateway ')).errors()).toBe('Bad gateway')
  expect(await new errors.ResponseError(answer(500, '')).errors()).toBe('')
})

test('a refused token that is being refreshed tells how old the login is', async () => {
  const now = Math.floor(Date.now() / 1000)
  const check = (age: number) =>
    errors.throwOnRefreshTokenErrors(answer(401, refreshRefusals.revoked), {
      created_at: now - age,
    })
  await expect(check(7_776_002)).rejects.toMatchObject({ name: 'RefreshTokenExpiredError' })
  await expect(check(7_775_990)).rejects.toMatchObject({ name: 'TokenRevokedError' })
})

test('one-time login ids and tokens never show in an error', async () => {
  const address = 'https://grace.test/login/3f2a-secret?source=kwa&token=secret'
  const error = await checkResponseErrors(answer(404, {}, address)).catch((failure) => failure)
  expect(error.message + JSON.stringify(error)).not.toContain('secret')
})

describe('what an error demands', () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
  const errorLogoutCurrentPerson = jest.fn(async () => true)
  beforeAll(() => registerSessionControl({ errorLogoutCurrentPerson } as never))
  beforeEach(() => {
    jest.clearAllMocks()
    // Past the pause that the alerts before may have begun.
    jest.spyOn(Date, 'now').mockReturnValue(performance.now() * 1e6)
  })

  test('a login that is over logs out with one alert, however many requests notice', async () => {
    const revoked = new errors.TokenRevokedError()
    await Promise.allSettled([handleAuthError(revoked), handleAuthError(revoked)])
    expect(alert.mock.calls).toEqual([[revoked.alert]])
  })

  test('nobody is told of a logout that did not happen', async () => {
    errorLogoutCurrentPerson.mockResolvedValueOnce(false)
    await expect(handleAuthError(new errors.TokenRevokedError())).rejects.toBeInstanceOf(errors.TokenRevokedError)
    expect(alert).not.toHaveBeenCalled()
  })

  test('maintenance is announced with the address that showed it', async () => {
    const heard = jest.fn()
    const stop = appEvents.on(EVENT_MAINTENANCE_MODE, heard)
    await checkResponseErrors(answer(503))
      .catch(handleAuthError)
      .catch(() => {})
    stop()
    expect(heard).toHaveBeenCalledWith('https://api.test/people/v2/people/15038')
    expect(errorLogoutCurrentPerson).not.toHaveBeenCalled()
  })
})
