// Grace gives in the app, Riverside on its own pages; Harbor has no Giving, but keeps payment methods.
import {
  addFund,
  addPaymentMethod,
  addRecurringDonation,
  bankAccount,
  givingSettings,
} from '../areas/giving/records.ts'
import { twiceMonthly } from '../areas/giving/schedules.ts'
import { churchTime } from '../frame/church_time.ts'
import type { Attributes } from '../frame/record_store.ts'
import type { World } from '../frame/world.ts'
import { grace, harbor, riverside } from './sample_churches.ts'
import { ann } from './sample_people.ts'

/** Building is hidden. The last two are Riverside's; the page of its roof never says that it has loaded. */
export const fundIds = { general: '5', missions: '6', winterShelter: '7', building: '8', riverside: '21', roof: '22' }

/** Ann's at Grace. The MasterCard and the unverified accounts serve no recurring gift. */
export const methodIds = { visa: '81', masterCard: '82', bank: '83', byDeposits: '84', byAmounts: '85', byCode: '86' }

/** Ann's at Grace: $50; $25 and $10; $100; $40; and one on hold, without a method. */
export const recurringIds = { weekly: '91', split: '92', monthly: '93', twiceMonthly: '94', onHold: '95' }

/**
 * Ann's profile at Grace must already be in the store. Funds and payment methods come before the
 * recurring gifts, because the gifts hold the records that the helpers return, not their ids.
 */
function addGraceGiving(world: World): void {
  // The extra attributes are spread last, so they add to the fixed ones or replace them.
  const fund = (id: string, name: string, given: Attributes = {}) =>
    addFund(world, { id, church: grace, name, ...given })
  const general = fund(fundIds.general, 'General')
  const missions = fund(fundIds.missions, 'Missions', { description: 'For our partners in Brazil and Kenya.' })
  fund(fundIds.winterShelter, 'Winter shelter')
  fund(fundIds.building, 'Building', { visibility: 'hidden' })

  const person = world.store.get('Person', ann.atGrace)
  // Negative days lie in the past. Methods date from 400 days ago, the bank account was verified
  // three days later, and the oldest recurring gift began 304 days ago, so no gift is older than
  // the method that pays for it.
  const created_at = churchTime(world, grace, -400, '10:00')
  const method = (id: string, given: Attributes = {}) => addPaymentMethod(world, person, { id, created_at, ...given })
  // The shared bank attributes come first, so the brand, the digits and the verified flag given
  // here win over them. The three accounts made this way differ in id, digits and the way they
  // wait to be verified.
  const unverified = (id: string, last4: string, verification_method: string) =>
    method(id, { ...bankAccount, brand: 'Lakeside Bank', last4, verified: false, verification_method })
  // Nothing but an id is given, so the card's brand and digits come from addPaymentMethod.
  const visa = method(methodIds.visa)
  method(methodIds.masterCard, { brand: 'MasterCard', last4: '4444', method_subtype: 'credit' })
  const bank = method(methodIds.bank, {
    ...bankAccount,
    last4: '1234',
    verified_at: churchTime(world, grace, -397, '10:00'),
  })
  unverified(methodIds.byDeposits, '1111', 'stripe_microdeposit')
  unverified(methodIds.byAmounts, '2222', 'stripe_connections_microdeposit_amounts')
  unverified(methodIds.byCode, '3333', 'stripe_connections_microdeposit_descriptor_code')

  // A gift is a list of shares, each with a fund and an amount in cents. This makes the list for a
  // gift that goes to General alone or starts with it.
  const toGeneral = (cents: number) => [{ fund: general, cents }]
  // The split gift has two shares, 2500 and 1000 cents, so it comes to $35. Weekly and on hold
  // name no schedule and take what addRecurringDonation gives them.
  const gifts = [
    { id: recurringIds.weekly, method: visa, shares: toGeneral(5000) },
    {
      id: recurringIds.split,
      method: visa,
      shares: [...toGeneral(2500), { fund: missions, cents: 1000 }],
      schedule: { biweekly: { weekday: 5 } },
    },
    { id: recurringIds.monthly, method: bank, shares: toGeneral(10_000), schedule: { day_in_month: { day: 1 } } },
    {
      id: recurringIds.twiceMonthly,
      method: bank,
      shares: [{ fund: missions, cents: 4000 }],
      schedule: twiceMonthly(1, 15),
    },
    { id: recurringIds.onHold, shares: toGeneral(1500), on_hold_indefinitely: true },
  ]
  // The index sets the gifts a day apart: weekly began 300 days ago, split 301 and the one on hold
  // 304. The list therefore runs from newest to oldest.
  for (const [index, gift] of gifts.entries()) {
    addRecurringDonation(world, person, { ...gift, created_at: churchTime(world, grace, -300 - index, '10:00') })
  }
}

/**
 * Run this after the churches and people are in the store, since the gifts at Grace look up Ann.
 * The history samples in turn look up the funds, methods and recurring gifts made here by their
 * fixed ids.
 */
export function addSampleGiving(world: World): void {
  const set = (church: string, attributes: Attributes) =>
    world.store.change(givingSettings(world, church), { attributes })
  set(grace, {
    allow_fee_coverage: true,
    approved_for_apple_pay: true,
    in_kind_donations: true,
    nondeductible_giving: true,
  })
  set(riverside, {
    web_wrapped_donation_form: true,
    monorepo_donation_form: true,
    web_wrapped_giving_experience: true,
    monorepo_my_giving: true,
  })
  // Harbor gets settings but no fund.
  set(harbor, { use_saved_payment_methods: true, stripe_payment_element: true })

  addGraceGiving(world)
  addFund(world, { id: fundIds.riverside, church: riverside, name: 'General' })
  addFund(world, { id: fundIds.roof, church: riverside, name: 'Roof' })
}

/**
 * This adds to the samples and doesn't replace them. Numbers go on from what is there: three funds
 * of Grace are not marked hidden, so the new ones start at 4 and bring these to 120.
 */
export function addBigGiver(world: World): void {
  const person = world.store.get('Person', ann.atGrace)
  for (let number = 4; number <= 120; number += 1) addFund(world, { church: grace, name: `Fund ${number}` })
  const brands = ['Visa', 'American Express', 'Discover', 'Lighthouse Card']
  // Ann has six methods from the samples, so 7 to 30 makes thirty. The brand follows the remainder
  // by four: number 7 gives 3, a Lighthouse Card ending in 9007, and number 8 gives 0, a Visa
  // ending in 9008.
  for (let number = 7; number <= 30; number += 1) {
    addPaymentMethod(world, person, { brand: brands[number % brands.length], last4: String(9000 + number) })
  }
}
