import { scheduleTables } from 'stand-in/src/areas/giving/schedules.ts'
import { editingDetails, type GiftChanges, storedGift, unchanged, withChanges } from '../editor/donation_edit'
import { thankYouTexts } from '../form/form_rules'
import { paymentPicture } from '../payment-list/payment_pictures'
import { PAYMENT_METHOD_TYPES } from '../service/giving_constants'
import type { DonationSchedule, PayingOrg, PaymentOption, RecurringDonationSchedules } from '../service/giving_records'
import { givingWebviewUrl, guestGivingUrl } from '../web/giving_addresses'
import {
  type DonationDetails,
  donationBodyWithPaymentMethod,
  donationBodyWithToken,
  pathForWebviewDonation,
} from './donation_bodies'
import { isOrgInTestMode, orgsStripeKey } from './organization_rules'
import { compileAvailablePaymentMethods, optionToShow, savedOption } from './payment_options'
import { buildRecurringDonationSchedules, dayTextForSchedule, frequencyDates } from './schedules'

const record = <Attributes>(id: string, attributes: Attributes) => ({ type: 'Record', id, attributes })
const schedules = buildRecurringDonationSchedules({
  data: record('1', { schedules: scheduleTables }),
}) as RecurringDonationSchedules
const onDays = (...days: number[]) => ({ union: days.map((day) => ({ day_in_month: { day } })) })

describe('a new recurring gift', () => {
  test.each([
    ['Weekly', { weekday: { weekday: 1 } }],
    ['Every other week', { biweekly: { weekday: 1, start_after: '2024-02-29' } }],
    ['Monthly', { day_in_month: { day: 2 } }],
    ['Twice-Monthly', onDays(5, 20)],
  ])('%s has the same schedule by wallet and on the web', (frequency, schedule) => {
    const details = {
      selectedDonationFrequency: frequency,
      selectedFrequencyDate: frequencyDates(frequency, schedules)[1],
      selectedStartDate: '2024-03-01',
      selectedFund: record('7', {}),
      totalDonation: 26.03,
      coverTheFee: true,
    } as DonationDetails
    expect(donationBodyWithToken(details, { id: 'pm_1' }).data).toEqual({
      attributes: { fee_covered: true, next_occurrence: '2024-03-01', schedule, stripe_token: 'pm_1' },
    })
    const query = new URL(pathForWebviewDonation(details), 'https://grace.example').searchParams
    expect(JSON.parse(query.get('schedule') ?? '')).toEqual(schedule)
    expect(query.get('next_occurrence')).toBe('{"next_occurrence":"2024-03-01"}')
  })
})

/** What is sent for a stored gift with these changes, on the first of March. */
function saved(attributes: object, changes: Partial<GiftChanges>, comingDates: string[] = []) {
  const stored = storedGift({ data: record('1', attributes) })
  const edited = withChanges(stored, { ...unchanged, ...changes }, comingDates, '2027-03-01')
  return donationBodyWithPaymentMethod(editingDetails(stored, edited, '2027-03-01', schedules)).data.attributes
}

describe('a recurring gift keeps its date unless that was changed', () => {
  const schedule = { biweekly: { weekday: 5, start_after: '2026-01-01' } }
  const next = (day: string | undefined, on_hold_indefinitely = false, release_hold_at?: string | null) => ({
    next_occurrence: day,
    on_hold_indefinitely,
    release_hold_at,
  })
  const coming = ['2027-03-05', '2027-03-12']
  const gift = next('2027-03-12')
  const onHold = next('2026-07-05', true)

  test.each<[string, object, Partial<GiftChanges>, string[], object]>([
    ['untouched', gift, {}, coming, gift],
    ['given a date', gift, { nextOccurrence: '2027-03-05' }, coming, next('2027-03-05')],
    ['given a date that has passed since', gift, { nextOccurrence: '2027-02-26' }, coming, gift],
    ['given its own schedule', gift, { schedule: { biweekly: { weekday: 5 } } }, coming, gift],
    ['paused', gift, { onHold: true }, coming, next('2027-03-12', true)],
    ['on hold', onHold, {}, coming, onHold],
    ['resumed', onHold, { onHold: false }, coming, next('2027-03-05')],
    ['resumed without any dates', onHold, { onHold: false }, [], next(undefined)],
    ['resumed before its date, without any dates', next('2027-04-02', true), { onHold: false }, [], next('2027-04-02')],
    [
      'paused until a date',
      next('2027-05-07', false, '2027-05-01'),
      {},
      coming,
      next('2027-05-07', false, '2027-05-01'),
    ],
    [
      'paused until a date, and given an earlier one',
      next('2027-05-07', false, '2027-05-01'),
      { nextOccurrence: '2027-03-05' },
      coming,
      next('2027-03-05', false, null),
    ],
  ])('%s', (_name, stored, changes, dates, timing) =>
    expect(saved({ schedule, ...stored }, changes, dates)).toEqual({
      ...timing,
      schedule: { biweekly: { weekday: 5 } },
    }),
  )

  test('rescheduled', () => {
    const friday = { weekday: { weekday: 5 } }
    expect(saved({ schedule, ...gift }, { schedule: friday }, coming)).toEqual({
      ...next('2027-03-05'),
      schedule: friday,
    })
  })

  test('and is not sent on its day, when the service may be taking it', () =>
    expect(saved({ schedule, ...next('2027-03-01') }, {})).toEqual(next(undefined)))
})

test.each([
  ['Weekly', false],
  ['One Time (now)', true],
  ['One Time (now)', false],
])('who wants no receipt for a gift (%s, still processing: %p) is promised none', (frequency, donationProcessing) => {
  const gift = { totalDonationText: '$5.00', selectedFundName: 'General', isBankAccount: false, donationProcessing }
  const texts = (getsReceipt: boolean) =>
    thankYouTexts({ ...gift, selectedDonationFrequency: frequency }, getsReceipt).text.includes('receipt')
  expect([true, false].map(texts)).toEqual([true, false])
})

test('a kind of schedule that the app does not know is left as it is', () =>
  expect(saved({ schedule: { quarterly: { day: 3 } } }, {})).toEqual({ on_hold_indefinitely: false }))

test.each([
  [{ weekday: { weekday: 0 } }, 'Sunday'],
  [onDays(1, 15), '1st & 15th'],
  [onDays(1), '???'],
  [{ yearly: {} } as DonationSchedule, '???'],
])('the day of %j reads %s', (schedule, text) => expect(dayTextForSchedule(schedule, schedules)).toBe(text))

test('test mode never uses the live key, even where it is not shown', () => {
  const meta = { stripe_plaid_testmode: true, stripe_plaid_testmode_suppress_testcardmessage: true }
  const org: PayingOrg = { ...record('1', { stripe_connect_publishable_key: 'live' }), meta }
  expect([orgsStripeKey(org), isOrgInTestMode(org)]).toEqual([null, false])
  expect(orgsStripeKey({ ...org, meta: {} })).toBe('live')
})

test('a church without credit cards offers none, and a phone without a wallet its setup', () => {
  const methods = ['credit', 'debit'].map((method_subtype) => record(method_subtype, { method_subtype }))
  const options = compileAvailablePaymentMethods(methods, record('1', {}), { isOffered: true, isSupported: false })
  expect(options.map(({ id }) => id)).toEqual(['setupApplePay', 'debit', 'addDebitCredit'])
})

test.each([
  [['visa', 'addDebitCredit'], ['applePay', 'visa', 'addDebitCredit'], 'visa'],
  [['visa', 'debit', 'addDebitCredit'], ['debit', 'addDebitCredit'], undefined],
  [['addDebitCredit'], ['unverified bank', 'visa', 'addDebitCredit'], 'visa'],
  [['unverified bank', 'addDebitCredit'], ['bank', 'addDebitCredit'], 'bank'],
  [['setupApplePay', 'visa'], ['setupApplePay', 'visa', 'debit'], 'debit'],
  [['setupApplePay', 'visa'], ['applePay', 'visa'], 'applePay'],
  [['unverified bank', 'visa'], ['unverified bank', 'visa'], 'visa'],
  [['unverified bank', 'addDebitCredit'], ['unverified bank', 'addDebitCredit'], 'addDebitCredit'],
])('who was offered %p, and then %p, gives with %s unless they choose', (offered, options, chosen) => {
  const optionOf = (name: string): PaymentOption =>
    name in PAYMENT_METHOD_TYPES
      ? { id: name, type: name as PaymentOption['type'] }
      : savedOption(record(name.replace('unverified ', ''), { verified: !name.startsWith('unverified') }))
  const before = offered.map(optionOf)
  const shown = { id: optionToShow(before, null)?.id ?? '', offered: before }
  expect(optionToShow(options.map(optionOf), null, shown)?.id).toBe(chosen)
})

test.each([
  ['card', 'mastercard', 'mastercard'],
  ['ach', 'Visa', 'bank account'],
  ['card', 'constructor', 'credit-card'],
  [undefined, undefined, undefined],
])('%s of %s is drawn as %s', (methodType, brand, title) =>
  expect(paymentPicture(methodType, brand)?.match(/<title>(.*)<\/title>/)?.[1]).toBe(title),
)

test('what a link brings stays in its place in the address of a page', () => {
  const origin = 'https://grace.example'
  expect([
    givingWebviewUrl({ default_amount: null }, origin, false),
    givingWebviewUrl({ fund_id: '../people' }, origin, false),
    givingWebviewUrl({ fund_id: '..' }, origin, true),
    guestGivingUrl({ fundId: '../../people/forms/9', amount: '5&a=b' }, origin),
  ]).toEqual([
    '/giving',
    '/giving/to/..%2Fpeople?fund_id=..%2Fpeople',
    `${origin}/giving?source=kwa&app_guest_mode=true&fund_id=..`,
    `${origin}/giving/to/..%2F..%2Fpeople%2Fforms%2F9?source=kwa`,
  ])
})
