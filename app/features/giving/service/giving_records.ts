// The service's records about giving. Their amounts are whole cents; an attribute that is absent is false or empty.

import type { Document, Reference, Resource } from '@/core-services/requests/json_api'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import type { PAYMENT_METHOD_TYPES } from './giving_constants'

type Sparse<Attributes> = Resource<{ [Name in keyof Attributes]?: Attributes[Name] | null }>
type Flags<Name extends string> = { meta?: { [Flag in Name]?: boolean } | undefined }

interface PaymentAttributes {
  ach_allowed: boolean
  credit_cards_allowed: boolean
  stripe_connect_publishable_key: string
  stripe_connect_test_publishable_key: string
  stripe_account_identifier: string
}

type PaymentFlag =
  | 'stripe_payment_element'
  | 'stripe_plaid_testmode'
  | 'stripe_plaid_testmode_suppress_testcardmessage'
  | 'stripe_connections'

/** What the giving and the payments organization have in common. */
export type PayingOrg = Sparse<PaymentAttributes> & Flags<PaymentFlag>

export type PaymentsOrg = Sparse<PaymentAttributes & { product_features: { use_saved_payment_methods?: boolean } }> &
  Flags<PaymentFlag>

export type GivingOrg = Sparse<
  PaymentAttributes & {
    approved_for_apple_pay: boolean
    allow_fee_coverage: boolean
    accepting_donations: boolean
    giving_email_address: string
  }
> &
  Flags<
    | PaymentFlag
    | 'disable_ios_in_app_donations'
    | 'web_wrapped_donation_form'
    | 'monorepo_donation_form'
    | 'web_wrapped_giving_experience'
    | 'monorepo_my_giving'
    | 'nondeductible_giving'
    | 'in_kind_donations'
  >

export type Donor = Sparse<{
  first_name: string
  last_name: string
  email_addresses: string[]
  sends_receipts: string
  giving_preferred_email_address: string
  any_nondeductible_donations: boolean
}>

export type Fund = Sparse<{ name: string; description: string; slug: string; public_url: string; visibility: string }>

export type Donation = Sparse<{
  /** Absent while the gift is pending. */
  received_at: string
  refunded: boolean
  failed_at: string
  tax_deductible: boolean
  /** "card", "ach", "cash" or "check". */
  payment_method: string
  payment_brand: string
  payment_last4: string
  payment_expiration: string
}>

/** The share of a gift, or of a recurring one, that goes to one fund. */
export type Designation = Sparse<{ amount_cents: number }>

export type PaymentSource = Sparse<{ name: string; humanized_payment_source_type: string }>

export type InKindDonation = Sparse<{
  description: string
  received_on: CalendarDate
  valuation_cents: number
  valuation_currency: string
}>

/** The `joint_…` amounts are those of the person and their joint giver together. */
export type Pledge = Sparse<{
  amount_cents: number
  joint_giver_amount_cents: number
  joint_amount_cents: number
  joint_donated_total_cents: number
  /** As it is shown: "25%". */
  joint_progress_percent: string
}>

export type PledgeCampaign = Sparse<{
  name: string
  starts_at: string
  ends_at: string
  goal_cents: number
  received_total_cents: number
  received_of_goal_percent: string
  show_goal_in_kirkway_app: boolean
}>

export type PaymentMethod = Sparse<{
  /** Of the card, or the bank's name. */
  brand: string
  last4: string
  verification_method: string
  method_type: string
  method_subtype: string
  method_supertype: string
  verified: boolean
  is_verified: boolean
  created_at: string
  verified_at: string
}>

export interface PaymentOption {
  /** The record's for a saved method, else the kind itself. */
  id: string
  type: keyof typeof PAYMENT_METHOD_TYPES
  data?: Pick<PaymentMethod, 'attributes'>
}

/** The service's own word for a weekday or a day of the month. */
export type DayValue = string | number

/** Has one member, which names its kind. */
export interface DonationSchedule {
  weekday?: { weekday?: DayValue | undefined }
  biweekly?: { weekday?: DayValue | undefined; start_after?: CalendarDate }
  day_in_month?: { day?: DayValue | undefined }
  union?: { day_in_month?: { day?: DayValue | undefined } }[]
}

export type RecurringDonation = Sparse<{
  schedule: DonationSchedule
  next_occurrence: CalendarDate
  on_hold_indefinitely: boolean
  release_hold_at: CalendarDate
  humanized_schedule: string
}>

/** People see the entries in the order of these tables. */
interface ScheduleTables {
  human_names_to_frequencies: Record<string, string>
  schedule_types_to_frequencies: Record<string, string>
  weekdays: Record<string, DayValue>
  days: Record<string, DayValue>
  twice_monthly_options: Record<string, DonationSchedule>
}

export type SchedulesDocument = Document<Resource<{ schedules: ScheduleTables }>>

export interface RecurringDonationSchedules {
  schedules: ScheduleTables & {
    schedule_type_to_human_name: Record<string, string>
    human_name_to_schedule_type: Record<string, string>
  }
}

/** The percentage is a fraction of one. Services write such a number as a text, too. */
type FeeRate = { flat_cents?: number; percentage?: number | string | null }

export type FeeRates = Sparse<{ fee_rates: { card?: FeeRate; bank_account?: FeeRate } }>

export type SetupIntentRecord = Sparse<{ client_secret: string; customer_identifier: string }>

/** A receipt when the gift is complete; else its id names the gift whose payment is being decided. */
export type CreatedDonation = Reference & { attributes?: { delayed?: boolean } }
