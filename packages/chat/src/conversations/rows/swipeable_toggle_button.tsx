import { StyleSheet } from 'react-native'
import { type PlainPressableProps, PlatformPressable } from '../../display/buttons/platform_pressable'
import { Icon } from '../../display/icon'
import { toggleRole } from '../../display/roles'
import { Spinner } from '../../display/spinner'
import { Text } from '../../display/text'
import { Haptic } from '../../host/adapters'
import { MAX_FONT_SIZE_MULTIPLIER, platformFontWeightMedium } from '../../theme/constants'
import { useChatTheme } from '../../theme/theme_context'
import { tokens } from '../../theme/tokens'

interface Props extends PlainPressableProps {
  backgroundColor: string
  toggled: boolean
  toggleContent: Record<'true' | 'false', { iconName: string; label: string }>
  loading?: boolean
}

/** One of the actions behind a row. */
export function SwipeableToggleButton({
  backgroundColor,
  toggled,
  toggleContent,
  disabled = false,
  loading = false,
  onPress,
  ...props
}: Props) {
  const { colors } = useChatTheme()
  const { iconName, label } = toggleContent[`${toggled}`]
  const color = disabled ? colors.textColorDefaultDisabled : tokens.colorNeutral100White
  return (
    <PlatformPressable
      {...toggleRole(toggled)}
      accessibilityLabel={label}
      disabled={disabled || loading}
      rippleBase={backgroundColor}
      style={[
        styles.button,
        { backgroundColor: disabled ? colors.fillColorButtonNeutralSolidDisabled : backgroundColor },
      ]}
      onPress={(event) => {
        Haptic.impactLight()
        onPress?.(event)
      }}
      {...props}
    >
      {loading ? (
        <Spinner size={20} />
      ) : (
        <>
          <Icon name={iconName} style={{ fontSize: 20, color }} maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER} />
          <Text variant="footnote" maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER} style={[styles.label, { color }]}>
            {label}
          </Text>
        </>
      )}
    </PlatformPressable>
  )
}

const styles = StyleSheet.create({
  button: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 4 },
  label: { fontWeight: platformFontWeightMedium, textAlign: 'center' },
})
