import { type Optional, useColorToEdges, usePressAfterCorrection } from 'brindo/primitives'
import { type ReactNode, useState } from 'react'
import { LayoutAnimation, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { MAX_FONT_SIZE_MULTIPLIER_LANDMARK } from '../theme/constants'
import { useFontScale } from '../theme/font_scale'
import { useChatTheme } from '../theme/theme_context'
import { Button } from './buttons/button'
import { Text } from './text'

type Props = { title: string; onPress: () => void } & Optional<{
  visible: boolean
  disabled: boolean
  loading: boolean
  infoText: string
  buttonIconNameLeft: string
  secondaryButton: ReactNode
}>

/** The bar at the bottom of a screen, with what is mainly done there. */
export function ActionButton({
  visible = true,
  infoText,
  buttonIconNameLeft,
  secondaryButton,
  onPress,
  ...button
}: Props) {
  const { colors } = useChatTheme()
  const press = usePressAfterCorrection(onPress)
  const { bottom } = useSafeAreaInsets()
  const toEdges = useColorToEdges(24)
  const justifyContent = useFontScale() > 1 ? 'center' : 'space-between'
  const [wasVisible, setWasVisible] = useState(visible)
  if (visible !== wasVisible) {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut)
    setWasVisible(visible)
  }
  if (!visible) return null

  const look = {
    borderTopColor: colors.borderColorDefaultDim,
    backgroundColor: colors.surfaceColor090,
    paddingBottom: 16 + bottom,
  }
  return (
    <View style={[styles.bar, toEdges, look]}>
      {!!infoText && (
        <Text variant="footnote" style={styles.info}>
          {infoText}
        </Text>
      )}
      <View style={[styles.buttons, { justifyContent }]}>
        {secondaryButton}
        <Button
          size="lg"
          iconNameLeft={buttonIconNameLeft}
          maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER_LANDMARK}
          accessibilityShowsLargeContentViewer
          accessibilityLargeContentTitle={button.title}
          style={!secondaryButton && styles.growing}
          {...button}
          onPress={press}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { borderTopWidth: 1, paddingTop: 16, gap: 16 },
  info: { textAlign: 'center' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap-reverse', alignItems: 'center', gap: 16 },
  growing: { flexGrow: 1 },
})
