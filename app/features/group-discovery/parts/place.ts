import type { MeetingPlaceProps } from '@/ui-foundation/places/place_section'
import type { LocationAttributes, MeetingAttributes } from '../data/records'

/** What is shown of a location: nothing of a hidden one, or of one without a point on the map. */
export function placeOf(location: LocationAttributes | null | undefined) {
  const latitude = Number(location?.latitude)
  const longitude = Number(location?.longitude)
  if (!location || location.strategy === 'hidden' || !latitude || !longitude) return undefined
  const name = location.name ?? ''
  const address = location.full_formatted_address === 'hidden' ? undefined : location.full_formatted_address
  return {
    name,
    address: [name, address].filter(Boolean).join('\n'),
    searchAddress: address || name,
    point: { latitude, longitude },
    isVague: location.strategy !== 'exact',
    radius: location.radius,
  }
}

/** Where a group or an event meets. */
export function meetingPlace(
  attributes: MeetingAttributes | undefined,
  location: LocationAttributes | null | undefined,
): MeetingPlaceProps {
  if (attributes?.location_type_preference !== 'virtual') return { place: placeOf(location) }
  return { online: { name: attributes.name, url: attributes.virtual_location_url } }
}
