import {
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  hasServicesEnabledAsync,
  type LocationPermissionResponse,
  requestForegroundPermissionsAsync,
} from 'expo-location'
import type { LocationPermission, Position } from './location_types'

export type { LocationPermission, Position }

async function permissionOf({ granted, canAskAgain }: LocationPermissionResponse): Promise<LocationPermission> {
  if (granted) return 'granted'
  if (!(await hasServicesEnabledAsync())) return 'unavailable'
  return canAskAgain ? 'denied' : 'blocked'
}

/** Whether the app may know where the phone is while somebody uses it, exactly or roughly. Asks nobody. */
export const checkLocationPermission = async (): Promise<LocationPermission> =>
  permissionOf(await getForegroundPermissionsAsync())

/** The system asks the person. */
export const requestLocationPermission = async (): Promise<LocationPermission> =>
  permissionOf(await requestForegroundPermissionsAsync())

/** Fails when the system can't tell. */
export async function currentPosition(): Promise<Position> {
  const { coords } = await getCurrentPositionAsync()
  return { latitude: coords.latitude, longitude: coords.longitude }
}
