import { operatingSystem } from '@/platform/device/operating_system'
import type { GivingOrg, PayingOrg } from '../service/giving_records'

export const inAppPaymentApproved = (org: GivingOrg): boolean =>
  operatingSystem === 'android' || !!org.attributes.approved_for_apple_pay

/** Whether screens tell of the provider's test values. */
export const isOrgInTestMode = (org: PayingOrg | undefined): boolean =>
  !!org?.meta?.stripe_plaid_testmode && !org.meta.stripe_plaid_testmode_suppress_testcardmessage

/** In test mode never the live key. */
export function orgsStripeKey({ attributes, meta }: PayingOrg): string | null {
  const isTest = meta?.stripe_plaid_testmode
  return (isTest ? attributes.stripe_connect_test_publishable_key : attributes.stripe_connect_publishable_key) || null
}

/** Whether the church's own page takes the place of pad and form. */
export const usesWebDonationForm = (org: GivingOrg | undefined): boolean =>
  !!org?.meta?.web_wrapped_donation_form && !!org.meta.monorepo_donation_form
