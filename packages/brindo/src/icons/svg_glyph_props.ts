import type { StyleProp, TextStyle } from 'react-native'

export type SvgGlyphProps = {
  outline: string
  width: number
  height: number
  style?: StyleProp<TextStyle>
  testID?: string | undefined
}
