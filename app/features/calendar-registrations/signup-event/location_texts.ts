import type { SignupLocation } from '../signups/signup_records'

export type Place = SignupLocation['attributes']

const coordinates = ({ latitude, longitude }: Place, separator: string) =>
  latitude == null || longitude == null ? undefined : `${latitude}${separator}${longitude}`

export function locationLines(place: Place): string {
  const { location_type, name, subpremise, formatted_address } = place
  const onlineName = name ? `${name} (Online)` : 'Online'
  return [
    location_type === 'online' ? onlineName : name,
    subpremise,
    location_type === 'address' && formatted_address,
    location_type === 'coords' && coordinates(place, ','),
  ]
    .filter(Boolean)
    .join('\n')
}

/** What a maps app can find. */
export const searchAddress = (place: Place): string =>
  (place.location_type === 'address' ? place.formatted_address : coordinates(place, ', ')) ?? ''
