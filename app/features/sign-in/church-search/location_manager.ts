import {
  checkLocationPermission,
  currentPosition,
  type LocationPermission,
  type Position,
  requestLocationPermission,
} from '@/platform/device/location'
import { openSettings } from '@/platform/navigation/links'
import { Alert } from '@/platform/windows/alert'

type Answer = (usable: boolean) => void

/**
 * Asks for the phone's location and remembers what the person allows. A question that the system can't answer stays
 * without an answer.
 */
export const LocationManager = {
  locationPermission: 'undetermined' as LocationPermission | 'undetermined',

  async checkPermission(): Promise<LocationPermission> {
    const found = await checkLocationPermission()
    // Who was never asked has refused nothing.
    if (found !== 'denied') LocationManager.locationPermission = found
    return found
  },

  /** Whether the location can be used, or could be if the person were asked. Asks nobody. */
  async peekLocationPermissions(callback: Answer): Promise<void> {
    const known = LocationManager.locationPermission
    if (known === 'granted') return callback(true)
    // Whoever has refused isn't offered it again.
    if (known === 'denied') return callback(false)
    try {
      const found = await LocationManager.checkPermission()
      callback(found === 'granted' || found === 'denied')
    } catch {}
  },

  /** Whether the location can be used now. Asks the person if that is still possible. */
  async checkLocationPermissions(callback: Answer): Promise<void> {
    if (LocationManager.locationPermission === 'granted') return callback(true)
    try {
      let found = await LocationManager.checkPermission()
      if (found === 'denied') {
        found = await requestLocationPermission()
        LocationManager.locationPermission = found
      }
      callback(found === 'granted')
    } catch {}
  },

  changePermissionsInSettingAlert(): void {
    Alert.alert('Location Access Disabled', 'To find churches near you, open settings and enable location access.', [
      { text: 'Cancel' },
      { text: 'Open Settings', onPress: LocationManager.resetLocalPermissions },
    ])
  },

  /** The person may change it there, so that the system has to be asked anew. */
  resetLocalPermissions(): void {
    LocationManager.locationPermission = 'undetermined'
    openSettings().catch(() => {})
  },

  async getCurrentPosition(callback: (position: Position) => void): Promise<void> {
    const position = await currentPosition().catch(() => null)
    if (position) callback(position)
  },
}
