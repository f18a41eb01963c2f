/*
 * Opens a calendar feed directly, except on Android, where an alert comes first and its wording
 * and buttons depend on whether Google Calendar is installed.
 */
import { copyText } from '@/platform/device/clipboard'
import { operatingSystem } from '@/platform/device/operating_system'
import { canOpenURL, isPackageInstalled, openURL } from '@/platform/navigation/links'
import { Alert } from '@/platform/windows/alert'

const byHand = 'To subscribe, please copy the link and add it to your calendar at https://calendar.google.com.'
const byTap =
  "Tap subscribe to add this feed to your calendar. If it doesn't work, copy the link and add it manually to your calendar."

/**
 * Failures end here, because the callers discard the promise and nobody else would catch them.
 */
async function attemptSubscribe(link: string): Promise<void> {
  try {
    if (await canOpenURL(link)) await openURL(link)
  } catch {}
}

/**
 * A check that fails counts as not installed, so "Subscribe" is still offered.
 */
const checkGoogleCalendarInstalled = () => isPackageInstalled('com.google.android.calendar').catch(() => false)

/** Google's calendar app would take the link, and can't subscribe to it. */
async function promptGoogleSubscribe(link: string): Promise<void> {
  // Awaited before the alert, as both its message and its buttons depend on the answer.
  const isInstalled = await checkGoogleCalendarInstalled()
  Alert.alert('Sync with Google Calendar', isInstalled ? byHand : byTap, [
    { text: 'Copy Link', onPress: () => void copyText(link).catch(() => {}) },
    { text: 'Cancel' },
    ...(isInstalled ? [] : [{ text: 'Subscribe', onPress: () => void attemptSubscribe(link) }]),
  ])
}

/** Hands the link of a calendar feed to the phone's calendar. */
export function subscribeICS(link: string): void {
  void (operatingSystem === 'android' ? promptGoogleSubscribe(link) : attemptSubscribe(link))
}
