// The ways that a new gift can take.
import { LateAnswerError } from '@/core-services/app-state/late_answers'
import { sessionGeneration } from '@/core-services/app-state/session_control'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import {
  type DonationDetails,
  donationBodyWithPaymentMethod,
  donationBodyWithToken,
  isOneTime,
  pathForWebviewDonation,
} from '../rules/donation_bodies'
import { type DonationOutcome, makeDonation, makeRecurringDonation } from '../service/donation_requests'
import { PAYMENT_METHOD_TYPES } from '../service/giving_constants'
import type { PaymentOption } from '../service/giving_records'
import { signedGivingAddress } from '../service/giving_writes'
import { sendRemembered } from '../service/unconfirmed_gift'
import { ApplePayManager } from './apple_pay_manager'

async function bodyWithApplePay(details: DonationDetails): Promise<object> {
  if (!details.inAppPaymentApproved) throw new Error('Apple Pay not availablle on this device.')
  const generation = sessionGeneration()
  const token = await ApplePayManager.getApplePayToken(details)
  if (generation !== sessionGeneration()) throw new LateAnswerError()
  return donationBodyWithToken(details, token)
}

export async function processDonation(option: PaymentOption, details: DonationDetails): Promise<DonationOutcome> {
  const isApplePay = option.type === PAYMENT_METHOD_TYPES.applePay
  const isOnce = isOneTime(details.selectedDonationFrequency)
  const body = isApplePay ? await bodyWithApplePay(details) : donationBodyWithPaymentMethod(details)
  const road = `${isOnce ? 'Donation' : 'Recurring Donation'} using ${isApplePay ? 'Apple Pay' : 'saved payment method'}`
  try {
    const outcome = await sendRemembered(details, () => (isOnce ? makeDonation : makeRecurringDonation)(body))
    AnalyticsManager.logSuccess(`${road} succeeded`)
    return outcome
  } catch (error) {
    AnalyticsManager.logError(`${road} failed`)
    throw error
  }
}

/** Where the gift is finished in the browser. The app hears no more of it. */
export const addressOfWebDonation = (details: DonationDetails) => signedGivingAddress(pathForWebviewDonation(details))
