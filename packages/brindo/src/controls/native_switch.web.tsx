import { Pressable, StyleSheet, type SwitchProps, View } from 'react-native'
import { ariaState } from '../aria_state'
import { phone } from '../host'

/** The toolkit's web switch is smaller than a phone's, and ignores `thumbColor` while it is on. */
export function NativeSwitch({ value, disabled, onValueChange, trackColor, thumbColor, style, ...props }: SwitchProps) {
  const look = phone() === 'ios' ? ios : android
  const track = value ? (trackColor?.true ?? '#34C759') : (trackColor?.false ?? '#E0E0E0')
  return (
    <Pressable
      role="switch"
      aria-label={props['aria-label'] ?? props.accessibilityLabel}
      {...ariaState({ checked: Boolean(value) })}
      testID={props.testID}
      disabled={disabled}
      onPress={() => onValueChange?.(!value)}
      style={[styles.frame, look.frame, value && styles.on, disabled && styles.disabled, style]}
    >
      <View style={[styles.track, look.track, { backgroundColor: track }]} />
      <View style={[styles.thumb, look.thumb, { backgroundColor: thumbColor ?? 'white' }]} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  frame: { height: 31, justifyContent: 'center', alignItems: 'flex-start', paddingHorizontal: 2 },
  on: { alignItems: 'flex-end' },
  disabled: { opacity: 0.5 },
  track: { position: 'absolute', borderRadius: 16 },
  thumb: { borderRadius: 16, boxShadow: '0 1px 3px rgba(0, 0, 0, 0.35)' },
})

const ios = StyleSheet.create({
  frame: { width: 51 },
  track: { left: 0, right: 0, height: 31 },
  thumb: { width: 27, height: 27 },
})

const android = StyleSheet.create({
  frame: { width: 44 },
  track: { left: 5, right: 5, height: 14 },
  thumb: { width: 20, height: 20 },
})
