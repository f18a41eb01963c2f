import type { Resource } from '@/core-services/requests/json_api'
import { useWindowDimensions } from '@/platform/device/display'
import { hasMaps, MapView } from '@/platform/drawing/map_view'

/** For screens that keep the room free until the map is drawn. */
export function useCampusMapHeight(): number {
  const { width, height } = useWindowDimensions()
  return hasMaps ? Math.min(height / 4, (width * 9) / 16) : 0
}

/** A low strip over the whole width, with the campus in its middle. */
export function CampusMap({ campus }: { campus: Resource | null | undefined }) {
  const height = useCampusMapHeight()
  const { name, latitude, longitude } = campus?.attributes ?? {}
  return (
    <MapView
      accessibilityLabel={name ? `Map of ${name}` : 'Map'}
      initialRegion={{
        latitude: Number(latitude) || 0,
        longitude: Number(longitude) || 0,
        latitudeDelta: 0.0922,
        longitudeDelta: 0.0421,
      }}
      scrollEnabled={false}
      style={{ alignSelf: 'stretch', height }}
    />
  )
}
