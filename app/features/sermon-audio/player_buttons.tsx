import { Icon, Spinner, useTheme } from 'brindo'
import { type Insets, type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native'

interface PlayerButtonProps {
  label: string
  /** A glyph of the Material font. */
  icon: string
  size: number
  onPress: () => void
  isDisabled?: boolean
  isMirrored?: boolean
  hitSlop?: Insets
  style?: StyleProp<ViewStyle>
}

export function PlayerButton({ label, icon, size, isDisabled = false, isMirrored, ...props }: PlayerButtonProps) {
  const { surface5, text3 } = useTheme()
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={isDisabled}
      onPress={props.onPress}
      hitSlop={props.hitSlop}
      style={[styles.button, props.style]}
    >
      <View style={isMirrored && styles.mirrored}>
        <Icon type="Material" name={icon} style={{ fontSize: size, color: isDisabled ? surface5 : text3 }} />
      </View>
    </TouchableOpacity>
  )
}

type PlayButtonProps = Pick<PlayerButtonProps, 'size' | 'onPress' | 'isDisabled' | 'hitSlop' | 'style'> & {
  isPlaying: boolean
  spinnerSize: number
}

/** A spinner as long as there is nothing to play. */
export function PlayButton({ isPlaying, isDisabled, spinnerSize, ...props }: PlayButtonProps) {
  if (isDisabled) {
    return (
      <View accessible accessibilityLabel="Loading" style={props.style}>
        <Spinner size={spinnerSize} />
      </View>
    )
  }
  return <PlayerButton label={isPlaying ? 'Pause' : 'Play'} icon={isPlaying ? 'pause' : 'play-arrow'} {...props} />
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
  mirrored: { transform: [{ scaleX: -1 }] },
})
