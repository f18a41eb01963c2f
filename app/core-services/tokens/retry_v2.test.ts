import * as errors from '../requests/request_errors'
import { isRetryableError, retryV2 } from './retry_v2'

const answered = (status: number) => new errors.HttpError(`HTTP ${status}`, new Response('', { status }))
const expired = () => new errors.TokenExpiredError('Authentication token is invalid or expired')

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/** Fails with each error in turn, then succeeds, and keeps when it was called and with which flag. */
function failing(...failures: unknown[]) {
  const start = Date.now()
  const calls: [time: number, refresh: boolean][] = []
  const send = async (refresh: boolean) => {
    calls.push([Date.now() - start, refresh])
    const failure = failures.shift()
    if (failure) throw failure
    return 'done'
  }
  return { calls, send }
}

async function run(failures: unknown[]) {
  const { calls, send } = failing(...failures)
  const result = retryV2(send, { tokenProvider: {} }).catch((error) => error)
  await jest.runAllTimersAsync()
  return { calls, result: await result }
}

test('an outage is waited out for a second, an expired token is replaced at once, anything else is final', async () => {
  const outage = [answered(500), answered(500)]
  expect(await run([...outage])).toEqual({
    calls: [
      [0, false],
      [1000, false],
    ],
    result: outage[1],
  })
  expect(await run([expired()])).toEqual({
    calls: [
      [0, false],
      [0, true],
    ],
    result: 'done',
  })
  const second = expired()
  expect(await run([expired(), second])).toMatchObject({ calls: { length: 2 }, result: second })
  expect(await run([answered(404)])).toMatchObject({ calls: { length: 1 } })
})

test('when the app is put away one more try goes out at once: the timer of the next may stand still there', async () => {
  const { calls, send } = failing(answered(500), answered(500))
  const result = retryV2(send)
  await jest.advanceTimersByTimeAsync(300)
  globalThis.kirkwayTest?.setAppState('background')
  await jest.advanceTimersByTimeAsync(0)
  expect(calls.map(([time]) => time)).toEqual([0, 300])
  globalThis.kirkwayTest?.setAppState('active')
  await jest.runAllTimersAsync()
  expect(await result).toBe('done')
})

test('what goes out as the app is put away is judged as any other try: a gift that may have arrived is not sent again', async () => {
  const lostAnswer = new errors.NetworkError('', undefined)
  const { calls, send } = failing(answered(500), lostAnswer)
  const result = retryV2(send, { shouldRetry: (error) => error !== lostAnswer }).catch((error) => error)
  await jest.advanceTimersByTimeAsync(300)
  globalThis.kirkwayTest?.setAppState('background')
  await jest.advanceTimersByTimeAsync(0)
  globalThis.kirkwayTest?.setAppState('active')
  await jest.runAllTimersAsync()
  expect(calls).toHaveLength(2)
  expect(await result).toBe(lostAnswer)
})

test.each([
  [answered(401), false],
  [answered(404), false],
  [answered(429), true],
  [answered(500), true],
  [new errors.MaintenanceModeError('', new Response('', { status: 503 })), false],
  [new errors.TokenRevokedError(), false],
  [new errors.NetworkError('', undefined), true],
  [new errors.RateLimitError('', undefined, 30), false],
  [new TypeError('Network request failed'), true],
  [new Error('Network request failed'), false],
  [undefined, false],
])('%s may be sent again: %s', (error, expected) => {
  expect(isRetryableError(error)).toBe(expected)
})
