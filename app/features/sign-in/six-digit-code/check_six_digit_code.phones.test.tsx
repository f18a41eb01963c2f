import { renderHook } from '@testing-library/react-native/pure'
import type { VerifiedContact } from '@/core-services/session/contact_verification'
import { sendOutsideChurches } from '@/core-services/signed-requests/outside_churches'
import { useCodeCheck } from './check_six_digit_code'

jest.mock('@/core-services/signed-requests/outside_churches', () => ({ sendOutsideChurches: jest.fn() }))

const contact: VerifiedContact = { type: 'phone_number', data: { type: 'VerifiedContact', id: '7', attributes: {} } }

const accepted = () => Promise.resolve(new Response())
const refused = () => Promise.reject(new Error('is incorrect or has expired'))
const lost = () => new Promise<Response>(() => {})
const late = () => new Promise<Response>((resolve) => setTimeout(() => resolve(new Response()), 8000))

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test.each([
  ['lost for good, and the next one accepts', lost, accepted, 'accepted'],
  ['late, and by then the code has been used', late, refused, 'accepted'],
  ['a refusal, and so is the next one', refused, refused, 'is incorrect or has expired'],
])('the first answer to a code is %s', async (_, first, second, outcome) => {
  jest.mocked(sendOutsideChurches).mockImplementationOnce(first).mockImplementationOnce(second)
  const { result } = await renderHook(() => useCodeCheck(() => {}))
  const tryCode = async () => {
    const outcomeOfTry = result.current(contact, '123456').then(
      () => 'accepted',
      ({ message }) => message,
    )
    await jest.advanceTimersByTimeAsync(7000)
    return outcomeOfTry
  }
  expect(await tryCode()).not.toBe('accepted')
  expect(await tryCode()).toBe(outcome)
})
