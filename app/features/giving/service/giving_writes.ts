import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import type { Document } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { unlessGone } from '@/core-services/requests/request_errors'
import { Request } from '@/core-services/signed-requests/request'
import { donationBodyWithPaymentMethod, type EditingDetails } from '../rules/donation_bodies'
import { recurringDonationsPath } from './giving_reads'
import type { Donor, SetupIntentRecord } from './giving_records'
import { givingVersion, withData } from './giving_request'

const methodsPath = '/giving/v2/me/payment_methods'

const recurringDonationPath = (id: string) => `${recurringDonationsPath}/${pathSegment(id)}`

export const saveEditedRecurringDonation = (id: string, details: EditingDetails): Promise<unknown> =>
  Request.patch(recurringDonationPath(id), donationBodyWithPaymentMethod(details), givingVersion)

export const deleteRecurringDonation = (id: string): Promise<unknown> =>
  Request.delete(recurringDonationPath(id), givingVersion).catch(unlessGone)

export type GivingPreferences = Pick<Donor['attributes'], 'sends_receipts' | 'giving_preferred_email_address'>

/** Only what was chosen: another phone may have changed the rest. */
export const updateMyGivingPrefrences = (changes: GivingPreferences): Promise<unknown> =>
  Request.patch('/giving/v2/me', { data: { attributes: changes } }, givingVersion)

/** What the payments provider has made of a card or an account. */
export interface SaveDetails {
  token?: string
  setupIntent?: string
  stripe_type?: 'bank_account'
}

export function savePaymentMethod({ token, setupIntent, stripe_type }: SaveDetails): Promise<unknown> {
  const attributes = { ...(token ? { stripe_token: token } : { stripe_setup_intent: setupIntent }), stripe_type }
  return Request.post(methodsPath, { data: { attributes } }, givingVersion)
}

export const deletePaymentMethod = (id: string): Promise<unknown> =>
  Request.delete(`${methodsPath}/${pathSegment(id)}`, givingVersion).catch(unlessGone)

/** The two deposits in cents, or the code that came with one. */
export type VerificationProof = { amounts: number[] } | { descriptor_code: string }

export const verifyPaymentMethod = (id: string, attributes: VerificationProof): Promise<unknown> =>
  Request.post(`${methodsPath}/${pathSegment(id)}/verify`, { data: { attributes } }, givingVersion)

/** Null for a request that fails. */
export async function setupIntentFrom(request: Promise<Document<SetupIntentRecord>>) {
  try {
    return withData(await request)
  } catch (error) {
    AnalyticsManager.logError('Fetch Stripe Setup Intent Error', { error_data: (error as Error).message })
    return null
  }
}

export const createStripeSetupIntent = () =>
  setupIntentFrom(Request.post('/giving/v2/me/stripe_setup_intent', {}, givingVersion))

/** The address of a page below the church's "/giving", with the person's login. None after a failure, which is told. */
export async function signedGivingAddress(path: string): Promise<string | undefined> {
  try {
    return await Request.signedLogin(`/giving${path}`)
  } catch (error) {
    uILogAlert({ type: 'error', title: 'Failed to create link. Please try again', error })
    return undefined
  }
}
