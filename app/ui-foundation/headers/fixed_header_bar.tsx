import { useNavigation } from '@react-navigation/native'
import { maxHeaderFontSizeMultiplier, platformMargin, Text, useTheme } from 'brindo'
import { type ReactNode, useMemo, useState } from 'react'
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useNavigationState } from '@/core-services/app-state/visit_port'
import { operatingSystem } from '@/platform/device/operating_system'
import { backGlyph } from '@/platform/navigation/back_glyph'
import { HeaderButtonBorderOpacityContext } from './header_button_border_opacity'
import { HeaderGradient } from './header_gradient'
import { HeaderIconButton, ICON_SIZE } from './header_icon_button'
import type { PosterMotion } from './poster_motion'

const onAndroid = operatingSystem === 'android'
const ROW_HEIGHT = onAndroid ? 56 : 44

export type FixedHeaderBarProps = {
  /** The title that fades in while the poster fades out. */
  name?: string | undefined
  /** What the poster shows. */
  headerVisual?: ReactNode
  headerRight?: ReactNode
  hideBackButton?: boolean | undefined
  /** The back button has no dark disc behind it. */
  hideButtonBackground?: boolean | undefined
  /** Of the title bar. */
  style?: StyleProp<ViewStyle>
}

export function FixedHeaderBar({
  name,
  headerVisual,
  headerRight,
  hideBackButton = false,
  hideButtonBackground = false,
  style,
  height,
  motion,
}: FixedHeaderBarProps & { height: number; motion: PosterMotion }) {
  const canGoBack = useCanGoBack()
  const backdrop = useMemo(() => ({ opacity: motion.backdropOpacity }), [motion.backdropOpacity])
  const row = [styles.row, { height: Math.min(height, ROW_HEIGHT) }]
  // An iPhone on its side has a bar that is lower than its buttons: they may hang out of it, but not out of the screen.
  const buttons = [row, styles.buttons, height < ROW_HEIGHT && styles.hanging]
  return (
    <View style={[styles.bar, { height }]}>
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: motion.titleOpacity }, style]}>
        <HeaderGradient style={[styles.title, onAndroid && { paddingLeft: hideBackButton ? platformMargin : 72 }]}>
          <View style={row}>
            <Text numberOfLines={1} maxFontSizeMultiplier={maxHeaderFontSizeMultiplier} style={styles.titleText}>
              {name}
            </Text>
          </View>
        </HeaderGradient>
      </Animated.View>
      <HeaderButtonBorderOpacityContext value={backdrop}>
        {canGoBack && !hideBackButton && (
          <View style={[buttons, styles.left]}>
            <BackButton withAnimatedBackground={!hideButtonBackground} isOnPicture={Boolean(headerVisual)} />
          </View>
        )}
        {headerRight && <View style={[buttons, styles.right]}>{headerRight}</View>}
      </HeaderButtonBorderOpacityContext>
    </View>
  )
}

/** A screen keeps its answer while others lie over it: the first one shows no way back while it is uncovered. */
function useCanGoBack() {
  const { canGoBack } = useNavigationState()
  const navigation = useNavigation()
  const [isShown, setIsShown] = useState(canGoBack)
  if (isShown !== canGoBack && navigation.isFocused()) setIsShown(canGoBack)
  return isShown
}

function BackButton({ isOnPicture, ...props }: { isOnPicture: boolean; withAnimatedBackground: boolean }) {
  const { tint3 } = useTheme()
  const navigation = useNavigation()
  const { name, type, marginLeft } = backGlyph
  const style = { marginLeft, marginTop: 1, color: isOnPicture ? '#fff' : tint3 }
  return (
    <HeaderIconButton
      {...props}
      accessibilityLabel="Go back"
      iconProps={{ name, type, size: ICON_SIZE + 8, style }}
      onPress={() => navigation.goBack()}
    />
  )
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 100 },
  title: { justifyContent: 'flex-end', alignItems: onAndroid ? 'flex-start' : 'center' },
  /** What of the bar lies below the clock: title and buttons share its middle. */
  row: { justifyContent: 'center' },
  titleText: {
    width: 220,
    color: 'white',
    fontWeight: 'bold',
    fontSize: 16,
    textAlign: onAndroid ? 'left' : 'center',
  },
  buttons: { position: 'absolute', bottom: 0, zIndex: 100 },
  hanging: { justifyContent: 'flex-start' },
  left: { left: 0, paddingHorizontal: platformMargin - 8 },
  right: { right: 0, paddingHorizontal: platformMargin, alignItems: 'flex-end' },
})
