/*
 * Builds a search link for the phone's maps app and opens it, ending in one alert whether the link
 * is refused or a call throws.
 */
import { operatingSystem } from '@/platform/device/operating_system'
import { canOpenURL, openURL } from '@/platform/navigation/links'
import { Alert } from '@/platform/windows/alert'

const searchLink = operatingSystem === 'ios' ? 'http://maps.apple.com/?q=' : 'geo:0,0?q='

const errorAlert = () =>
  Alert.alert(
    'Sorry!',
    'There was a problem opening a map for that adddress. Please contact your church for your help.',
  )

/** Opens the phone's maps app searching for a place. */
export async function launchInMap(query: string): Promise<void> {
  try {
    // Encoded, or an "&" in an address would end the query early.
    const link = searchLink + encodeURIComponent(query)
    if (await canOpenURL(link)) await openURL(link)
    else errorAlert()
  } catch {
    errorAlert()
  }
}
