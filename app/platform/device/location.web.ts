import type { LocationPermission, Position } from './location_types'

export type { LocationPermission, Position }

const permissions: Record<PermissionState, LocationPermission> = {
  granted: 'granted',
  prompt: 'denied',
  denied: 'blocked',
}

/** What journeys put in place of the browser's answers. */
const declared = () => globalThis.kirkwayTest?.location ?? {}

/** Whether the app may know where the phone is while somebody uses it, exactly or roughly. Asks nobody. */
export async function checkLocationPermission(): Promise<LocationPermission> {
  const { permission } = declared()
  if (permission) return permission
  if (!globalThis.navigator?.geolocation) return 'unavailable'
  try {
    return permissions[(await navigator.permissions.query({ name: 'geolocation' })).state]
  } catch {
    // Some browsers tell only those who ask for the position.
    return 'denied'
  }
}

/** The system asks the person. */
export async function requestLocationPermission(): Promise<LocationPermission> {
  const journey = declared()
  if (journey.answer) journey.permission = journey.answer
  if (journey.permission) return journey.permission
  try {
    // A browser asks only when the position is wanted.
    await currentPosition()
    return 'granted'
  } catch {
    return checkLocationPermission()
  }
}

/** Fails when the system can't tell. */
export async function currentPosition(): Promise<Position> {
  const { permission, latitude, longitude } = declared()
  if (permission && permission !== 'granted') throw new Error('The app may not know where the phone is.')
  if (latitude !== undefined && longitude !== undefined) return { latitude, longitude }
  const { coords } = await new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject),
  )
  return { latitude: coords.latitude, longitude: coords.longitude }
}
