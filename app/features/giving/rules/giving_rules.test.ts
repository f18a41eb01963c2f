import { scheduleTables } from 'stand-in/src/areas/giving/schedules.ts'
import { editingDetails, editOf, nextOn, paused, rescheduled, resumed } from '../editor/donation_edit'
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
import { compileAvailablePaymentMethods, savedOption, unchosenOption } from './payment_options'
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
    expect(JSON.parse(donationBodyWithToken(details, { id: 'pm_1' })).data).toEqual({
      attributes: { fee_covered: true, next_occurrence: '2024-03-01', schedule, stripe_token: 'pm_1' },
    })
    const query = new URL(pathForWebviewDonation(details), 'https://grace.example').searchParams
    expect(JSON.parse(query.get('schedule') ?? '')).toEqual(schedule)
    expect(query.get('next_occurrence')).toBe('{"next_occurrence":"2024-03-01"}')
  })
})

describe('a gift that is paused until a date', () => {
  const schedule = { biweekly: { weekday: 5, start_after: '2026-01-01' } }
  const stored = editOf({
    data: record('1', { schedule, next_occurrence: '2027-03-05', release_hold_at: '2027-03-01' }),
  })
  const dates = ['2027-01-01', '2027-01-08']

  test.each([
    ['untouched', {}, dates, ['2027-03-05', false, '2027-03-01']],
    ['paused', paused, dates, ['2027-03-05', true, undefined]],
    ['resumed', resumed(stored), dates, ['2027-01-01', false, undefined]],
    ['resumed without dates', resumed(stored), [], ['2027-03-05', false, undefined]],
    ['given a date', nextOn('2027-01-08'), dates, ['2027-01-08', false, undefined]],
    ['rescheduled', rescheduled(schedule), dates, ['2027-01-01', false, '2027-03-01']],
    [
      'opened before its day and saved after it',
      { nextOccurrence: '2024-03-01', nextOccurrenceAsOf: '2024-02-29' },
      dates,
      [undefined, false, '2027-03-01'],
    ],
  ])('is saved when %s', (_name, change, coming, [next_occurrence, on_hold_indefinitely, release_hold_at]) => {
    const body = donationBodyWithPaymentMethod(editingDetails({ ...stored, ...change }, coming, schedules))
    const timing = { next_occurrence, on_hold_indefinitely, release_hold_at }
    expect(JSON.parse(body).data.attributes).toEqual({ ...timing, schedule: { biweekly: { weekday: 5 } } })
  })
})

test('a kind of schedule that the app does not know is left as it is', () => {
  const edit = editOf({ data: record('1', { schedule: { quarterly: { day: 3 } } as DonationSchedule }) })
  const body = donationBodyWithPaymentMethod(editingDetails(edit, [], schedules))
  expect(JSON.parse(body).data.attributes).toEqual({ on_hold_indefinitely: false })
})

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
  [['visa', 'addDebitCredit'], ['addDebitCredit'], 'addDebitCredit'],
  [['addDebitCredit'], ['unverified', 'visa', 'addDebitCredit'], 'visa'],
  [['setupApplePay', 'visa'], ['setupApplePay', 'visa', 'debit'], 'debit'],
  [['setupApplePay', 'visa'], ['applePay', 'visa'], 'applePay'],
])('who was offered %p, and then %p, gives with %s unless they choose', (offered, options, chosen) => {
  const optionOf = (id: string): PaymentOption =>
    id in PAYMENT_METHOD_TYPES
      ? { id, type: id as PaymentOption['type'] }
      : savedOption(record(id, { verified: id !== 'unverified' }))
  expect(unchosenOption(offered.map(optionOf), options.map(optionOf))?.id).toBe(chosen)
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
