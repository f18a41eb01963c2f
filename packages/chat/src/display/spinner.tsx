import { TurningView } from 'brindo/primitives'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { type FontScaleBounds, useFontScale } from '../theme/font_scale'
import { useChatTheme } from '../theme/theme_context'

type SpinnerProps = FontScaleBounds & { size?: number | undefined; style?: StyleProp<ViewStyle> }

export function Spinner({ size = 20, maxFontSizeMultiplier = 1, minFontSizeMultiplier = 1, style }: SpinnerProps) {
  const { colors } = useChatTheme()
  const diameter = size * useFontScale({ maxFontSizeMultiplier, minFontSizeMultiplier })
  const circle = { width: diameter, height: diameter, borderRadius: diameter / 2 }
  return (
    <View style={[styles.frame, style]}>
      <TurningView style={circle}>
        <View style={[styles.ring, circle, { borderColor: colors.fillColorNeutral050Base }]} />
        <View style={[styles.quarter, { width: diameter / 2, height: diameter / 2 }]}>
          <View style={[styles.ring, circle, { borderColor: colors.borderColorDefaultDarkest }]} />
        </View>
      </TurningView>
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute', borderWidth: 3 },
  quarter: { overflow: 'hidden' },
})
