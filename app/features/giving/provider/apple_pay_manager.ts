import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { payments } from '@/platform/payments/payments'
import { Alert } from '@/platform/windows/alert'
import type { DonationDetails } from '../rules/donation_bodies'

export const ApplePayManager = {
  setupApplePay(): void {
    payments.openApplePaySetup().catch(() => AnalyticsManager.logError('SetupApplePay error'))
  },

  /** An error has been shown by then. */
  async getApplePayToken(details: DonationDetails) {
    const amount = String(details.totalDonation)
    const labels = [details.selectedFund.attributes.name ?? '', `${details.orgName} (via Kirkway)`]
    const answer = await payments
      .createApplePayMethod({
        cartItems: labels.map((label) => ({ label, amount })),
        merchantCountryCode: details.organizationCountryCode,
        currencyCode: details.organizationCurrencyCode,
      })
      .catch(({ message }: Error) => ({ error: { code: 'Failed', message }, paymentMethod: undefined }))
    if (answer.error) {
      AnalyticsManager.logError('Donation using ApplePay failed')
      Alert.alert(answer.error.code, answer.error.message)
    } else AnalyticsManager.logSuccess('Donation using ApplePay succeeded')
    return answer
  },
}
