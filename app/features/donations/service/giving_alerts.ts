import { type LoggedAlert, uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { Alert } from '@/platform/windows/alert'

const BURST = 1000

let burstTimer: ReturnType<typeof setTimeout> | undefined

export function oopsAlert(message: string, error?: unknown, onPress?: () => void): void {
  const buttons: LoggedAlert['buttons'] = [{ text: 'OK', ...(onPress && { onPress }) }]
  uILogAlert({ type: 'error', title: 'Oops!', message, error, buttons })
}

/** Reads fail together. Of a burst the first alert shows at once, and the last when the burst is over. */
export function loadingErrorAlert(
  message = 'There was a problem loading Giving information.',
  onPress?: () => void,
  error?: unknown,
): void {
  const show = () => oopsAlert(message, error, onPress)
  const isHeld = burstTimer !== undefined
  clearTimeout(burstTimer)
  burstTimer = setTimeout(() => {
    burstTimer = undefined
    if (isHeld) show()
  }, BURST)
  if (!isHeld) show()
}

export const occurrenceFetchErrorAlert = (error: unknown) =>
  oopsAlert('There was a network error loading start dates, please select a frequency to try again,', error)

const donationAlert = (message: string) => (error: unknown) =>
  uILogAlert({ type: 'error', title: 'Donation Error', message, error, buttons: [{ text: 'OK' }] })

export const donationRefusedAlert = donationAlert(
  'There was an error processing your donation. Please check the payment details and try again.',
)

/** The service may have taken the money. */
export const donationUnconfirmedAlert = donationAlert(
  "We couldn't confirm your donation. Please check My Giving before you try again.",
)

export const minimumDonationAlert = () =>
  Alert.alert('Minimum donation is $0.50', 'Please try again.', [{ text: 'OK' }])

/** For what is missing in a form: nothing to log. */
export const incompleteAlert = (message: string) => Alert.alert('Oops!', message, [{ text: 'OK' }])
