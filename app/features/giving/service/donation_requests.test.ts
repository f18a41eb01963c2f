import { LateAnswerError } from '@/core-services/app-state/late_answers'
import { sessionGeneration } from '@/core-services/app-state/session_control'
import { Configs } from '@/core-services/monitoring/configs'
import { Request } from '@/core-services/signed-requests/request'
import { Alert } from '@/platform/windows/alert'
import { makeDonation } from './donation_requests'
import { loadingErrorAlert } from './giving_alerts'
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
  jest.restoreAllMocks()
  jest.useRealTimers()
})

/** Gives these statuses in turn for a new gift, and notes in which second it was asked. */
function answerChecks(statuses: (string | null | Error)[]) {
  const start = Date.now()
  const seconds: number[] = []
  jest.spyOn(Request, 'post').mockResolvedValue({ data: { type: 'Donation', id: '1' } })
  jest.spyOn(Request, 'get').mockImplementation(async () => {
    const status = statuses[seconds.push((Date.now() - start) / 1000) - 1]
    if (status instanceof Error) throw status
    return { data: { attributes: { payment_status: status } } }
  })
  return seconds
}

test.each([
  [[null, null, null], [1, 6, 11], 'delayed'],
  [['succeeded'], [1], 'succeeded'],
  [[null, 'failed'], [1, 6], expect.any(Error)],
  [['processing'], [1], 'delayed'],
  [[new Error('HTTP 404'), 'failed'], [1, 6], expect.any(Error)],
])('checks that answer %p come at %p s and end in one outcome', async (statuses, seconds, outcome) => {
  const asked = answerChecks(statuses)
  const gift = makeDonation({}).catch((error) => error)
  await jest.advanceTimersByTimeAsync(60_000)
  expect(asked).toEqual(seconds)
  expect(await gift).toEqual(outcome)
})

test('after a logout nothing more is asked', async () => {
  const asked = answerChecks([null, 'failed'])
  const gift = makeDonation({}).catch((error) => error)
  await jest.advanceTimersByTimeAsync(2000)
  jest.mocked(sessionGeneration).mockReturnValue(2)
  await jest.advanceTimersByTimeAsync(60_000)
  expect(asked).toEqual([1])
  expect(await gift).toBeInstanceOf(LateAnswerError)
})

test('of a burst of failures the first and the last are told', () => {
  for (const message of ['first', 'second', 'third']) loadingErrorAlert(message)
  expect(alerts).toEqual(['first'])
  jest.advanceTimersByTime(1000)
  expect(alerts).toEqual(['first', 'third'])
})

test.each([true, false])('new methods obey the remote switch for shared payments: %p', async (isOn) => {
  jest.replaceProperty(Configs, 'is_shared_payments_enabled', isOn)
  jest
    .spyOn(Request, 'get')
    .mockResolvedValue({ data: { attributes: { product_features: { use_saved_payment_methods: true } } } })
  expect(await checkSharedPaymentsEnabled()).toBe(isOn)
})
