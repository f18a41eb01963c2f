import { NativeSwitch } from 'brindo/primitives'
import { StyleSheet } from 'react-native'
import { useDevToolsTheme } from './theme'

type SwitchProps = {
  value: boolean
  disabled?: boolean
  /** For screen readers. */
  label?: string
  onChange: (value: boolean) => void
}

export function DevToolsSwitch({ value, disabled = false, label, onChange }: SwitchProps) {
  const { switchTrackColor, textSuccess } = useDevToolsTheme()
  return (
    <NativeSwitch
      aria-label={label}
      value={value}
      disabled={disabled}
      onValueChange={onChange}
      trackColor={{ false: switchTrackColor, true: textSuccess }}
      style={[styles.small, disabled && styles.disabled]}
    />
  )
}

const styles = StyleSheet.create({ small: { transform: [{ scale: 0.8 }] }, disabled: { opacity: 0.5 } })
