import type { Optional } from 'brindo/primitives'
import { StyleSheet } from 'react-native'
import { Haptic } from '../../host/adapters'
import { MAX_FONT_SIZE_MULTIPLIER_LANDMARK, platformFontWeightBold } from '../../theme/constants'
import { useInteractionGhostBackgroundColor } from '../../theme/derived_colors'
import { useFontScale } from '../../theme/font_scale'
import { useChatTheme } from '../../theme/theme_context'
import { Icon } from '../icon'
import { toggleRole } from '../roles'
import { Text } from '../text'
import type { TitleScaling } from './button_colors'
import { type PlainPressableProps, PlatformPressable, touchMargin } from './platform_pressable'

type ToggleButtonProps = PlainPressableProps &
  TitleScaling & { title: string; active: boolean } & Optional<{
    hapticFeedback: boolean
    iconNameLeft: string
    iconNameRight: string
  }>

/** A pill. The caller keeps whether it is active. */
export function ToggleButton({
  title,
  active,
  onPress,
  hapticFeedback = true,
  iconNameLeft,
  iconNameRight,
  maxFontSizeMultiplier = MAX_FONT_SIZE_MULTIPLIER_LANDMARK,
  minimumFontScale,
  adjustsFontSizeToFit = false,
  allowFontScaling = true,
  style,
  ...props
}: ToggleButtonProps) {
  const { colors, button } = useChatTheme()
  const scale = useFontScale({ maxFontSizeMultiplier })
  const ghost = useInteractionGhostBackgroundColor()
  const color = active ? colors.interaction : colors.textColorDefaultSecondary
  const pill = {
    borderColor: active ? colors.interaction : colors.borderColorDefaultBase,
    backgroundColor: active ? ghost : 'transparent',
    borderRadius: button.borderRadius * scale,
    height: 32 * scale,
    paddingHorizontal: 16 * scale,
    gap: 6 * scale,
  }
  const icon = (name?: string) =>
    !!name && <Icon name={name} style={{ color, fontSize: 14 * scale }} maxFontSizeMultiplier={maxFontSizeMultiplier} />

  return (
    <PlatformPressable
      {...toggleRole(active)}
      hitSlop={touchMargin(32)}
      accessibilityShowsLargeContentViewer
      accessibilityLargeContentTitle={title}
      rippleBase={active ? colors.interaction : colors.fillColorNeutral050Base}
      style={[styles.pill, pill, style]}
      onPress={(event) => {
        if (hapticFeedback) Haptic.impactLight()
        onPress?.(event)
      }}
      {...props}
    >
      {icon(iconNameLeft)}
      <Text
        variant="tertiary"
        numberOfLines={1}
        {...{ maxFontSizeMultiplier, minimumFontScale, adjustsFontSizeToFit, allowFontScaling }}
        style={{ color, fontWeight: platformFontWeightBold }}
      >
        {title}
      </Text>
      {icon(iconNameRight)}
    </PlatformPressable>
  )
}

const styles = StyleSheet.create({
  pill: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', borderWidth: 1, overflow: 'hidden' },
})
