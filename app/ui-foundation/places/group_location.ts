export interface LocationAttributes {
  name?: string | null
  strategy?: string
  latitude?: number | string | null
  longitude?: number | string | null
  full_formatted_address?: string | null
  radius?: number | null
}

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
