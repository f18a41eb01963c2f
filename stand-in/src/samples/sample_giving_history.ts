// Ann gives jointly with Ben at Grace, and now and then at Riverside. Ruth has given nothing.

import { addDonation, addRecurringDonation, type NewDonation } from '../areas/giving/records.ts'
import { addInKindDonation, addPledge, addStatement, giveJointly } from '../areas/my-giving/records.ts'
import { churchTime } from '../frame/church_time.ts'
import { wholeDay } from '../frame/wall_time.ts'
import type { World } from '../frame/world.ts'
import { cast } from './cast.ts'
import { grace } from './sample_churches.ts'
import { fundIds, methodIds, recurringIds } from './sample_giving.ts'
import { ann } from './sample_people.ts'

/** The newest of the 60 gifts at Grace, in this order. Those with and without a source are not deductible. */
export const donationIds = {
  pending: '701',
  recurring: '702',
  twoFunds: '703',
  bensRecurring: '704',
  failed: '705',
  refunded: '706',
  withSource: '707',
  withoutSource: '708',
  cash: '709',
}

/** What the samples below are made of. */
function atGrace(world: World) {
  // The lookups need Ann's profile and the three funds in the store, so addSampleGiving has to run
  // before anything that calls this.
  const { store } = world
  const fund = (id: string) => store.get('Fund', id)
  const general = fund(fundIds.general)
  // Days are counted back from noon at Grace in steps of equal length. When the clocks change, the
  // local hour moves by one, which from noon can't push a gift onto another date. A negative
  // number gives a time in the future, as the end of the pledges does.
  const noon = Date.parse(churchTime(world, grace, 0, '12:00'))
  const daysAgo = (days: number) => new Date(noon - days * wholeDay).toISOString()
  return {
    person: store.get('Person', ann.atGrace),
    general,
    missions: fund(fundIds.missions),
    shelter: fund(fundIds.winterShelter),
    daysAgo,
    // The first ten characters of an ISO time are its date, here the date in UTC.
    dayAgo: (days: number) => daysAgo(days).slice(0, 10),
    toGeneral: (dollars: number) => [{ fund: general, cents: dollars * 100 }],
  }
}

/**
 * This is spread into a gift that no card or account paid for. The digits and the expiration are
 * set to null outright, and the method doubles as the brand.
 */
const paidBy = (payment_method: string) => ({
  payment_method,
  payment_brand: payment_method,
  payment_last4: null,
  payment_expiration: null,
})

/**
 * Ben has to be in the store as well as Ann, and so do the bank account and the weekly gift from
 * the giving samples.
 */
function addGifts(world: World): void {
  const { store } = world
  const { person, missions, shelter, daysAgo, dayAgo, toGeneral } = atGrace(world)
  const ben = store.get('Person', cast.ben)
  giveJointly(world, person, ben)

  const bank = store.get('PaymentMethod', methodIds.bank)
  const weekly = store.get('RecurringDonation', recurringIds.weekly)
  // Ben's recurring gift has no fixed id, so the record is kept in a variable for his donation
  // below to point to.
  const bens = addRecurringDonation(world, ben, { shares: toGeneral(30), schedule: { day_in_month: { day: 15 } } })
  const attributes = { name: 'first community bank', humanized_payment_source_type: 'CHECK' }
  const source = store.add({ type: 'PaymentSource', church: grace, attributes })
  // The type takes its keys from donationIds, so a name added there without a gift here doesn't
  // compile.
  const newest: Record<keyof typeof donationIds, NewDonation> = {
    pending: { shares: toGeneral(75), method: bank, received_at: null },
    recurring: { shares: toGeneral(50), recurring: weekly },
    twoFunds: { shares: [...toGeneral(80), { fund: missions, cents: 4000 }] },
    bensRecurring: { shares: toGeneral(30), recurring: bens, payment_brand: 'MasterCard', payment_last4: '5100' },
    failed: { shares: toGeneral(60), failed_at: daysAgo(49) },
    refunded: { shares: toGeneral(500), refunded: true },
    withSource: { shares: toGeneral(1250), ...paidBy('check'), tax_deductible: false, source },
    withoutSource: { shares: [{ fund: shelter, cents: 1800 }], tax_deductible: false },
    cash: { shares: toGeneral(20), ...paidBy('cash') },
  }
  // Object.entries keeps the order in which the names were written, and that order decides the
  // dates: pending is at place 0 and cash at place 8. Moving a line in donationIds moves its gift
  // in time.
  const named = Object.entries(donationIds).map(([name, id]) => ({ id, ...newest[name as keyof typeof newest] }))
  for (let place = 0; place < 60; place += 1) {
    // From place 9 on there is no named gift, and a plain one fills in. Place 9 is $109 from the
    // bank account, since 9 divides by three; place 10 is $110 without a method.
    const gift = named[place] ?? { shares: toGeneral(100 + place), method: place % 3 === 0 ? bank : undefined }
    // Gifts lie twelve days apart, from 1 day ago at place 0 to 709 days ago at place 59. Place 4
    // falls 49 days ago, the same day that the failed gift carries in failed_at, so the two
    // numbers must change together.
    const time = daysAgo(1 + 12 * place)
    // Places 3, 16, 29, 42 and 55 are Ben's, and place 3 is the one made from his recurring gift.
    // The gift is spread last, so the null of the pending one replaces the time in received_at.
    addDonation(world, place % 13 === 3 ? ben : person, { created_at: time, received_at: time, ...gift })
  }

  addInKindDonation(world, person, {
    description: 'Upright piano',
    fund: missions,
    received_on: dayAgo(40),
    valuation_cents: 120_000,
  })
  // Unlike the piano, the coats come without a valuation.
  addInKindDonation(world, person, { description: 'Twelve winter coats', fund: shelter, received_on: dayAgo(90) })
}

/**
 * The pledges cover different states. The first two name no pledged amount. Youth Hall has $700
 * given towards $600 from Ann and $400 from the joint giver, Warm Nights ended $30 short, and
 * Organ Repair is $60.50 over its $200.
 */
function addPledges(world: World): void {
  const { person, general, missions, shelter, daysAgo } = atGrace(world)
  const pledges = [
    { name: 'New Roof', fund: general, donatedCents: 25_000, showsGoal: true },
    { name: 'Wells in Kenya', fund: missions, donatedCents: 5000 },
    { name: 'Youth Hall', fund: general, cents: 60_000, jointGiverCents: 40_000, donatedCents: 70_000 },
    { name: 'Warm Nights', fund: shelter, cents: 30_000, donatedCents: 27_000, ends_at: daysAgo(20) },
    { name: 'Organ Repair', fund: general, cents: 20_000, donatedCents: 26_050 },
  ]
  for (const [place, pledge] of pledges.entries()) {
    // Starts lie 60 days apart, from 60 to 300 days ago, and a pledge ends 200 days from now
    // unless it says otherwise. Warm Nights does, which works because the pledge is spread after
    // the default.
    addPledge(world, person, { starts_at: daysAgo(60 * (place + 1)), ends_at: daysAgo(-200), ...pledge })
  }
}

export function addSampleHistory(world: World): void {
  addGifts(world)
  addPledges(world)
  const { person, daysAgo } = atGrace(world)
  // These years are fixed and don't move with today's date, unlike the gifts.
  for (const year of [2024, 2025]) addStatement(world, person, year)

  const atRiverside = world.store.get('Person', ann.atRiverside)
  const shares = [{ fund: world.store.get('Fund', fundIds.riverside), cents: 4500 }]
  // The three gifts at Riverside are $45 each, and their times are still counted from noon at
  // Grace.
  for (const days of [6, 41, 97]) addDonation(world, atRiverside, { shares, received_at: daysAgo(days) })
  addStatement(world, atRiverside, 2024)
}

/** Older than the samples. The amounts and names tell a row's place in its list. */
export function addLongHistory(world: World): void {
  // General is renamed to fund so that the calls below can pass it in short form.
  const { person, general: fund, daysAgo, dayAgo, toGeneral } = atGrace(world)
  const method = world.store.get('PaymentMethod', methodIds.visa)
  // Both ends are included: places(61, 63) gives 61, 62 and 63. The ranges below start right after
  // the number of samples that addSampleHistory and addSampleGiving leave, so a sample added there
  // shifts them.
  const places = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, step) => first + step)
  // Sixty gifts come first, the oldest 709 days ago. Place 61 is $61 and 761 days old, so the new
  // ones follow without overlap and the list ends at 1500.
  for (const place of places(61, 1500)) {
    addDonation(world, person, { shares: toGeneral(place), received_at: daysAgo(700 + place) })
  }
  // Ann has five sample gifts of this kind, the oldest from 304 days ago. Place 6 is $1006 and
  // began 406 days ago.
  for (const place of places(6, 101)) {
    addRecurringDonation(world, person, { shares: toGeneral(1000 + place), method, created_at: daysAgo(400 + place) })
  }
  // The piano and the coats are places 1 and 2. Place 3 was received 103 days ago, before the
  // coats.
  for (const place of places(3, 60)) {
    addInKindDonation(world, person, { description: `Box of books ${place}`, fund, received_on: dayAgo(100 + place) })
  }
  // Five sample pledges come first. Campaign 6 ran from 406 to 6 days ago with 9000 cents given,
  // and the later places have ended too, each a day earlier than the one before.
  for (const place of places(6, 60)) {
    const period = { starts_at: daysAgo(400 + place), ends_at: daysAgo(place) }
    addPledge(world, person, { name: `Campaign ${place}`, fund, donatedCents: 1500 * place, ...period })
  }
  // These 28 years and the two from the samples make thirty statements for Ann at Grace.
  for (const year of places(1996, 2023)) addStatement(world, person, year)
}
