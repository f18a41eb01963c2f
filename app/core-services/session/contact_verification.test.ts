import { contacts } from 'stand-in/src/samples/sample_people.ts'
import { Alert } from '@/platform/windows/alert'
import { serviceForTests } from '../testing/service_for_tests'
import { shortenPauses } from '../testing/shorten_pauses'
import { isEmailOnlyLogin, resendSendSixDigitCode, validateEmail, verifyPhoneNumber } from './contact_verification'

const alerts = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const grace = { type: 'Organization', id: '42', attributes: {} }
const service = serviceForTests()

beforeAll(() => shortenPauses(1000))

test('a code is sent again; if that fails, the person reads why', async () => {
  const contact = await verifyPhoneNumber(contacts.threeMatches, grace)
  expect(contact).toMatchObject({ type: 'phone_number', data: { attributes: { matches_in_organization: true } } })
  expect(await resendSendSixDigitCode(contact)).toBe(true)
  expect(service.control.messages({ to: contacts.threeMatches })).toHaveLength(2)
  expect(alerts).not.toHaveBeenCalled()

  const path = `/global/v2/verified_contacts/${contact.data.id}/resend`
  for (const status of [429, 404]) {
    service.control.disturb({ path, status, times: 2 })
    expect(await resendSendSixDigitCode(contact)).toBe(false)
    service.control.settle()
  }
  expect(alerts.mock.calls.map(([title, message]) => [title, message])).toEqual([
    ['Oops!', 'Your request could not be handled at this time. Please try again later.'],
    ['Oops', 'Looks like there was an issue. Please try again'],
  ])
})

test('a number that is none is refused', async () => {
  await expect(verifyPhoneNumber('12', grace)).rejects.toMatchObject({ status: 422 })
})

test.each([
  [' ann@example.com ', true],
  ['ANN+kids@example.co.uk', true],
  ['ann@example', false],
  ['ann lee@example.com', false],
  ['@example.com', false],
])('"%s" can be an e-mail address: %s', (text, expected) => {
  expect(!!validateEmail(text)).toBe(expected)
})

test('codes go by e-mail alone unless the campus offers more', () => {
  const campus = (attributes: object) => ({ type: 'Campus', id: '1', attributes })
  const answers = [null, campus({}), campus({ sms_login_enabled: false }), campus({ sms_login_enabled: true })]
  expect(answers.map(isEmailOnlyLogin)).toEqual([true, true, true, false])
})
