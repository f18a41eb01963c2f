import type { StyleProp, ViewStyle } from 'react-native'

interface MapRegion {
  latitude: number
  longitude: number
  /** How much of the world shows, in degrees from edge to edge. */
  latitudeDelta: number
  longitudeDelta: number
}

export interface MapViewProps {
  /** What shows at first. The place in question is its middle. */
  initialRegion: MapRegion
  /** Marks the area within so many metres, in place of the exact point. */
  radius?: number | undefined
  scrollEnabled?: boolean | undefined
  onPress?: (() => void) | undefined
  accessibilityLabel?: string | undefined
  style?: StyleProp<ViewStyle>
}

export const areaColor = '#80000030'
