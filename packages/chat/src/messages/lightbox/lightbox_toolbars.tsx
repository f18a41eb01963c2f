import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { IconButton } from '../../display/buttons/icon_button'
import { Heading } from '../../display/heading'
import { Text } from '../../display/text'
import { formatDatePreview } from '../../text/dates'
import { MAX_FONT_SIZE_MULTIPLIER, platformFontWeightMedium } from '../../theme/constants'
import { tokens } from '../../theme/tokens'
import type { MetaProps } from '../attachments/attachment'

type Visibility = { lightboxToolbarVisible: SharedValue<number> }

function Toolbar({
  edge,
  lightboxToolbarVisible: visible,
  children,
}: Visibility & { edge: 'top' | 'bottom'; children: ReactNode }) {
  const { top, bottom } = useSafeAreaInsets()
  const away = edge === 'top' ? -20 : 20
  const motion = useAnimatedStyle(() => ({
    opacity: visible.get(),
    transform: [{ translateY: (1 - visible.get()) * away }],
  }))
  const place = edge === 'top' ? { top: 0, paddingTop: top + 16 } : { bottom: 0, paddingBottom: bottom + 16 }
  return (
    <Animated.View accessibilityRole="toolbar" style={[styles.bar, place, motion]}>
      {children}
    </Animated.View>
  )
}

interface HeaderProps extends Visibility {
  metaProps: MetaProps
  isStatusBarHidden: boolean
  handleOpenInBrowser: () => void
  handleCloseModal: () => void
}

export function LightboxToolbarHeader({
  metaProps,
  isStatusBarHidden,
  handleOpenInBrowser,
  handleCloseModal,
  ...visibility
}: HeaderProps) {
  const button = {
    size: 'lg',
    maxFontSizeMultiplier: MAX_FONT_SIZE_MULTIPLIER,
    disabled: isStatusBarHidden,
    style: styles.button,
    iconStyle: styles.light,
  } as const
  return (
    <Toolbar edge="top" {...visibility}>
      <View style={styles.words}>
        <Heading variant="h3" numberOfLines={1} style={styles.light}>
          {metaProps.authorName}
        </Heading>
        <Text variant="tertiary" style={styles.date}>
          {formatDatePreview(metaProps.createdAt)}
        </Text>
      </View>
      <IconButton
        {...button}
        name="general.newWindow"
        accessibilityRole="link"
        accessibilityLabel="Open image in browser"
        accessibilityHint="Image can be downloaded and shared through the browser."
        onPress={handleOpenInBrowser}
      />
      <IconButton {...button} name="general.x" accessibilityLabel="Close image" onPress={handleCloseModal} />
    </Toolbar>
  )
}

export const LightboxToolbarFooter = ({
  totalImages,
  currentImageIndex,
  ...visibility
}: Visibility & { totalImages: number; currentImageIndex: number }) => (
  <Toolbar edge="bottom" {...visibility}>
    <Text style={[styles.light, styles.count]}>{`${currentImageIndex + 1} of ${totalImages}`}</Text>
  </Toolbar>
)

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    padding: 16,
    backgroundColor: 'hsla(0, 0%, 7%, 0.8)',
  },
  words: { flex: 1 },
  light: { color: tokens.colorNeutral88 },
  date: { color: tokens.colorNeutral68 },
  count: { flex: 1, textAlign: 'center', fontWeight: platformFontWeightMedium },
  button: {
    width: 40,
    height: 40,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: tokens.colorNeutral24,
    backgroundColor: tokens.colorNeutral7,
  },
})
