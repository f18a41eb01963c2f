/** `denied`: not allowed, but the person can still be asked. `blocked`: only the system's settings can change it. */
export type LocationPermission = 'granted' | 'unavailable' | 'denied' | 'blocked'

/** In decimal degrees. */
export interface Position {
  latitude: number
  longitude: number
}
