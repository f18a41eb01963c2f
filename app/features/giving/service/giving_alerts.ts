import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { Alert } from '@/platform/windows/alert'
import { formattedCurrencyText } from '@/ui-foundation/money_text'
import { MINIMUM_CENTS } from '../rules/amounts'

const BURST = 1000

let burstTimer: ReturnType<typeof setTimeout> | undefined

/** Reads fail together. Of a burst the first alert shows at once, and the last when the burst is over. */
export function loadingErrorAlert(message: string, error?: unknown): void {
  const show = () => alertOops(message, error)
  const isHeld = burstTimer !== undefined
  clearTimeout(burstTimer)
  burstTimer = setTimeout(() => {
    burstTimer = undefined
    if (isHeld) show()
  }, BURST)
  if (!isHeld) show()
}

export const occurrenceFetchErrorAlert = (error: unknown) =>
  alertOops('There was a network error loading start dates, please select a frequency to try again,', error)

export const donationErrorAlert = (error: unknown) =>
  uILogAlert({
    type: 'error',
    title: 'Donation Error',
    message: 'There was an error processing your donation. Please check the payment details and try again.',
    error,
    buttons: [{ text: 'OK' }],
  })

export const minimumDonationAlert = () =>
  Alert.alert(`Minimum donation is ${formattedCurrencyText(MINIMUM_CENTS)}`, 'Please try again.', [{ text: 'OK' }])

/** For what is missing in a form: nothing to log. */
export const incompleteAlert = (message: string) => Alert.alert('Oops!', message, [{ text: 'OK' }])
