import { sessionGeneration } from '@/core-services/app-state/session_control'
import { Configs } from '@/core-services/monitoring/configs'
import { cache } from '@/core-services/query-cache/query_client'
import { Uri } from '@/core-services/requests/uri'
import { Request } from '@/core-services/signed-requests/request'
import { Alert } from '@/platform/windows/alert'
import { makeDonation, pollDonationStatus } from './donation_requests'
import { loadingErrorAlert } from './giving_alerts'
import { fetchPledges } from './giving_reads'
import { checkSharedPaymentsEnabled } from './payments_helpers'

jest.mock('@/core-services/app-state/session_control', () => ({
  ...jest.requireActual('@/core-services/app-state/session_control'),
  sessionGeneration: jest.fn(),
}))

let alerts: string[]

beforeEach(() => {
  jest.useFakeTimers()
  jest.mocked(sessionGeneration).mockReturnValue(1)
  alerts = []
  jest.spyOn(Alert, 'alert').mockImplementation((_title, message = '') => void alerts.push(message))
})
afterEach(() => {
  cache.clear()
  jest.restoreAllMocks()
  jest.useRealTimers()
})

/** Gives these statuses in turn, and notes in which second it was asked. */
function answerChecks(statuses: (string | null | Error)[]) {
  const start = Date.now()
  const seconds: number[] = []
  jest.spyOn(Request, 'get').mockImplementation(async () => {
    const status = statuses[seconds.push((Date.now() - start) / 1000) - 1]
    if (status instanceof Error) throw status
    return { data: { attributes: { payment_status: status } } }
  })
  return seconds
}

test.each([
  [[null, null, null], [1, 6, 11], { delayed: true }],
  [['succeeded'], [1], { succeeded: true }],
  [[null, 'failed'], [1, 6], { error: expect.any(Error) }],
  [['processing'], [1], { delayed: true }],
  [[new Error('HTTP 500')], [1], { delayed: true }],
])('checks that answer %p come at %p s and end in one outcome', async (statuses, seconds, outcome) => {
  const asked = answerChecks(statuses)
  const callback = jest.fn()
  pollDonationStatus('1', callback)
  await jest.advanceTimersByTimeAsync(60_000)
  expect(asked).toEqual(seconds)
  expect(callback.mock.calls).toEqual([[outcome]])
})

test('after a logout nothing more is asked or told', async () => {
  const asked = answerChecks([null, 'failed'])
  const callback = jest.fn()
  pollDonationStatus('1', callback)
  await jest.advanceTimersByTimeAsync(2000)
  jest.mocked(sessionGeneration).mockReturnValue(2)
  await jest.advanceTimersByTimeAsync(60_000)
  expect([asked, callback.mock.calls, alerts]).toEqual([[1], [], []])
})

test.each([
  [422, 'There was an error processing', 'held'],
  [408, "We couldn't confirm", undefined],
])('a gift answered %i reads "%s", and leaves the history %s', async (status, text, history) => {
  const key = [Uri.api('/giving/v2/me/profile_donations?per_page=25'), {}]
  cache.setQueryData(key, 'held')
  jest.spyOn(Request, 'signed').mockRejectedValue(Object.assign(new Error(), { status }))
  await new Promise((resolve) => makeDonation({}, resolve))
  expect(alerts).toEqual([expect.stringContaining(text)])
  expect(cache.getQueryData(key)).toBe(history)
})

test('of a burst of failures the first and the last are told', () => {
  for (const message of ['first', 'second', 'third']) loadingErrorAlert(message)
  expect(alerts).toEqual(['first'])
  jest.advanceTimersByTime(1000)
  expect(alerts).toEqual(['first', 'third'])
})

test('a later page keeps only other later pages waiting', async () => {
  jest.spyOn(Request, 'get').mockResolvedValue({ data: [] })
  const pages = await Promise.all([fetchPledges('/next'), fetchPledges('/next'), fetchPledges()])
  expect(pages).toEqual([{ data: [] }, null, { data: [] }])
})

test.each([true, false])('new methods obey the remote switch for shared payments: %p', async (isOn) => {
  jest.replaceProperty(Configs, 'is_shared_payments_enabled', isOn)
  jest
    .spyOn(Request, 'get')
    .mockResolvedValue({ data: { attributes: { product_features: { use_saved_payment_methods: true } } } })
  expect(await checkSharedPaymentsEnabled()).toBe(isOn)
})
