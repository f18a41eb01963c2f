import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import type { Optional } from '../optional'
import { Text } from '../text/typography'
import { useTheme } from '../theme/theme_context'

export type DateGraphic = { month: string; day: string | number }

type VisualDateProps = { graphic: DateGraphic } & Optional<{
  imageSize: number
  imageStyle: StyleProp<ViewStyle>
  style: StyleProp<ViewStyle>
}>

/** A day as a tile of the calendar. */
export function VisualDate({ graphic, imageSize = 56, imageStyle, style }: VisualDateProps) {
  const { surface3, text3 } = useTheme()
  const square = { width: imageSize, height: imageSize, backgroundColor: surface3 }
  return (
    <View style={[styles.tile, square, imageStyle, style]}>
      <Text maxFontSizeMultiplier={1.5} style={[styles.month, { color: text3 }]}>
        {graphic.month}
      </Text>
      <Text maxFontSizeMultiplier={1.5} style={[styles.day, { color: text3 }]}>
        {graphic.day}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  tile: { borderRadius: 4, marginRight: 16, alignItems: 'center', justifyContent: 'center' },
  month: { fontSize: 13, lineHeight: 14, textTransform: 'uppercase' },
  day: { fontSize: 22, lineHeight: 24 },
})
