/*
 * Opens the setup of Apple Pay and gets a payment method for a gift. A failed setup is only
 * logged, while a failed payment is logged and thrown to the caller.
 */
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { payments } from '@/platform/payments/payments'
import type { DonationDetails } from '../rules/donation_bodies'

/** The wallet's own words, for people to read. */
export class ApplePayError extends Error {
  /**
   * The provider's error code, or 'Failed' if the call itself was rejected.
   */
  readonly title: string

  constructor(title: string, message: string) {
    super(message)
    this.title = title
  }
}

export const ApplePayManager = {
  setupApplePay(): void {
    payments.openApplePaySetup().catch(() => AnalyticsManager.logError('SetupApplePay error'))
  },

  async getApplePayToken(details: DonationDetails): Promise<{ id: string }> {
    const amount = String(details.totalDonation)
    // Both lines carry the full amount, since Apple Pay shows the last one as the total: a gift of
    // 25 gives '25' twice, not 50.
    const labels = [details.selectedFund.attributes.name ?? '', `${details.orgName} (via Kirkway)`]
    // The catch gives a rejection the shape of a returned error, so one branch handles both.
    const { error, paymentMethod } = await payments
      .createApplePayMethod({
        cartItems: labels.map((label) => ({ label, amount })),
        merchantCountryCode: details.organizationCountryCode,
        currencyCode: details.organizationCurrencyCode,
      })
      .catch(({ message }: Error) => ({ error: { code: 'Failed', message }, paymentMethod: undefined }))
    if (error) {
      AnalyticsManager.logError('Donation using ApplePay failed')
      throw new ApplePayError(error.code, error.message)
    }
    AnalyticsManager.logSuccess('Donation using ApplePay succeeded')
    return paymentMethod
  },
}
