import type { StyleProp, ViewStyle } from 'react-native'

export type LayeredAnimation = {
  v: string
  fr: number
  ip: number
  op: number
  w: number
  h: number
  assets: object[]
  layers: { nm: string; shapes: object[] }[]
}

export type VectorAnimationProps = {
  animation: LayeredAnimation
  /** Colours that replace those of the file, by layer name. */
  layerColors: Record<string, string>
  loop?: boolean
  speed?: number
  /** The first and the last frame to play; all when not given. */
  frames?: readonly [number, number] | undefined
  style?: StyleProp<ViewStyle>
}
