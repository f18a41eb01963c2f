import { useState } from 'react'
import SystemMap, { Circle, Marker } from 'react-native-maps'
import { operatingSystem } from '../device/operating_system'
import { areaColor, type MapViewProps } from './map_view_props'

/** Without a key Android's map would end the app. */
export const hasMaps = operatingSystem !== 'android' || Boolean(process.env.EXPO_PUBLIC_ANDROID_MAPS_KEY)

/** The phone's own map with one place marked. */
function PhoneMap({
  initialRegion,
  radius,
  scrollEnabled = true,
  onPress,
  accessibilityLabel = '',
  style,
}: MapViewProps) {
  // A region that is given before the map has a size is shown wrongly.
  const [mapReady, setMapReady] = useState(false)
  return (
    <SystemMap
      scrollEnabled={scrollEnabled}
      accessibilityLabel={accessibilityLabel}
      style={style}
      {...(mapReady && { initialRegion })}
      onLayout={() => setMapReady(true)}
      onPress={() => onPress?.()}
    >
      {radius ? (
        <Circle center={initialRegion} radius={radius} fillColor={areaColor} strokeColor={areaColor} />
      ) : (
        // The marker keeps presses to itself.
        <Marker coordinate={initialRegion} onPress={() => onPress?.()} />
      )}
    </SystemMap>
  )
}

export const MapView = (props: MapViewProps) => (hasMaps ? <PhoneMap {...props} /> : null)
