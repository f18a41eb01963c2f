// The ways that a new gift can take. A callback that gets an error finds its alert shown.
import { sessionGeneration } from '@/core-services/app-state/session_control'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import {
  type DonationDetails,
  donationBodyWithPaymentMethod,
  donationBodyWithToken,
  pathForWebviewDonation,
} from '../rules/donation_bodies'
import {
  type CreationResult,
  type DonationCallback,
  makeDonation,
  makeRecurringDonation,
  pollDonationStatus,
} from '../service/donation_requests'
import { PAYMENT_METHOD_TYPES } from '../service/giving_constants'
import type { PaymentOption } from '../service/giving_records'
import { makeWebviewDonation } from '../service/giving_writes'
import { ApplePayManager } from './apple_pay_manager'

function logOutcome(road: string, { error }: CreationResult): void {
  if (error) AnalyticsManager.logError(`${road} failed`)
  else AnalyticsManager.logSuccess(`${road} succeeded`)
}

function processDonationResult(result: CreationResult, callback: DonationCallback): void {
  if (result.result !== 'ok') callback(result)
  else if (result.json.data.attributes?.delayed) callback({ delayed: true })
  else if (result.json.data.type === 'DonationReceipt') callback({ succeeded: true })
  else {
    pollDonationStatus(result.json.data.id, callback)
    callback({ delayed: false, inProgress: true })
  }
}

async function processUsingApplePay(
  details: DonationDetails,
  callback: DonationCallback,
  send: (body: object) => void,
) {
  const generation = sessionGeneration()
  const { error, paymentMethod } = await ApplePayManager.getApplePayToken(details)
  if (generation !== sessionGeneration()) return
  if (error) callback({ error })
  else send(donationBodyWithToken(details, paymentMethod))
}

export function processOneTimeDonation(option: PaymentOption, details: DonationDetails, callback: DonationCallback) {
  if (option.type === PAYMENT_METHOD_TYPES.PaymentMethod) {
    makeDonation(donationBodyWithPaymentMethod(details), (result) => {
      logOutcome('Donation using saved payment method', result)
      processDonationResult(result, callback)
    })
  }
  if (option.type !== PAYMENT_METHOD_TYPES.applePay) return
  if (!details.inAppPaymentApproved) callback({ error: new Error('Apple Pay not availablle on this device.') })
  else
    processUsingApplePay(details, callback, (body) =>
      makeDonation(body, (result) => processDonationResult(result, callback)),
    )
}

/** Its first payment is still to come, so nothing is polled. */
export function processRecurringDonation(option: PaymentOption, details: DonationDetails, callback: DonationCallback) {
  const send = (body: object, road: string, success: 'delayed' | 'succeeded') =>
    makeRecurringDonation(body, (result) => {
      logOutcome(`Recurring Donation using ${road}`, result)
      callback(result.result === 'ok' ? { [success]: true } : result)
    })
  if (option.type === PAYMENT_METHOD_TYPES.PaymentMethod) {
    send(donationBodyWithPaymentMethod(details), 'saved payment method', 'delayed')
  }
  if (option.type === PAYMENT_METHOD_TYPES.applePay) {
    processUsingApplePay(details, callback, (body) => send(body, 'Apple Pay', 'succeeded'))
  }
}

/** The gift is finished in the browser, and the app hears no more of it. */
export const processUsingWebview = (details: DonationDetails) => makeWebviewDonation(pathForWebviewDonation(details))
