import { AbortError } from './request_errors'
import {
  createSingletonPromise,
  extractKeyFromImageUrl,
  getSearchParams,
  isExternalURL,
  retry,
  toTitleCase,
} from './utilities'

test('a failing work is tried again after its delay, until the tries are used up or the handler fails', async () => {
  jest.useFakeTimers()
  const work = jest.fn(async () => {
    throw new Error(`Try ${work.mock.calls.length}`)
  })
  const outcome = expect(retry(work, { retries: 3, delay: 500 })).rejects.toThrow('Try 4')
  await jest.advanceTimersByTimeAsync(1499)
  expect(work).toHaveBeenCalledTimes(3)
  await jest.advanceTimersByTimeAsync(1)
  await outcome

  work.mockClear()
  const errorHandler = () => {
    throw new Error('Logged out')
  }
  await expect(retry(work, { errorHandler })).rejects.toThrow('Logged out')
  expect(work).toHaveBeenCalledTimes(1)
  jest.useRealTimers()
})

test('an abort ends the wait for the next try', async () => {
  const controller = new AbortController()
  const running = retry(() => Promise.reject(new Error('Offline')), { delay: 60_000, signal: controller.signal })
  setTimeout(() => controller.abort(), 5)
  await expect(running).rejects.toEqual(new AbortError('anonymous operation aborted during retry delay'))
  await expect(retry(async () => 1, { signal: controller.signal })).rejects.toThrow('aborted under retry')
})

test('who asks while a work is pending shares it; afterwards it starts anew', async () => {
  const run = createSingletonPromise<number>()
  let started = 0
  const work = async () => ++started
  expect(await Promise.all([run(work), run(work)])).toEqual([1, 1])
  expect(await run(work)).toBe(2)
})

test.each([
  ['https://a.test/x', 'https://a.test/y', false],
  ['//b.test/x', 'https://a.test/y', true],
  ['//b.test/x', '/giving/profile', true],
  ['//kirkway.localhost/x', '/giving/profile', false],
  ['/giving', 'https://a.test/', false],
  ['http://', 'https://a.test/', false],
])('%s leads away from %s: %s', (address, base, expected) => {
  expect(isExternalURL(address, base)).toBe(expected)
})

test('addresses and words are read as people mean them', () => {
  expect(getSearchParams('kirkway://x?name=Ann%20Lee&name=Bo#a=1')).toEqual({ name: 'Bo' })
  expect(getSearchParams('https://x.test/?off=100%&b=2')).toEqual({ off: '100%', b: '2' })
  expect(extractKeyFromImageUrl('https://x.test/?g=1&key=a%2Fb&c=1')).toBe('a/b')
  expect(extractKeyFromImageUrl('https://x.test/')).toBe('')
  expect(toTitleCase('bank-account o’neil VISA')).toBe('Bank-account O’neil Visa')
})
