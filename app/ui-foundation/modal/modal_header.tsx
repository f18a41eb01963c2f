import {
  Button,
  Heading,
  maxHeaderFontSizeMultiplier,
  platformMargin,
  useColorToEdges,
  useFontScale,
  useIsCramped,
} from 'brindo'
import { useTheme } from 'brindo/theme-context'
import { type ReactNode, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native'
import { useSafeAreaInsets, useWindowDimensions } from '@/platform/device/display'
import { operatingSystem } from '@/platform/device/operating_system'
import { headerButtonShape, headerButtonTouchMargin } from './modal_header_button'
import { iosButtonWidth, modalTitleWidth } from './modal_title_width'

const isIos = operatingSystem === 'ios'
const titleMargin = 16

export interface ModalHeaderProps extends LeftButtonProps {
  title?: string | undefined
  /** What the sheet is for, where no title shows. */
  spokenTitle?: string | undefined
  headerRight?: ReactNode
  hideBackButton?: boolean | undefined
  headerStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
  onLayout?: ViewProps['onLayout']
  allowFontScaling?: boolean | undefined
}

interface LeftButtonProps {
  closeModalHandler?: (() => void) | undefined
  /** Goes back when there is nothing else to close. */
  navigation?: { goBack: () => void } | undefined
  /** What the left button says on iOS. Android shows a cross. */
  backLabel?: string | undefined
  /** What the left button says on every phone, for one that does more than close. */
  leftText?: string | undefined
  /** Takes the place of text and cross. */
  icon?: string | undefined
  headerTint?: string | undefined
  leftButtonTint?: string | undefined
}

/** The header of a sheet: what closes it, its title, and what confirms it. */
export function ModalHeader({
  title,
  spokenTitle,
  headerRight,
  hideBackButton = false,
  headerStyle,
  style,
  onLayout,
  allowFontScaling = true,
  ...leftButton
}: ModalHeaderProps) {
  const { surface1, borderContrastLow, text1 } = useTheme()
  const { width: windowWidth } = useWindowDimensions()
  const fontScale = useFontScale(maxHeaderFontSizeMultiplier)
  const isCramped = useIsCramped()
  const toEdges = useColorToEdges()
  const insets = useSafeAreaInsets()
  const maxWidth = modalTitleWidth({
    phone: operatingSystem,
    windowWidth,
    fontScale,
    insets,
    hasLeftButton: !hideBackButton,
    hasRightButton: !!headerRight,
  })
  // A title between sides of unequal content gives up the middle before it covers a button.
  const [rightWidth, setRightWidth] = useState(0)
  const buttonRoom = iosButtonWidth * fontScale - titleMargin
  const leftRoom = isIos && { minWidth: buttonRoom }
  const rightRoom = isIos && { minWidth: Math.max(buttonRoom, rightWidth + platformMargin) }
  const background = { backgroundColor: surface1, borderColor: borderContrastLow, paddingTop: isIos ? 0 : insets.top }
  return (
    <View onLayout={onLayout} style={[styles.header, background, toEdges, headerStyle, style]}>
      <View style={styles.row}>
        <View style={[styles.left, !hideBackButton && leftRoom, { paddingLeft: hideBackButton ? 0 : platformMargin }]}>
          {!hideBackButton && <LeftButton {...leftButton} />}
        </View>
        {title ? (
          <Heading
            accessibilityRole="header"
            // Between two buttons a long title is whole only in two lines; between large ones, of its normal size.
            numberOfLines={2}
            allowFontScaling={allowFontScaling && !isCramped}
            maxFontSizeMultiplier={maxHeaderFontSizeMultiplier}
            style={[styles.title, { color: text1 }, isCramped ? styles.crampedTitle : { maxWidth }]}
          >
            {title}
          </Heading>
        ) : (
          !!spokenTitle && (
            <View accessible accessibilityRole="header" accessibilityLabel={spokenTitle} style={styles.spokenTitle} />
          )
        )}
        <View style={[styles.right, !!headerRight && rightRoom]}>
          <View style={styles.rightButton} onLayout={({ nativeEvent }) => setRightWidth(nativeEvent.layout.width)}>
            {headerRight}
          </View>
        </View>
      </View>
    </View>
  )
}

function LeftButton({ closeModalHandler, navigation, backLabel, leftText, icon, ...tints }: LeftButtonProps) {
  const { text3 } = useTheme()
  const text = leftText ?? (isIos && !icon ? (backLabel ?? 'Cancel') : undefined)
  const glyph = icon ? { icon } : { icon: 'close', iconType: 'Material' as const }
  return (
    <Button
      system
      {...(text ? { text } : { ...glyph, accessibilityLabel: backLabel ?? 'Close' })}
      onPress={closeModalHandler ?? (() => navigation?.goBack())}
      iconStyle={[styles.icon, { color: tints.headerTint ?? text3 }]}
      style={headerButtonShape}
      textStyle={[styles.leftText, tints.leftButtonTint && { color: tints.leftButtonTint }]}
      hitSlop={headerButtonTouchMargin}
      maxFontSizeMultiplier={maxHeaderFontSizeMultiplier}
    />
  )
}

// Between the buttons on iOS, beside the left one on Android.
const styles = StyleSheet.create({
  header: { borderBottomWidth: 1 },
  row: { flexDirection: 'row', alignItems: 'center', height: isIos ? 56 : 64 },
  left: { flexDirection: 'row', ...(isIos && { flexGrow: 1, flexBasis: 0 }) },
  right: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    flexGrow: 1,
    flexBasis: isIos ? 0 : 'auto',
    paddingRight: platformMargin,
  },
  rightButton: { flexDirection: 'row' },
  title: {
    flexShrink: 1,
    marginHorizontal: titleMargin,
    ...(isIos ? { fontSize: 17, fontWeight: '600', textAlign: 'center' } : { fontSize: 20, fontWeight: '500' }),
  },
  spokenTitle: { width: 44, height: 44 },
  crampedTitle: { marginHorizontal: titleMargin / 2 },
  icon: { fontSize: 24, marginRight: 0 },
  leftText: { fontWeight: '500' },
})
