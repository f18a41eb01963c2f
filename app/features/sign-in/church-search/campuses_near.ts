import type { Position } from '@/platform/device/location'

/** `zip`: whatever stands for a place, a comma and the country. With "@" in front hidden campuses are found as well. */
export type SearchedPlace = { position: Position } | { zip: string }

function placeParameters(place: SearchedPlace): Record<string, string> {
  if ('position' in place) {
    const { latitude, longitude } = place.position
    return { 'where[location]': `${latitude},${longitude}` }
  }
  if (!place.zip.startsWith('@')) return { 'where[zip]': place.zip }
  return { 'where[zip]': place.zip.slice(1), 'where[include_hidden]': 'true' }
}

/** Asks for the campuses round a place and their churches, 50 at a time. */
export function campusesNear(place: SearchedPlace, churchName: string): string {
  const name = churchName.trim()
  const parameters = {
    ...placeParameters(place),
    ...(name && { 'where[name]': name }),
    include: 'organization',
    per_page: '50',
  }
  const query = Object.entries(parameters).map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
  return `/global/v2/campuses?${query.join('&')}`
}
