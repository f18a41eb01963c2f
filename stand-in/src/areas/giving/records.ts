// Builders for what a church and its people have of giving.
import { type Attributes, refer, type StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { type Schedule, startDates } from './schedules.ts'

/** They go out in a document's `meta`. */
export const givingFlags = {
  stripe_payment_element: false,
  stripe_plaid_testmode: false,
  stripe_plaid_testmode_suppress_testcardmessage: false,
  stripe_connections: false,
  disable_ios_in_app_donations: false,
  web_wrapped_donation_form: false,
  monorepo_donation_form: false,
  web_wrapped_giving_experience: false,
  monorepo_my_giving: false,
  nondeductible_giving: false,
  in_kind_donations: false,
}

/** All switches of a church, for both services: `control.change({ type: 'GivingSettings', id: grace, attributes })`. */
export function givingSettings({ store }: Pick<World, 'store'>, church: string): StoredRecord {
  // The record takes the church's own id, so a church has one at most. A second call gives back
  // what is stored and never returns to the defaults below.
  const known = store.find('GivingSettings', church)
  if (known) return known
  const { subdomain } = store.get('Organization', church).attributes
  const attributes = {
    ...givingFlags,
    accepting_donations: true,
    ach_allowed: true,
    credit_cards_allowed: true,
    approved_for_apple_pay: false,
    allow_fee_coverage: false,
    giving_email_address: `giving@${subdomain}.example`,
    stripe_connect_publishable_key: `pk_stand_in_${subdomain}`,
    stripe_connect_test_publishable_key: `pk_stand_in_test_${subdomain}`,
    stripe_account_identifier: `acct_${subdomain}`,
    stripe_microdeposits_enabled: true,
    use_saved_payment_methods: false,
    fee_rates: { card: { flat_cents: 30, percentage: 0.029 }, bank_account: { flat_cents: 25, percentage: 0 } },
    // "receipt", "delayed", "undecided", "processing", or at which check it is decided: "succeeded at 1", "failed at 2".
    next_gift: null,
  }
  return store.add({ type: 'GivingSettings', id: church, church, attributes })
}

/**
 * Whatever a caller adds beyond the known fields ends up as an attribute. Each builder takes `id`
 * out first, so that it names the record and isn't repeated among its attributes.
 */
type Given = Attributes & { id?: string | undefined }

export function addFund({ store }: World, { id, church, ...given }: Given & { church: string; name: string }) {
  // Worked out before the attributes because `public_url` needs it too: "Youth Camp" gives
  // `youth-camp` and `/giving/to/youth-camp`. Only spaces are replaced.
  const slug = given['slug'] ?? given.name.toLowerCase().replaceAll(' ', '-')
  const attributes = { description: null, slug, public_url: `/giving/to/${slug}`, visibility: 'everywhere', ...given }
  return store.add({ type: 'Fund', id, church, attributes })
}

/** A debit card, without a word about it. */
export function addPaymentMethod(world: World, person: StoredRecord, { id, ...given }: Given = {}): StoredRecord {
  const now = world.clock.now().toISOString()
  // Read ahead of the attributes so that `verified_at` agrees with it: `verified: false` leaves
  // the time null unless the caller gives one.
  const verified = given['verified'] ?? true
  const attributes = {
    brand: 'Visa',
    last4: '4242',
    method_type: 'card',
    method_subtype: 'debit',
    verification_method: null,
    verified,
    created_at: now,
    verified_at: verified ? now : null,
    ...given,
  }
  const relationships = { person: refer(person) }
  return world.store.add({ type: 'PaymentMethod', id, church: person.church, attributes, relationships })
}

/**
 * Given to `addPaymentMethod`, it replaces the brand and both types of the card, while `last4`
 * stays 4242. Its `method_type` is what `addDonation` looks for to record a gift as `ach`.
 */
export const bankAccount = { brand: 'First Community Bank', method_type: 'bank_account', method_subtype: 'checking' }

/** What goes to one fund. */
export interface Share {
  /**
   * The id of the designation, not of the fund.
   */
  id?: string | undefined
  fund: StoredRecord
  cents: number
}

/**
 * Stores one record for each share and gives references in the same order, ready to stand as a
 * gift's `designations`. Shares of 5000 and 2500 cents make two records; no total is stored with
 * them.
 */
export const addDesignations = (
  { store }: World,
  type: 'Designation' | 'RecurringDonationDesignation',
  shares: Share[],
) =>
  shares.map(({ id, fund, cents }) =>
    refer(
      store.add({
        type,
        id,
        church: fund.church,
        attributes: { amount_cents: cents },
        relationships: { fund: refer(fund) },
      }),
    ),
  )

export interface NewDonation extends Given {
  shares: Share[]
  /** Gives the `payment_…` attributes. */
  method?: Pick<StoredRecord, 'attributes'> | undefined
  /**
   * Only this is linked as the payment source. `method` merely lends its brand, last digits and
   * type, so a gift can describe a card without pointing to one.
   */
  source?: StoredRecord | undefined
  recurring?: StoredRecord | undefined
}

export function addDonation(world: World, person: StoredRecord, gift: NewDonation): StoredRecord {
  const { id, shares, method, source, recurring, ...given } = gift
  // These defaults replace what is undefined, not what is null. Without a method the gift counts
  // as paid by card.
  const { brand = 'Visa', last4 = '4242', method_type } = method?.attributes ?? {}
  const isByBank = method_type === 'bank_account'
  const now = world.clock.now().toISOString()
  // A gift with a past `received_at` is also created at that time, unless `created_at` is given as
  // well. With `received_at: null` it is created now and stays unreceived.
  return world.store.add({
    type: 'Donation',
    id,
    church: person.church,
    attributes: {
      created_at: given['received_at'] ?? now,
      received_at: now,
      refunded: false,
      failed_at: null,
      tax_deductible: true,
      fee_covered: false,
      payment_method: isByBank ? 'ach' : 'card',
      payment_brand: brand,
      payment_last4: last4,
      payment_expiration: isByBank ? null : '12/27',
      ...given,
    },
    relationships: {
      person: refer(person),
      designations: addDesignations(world, 'Designation', shares),
      payment_source: source ? refer(source) : null,
      recurring_donation: recurring ? refer(recurring) : null,
    },
  })
}

interface NewRecurringDonation extends Given {
  shares: Share[]
  schedule?: Schedule
  method?: StoredRecord | undefined
}

export function addRecurringDonation(world: World, person: StoredRecord, gift: NewRecurringDonation): StoredRecord {
  // Weekday 0 is Sunday, as in the list of `schedules.ts`.
  const { id, shares, method, schedule = { weekday: { weekday: 0 } }, ...given } = gift
  // The first occurrence is never today: added on a Sunday, a gift for Sundays is next due a week
  // later. Unlike a donation, the record links its payment method and copies nothing from it.
  return world.store.add({
    type: 'RecurringDonation',
    id,
    church: person.church,
    attributes: {
      created_at: world.clock.now().toISOString(),
      schedule,
      next_occurrence: given['next_occurrence'] ?? startDates(world, person.church ?? '', schedule)[0],
      on_hold_indefinitely: false,
      release_hold_at: null,
      ...given,
    },
    relationships: {
      person: refer(person),
      designations: addDesignations(world, 'RecurringDonationDesignation', shares),
      payment_method: method ? refer(method) : null,
    },
  })
}
