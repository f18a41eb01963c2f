export interface LocationAttributes {
  location_type?: string
  street?: string | null
  city?: string | null
  state?: string | null
  zip?: string | null
  displayed_address?: string | null
  latitude?: number | null
  longitude?: number | null
}

interface LocationTexts {
  /** What people read. */
  shown: string
  /** What the maps app looks for, from the map and from the address. */
  search: string
  /** What it looks for to show the way. */
  directions: string
}

const joined = (parts: (string | null | undefined)[], separator: string) => parts.filter(Boolean).join(separator)

export function locationTexts({ location_type, ...place }: LocationAttributes): LocationTexts {
  if (location_type === 'street_address') {
    const town = joined([place.city, joined([place.state, place.zip], ' ')], ', ')
    const search = joined([place.street, town], ', ')
    return { shown: joined([place.street, town], '\n'), search, directions: search }
  }
  const shown = (location_type === 'lat_long' && place.displayed_address) || ''
  const directions = location_type === 'lat_long' ? `${place.latitude ?? 0}, ${place.longitude ?? 0}` : ''
  return { shown, search: shown, directions }
}
