/*
 * Draws a pressable text in one of three looks: filled with the brand colour, outlined when
 * `secondary`, or bare when `flat`. Its own `disabled` or a dimmed block around it stops presses,
 * but only the former makes it pale here. `Dimmed` already fades its content to 0.5, and fading
 * the button again would leave 0.25.
 */
import { Pressable, StyleSheet } from 'react-native'
import { useIsDimmed } from './dimmed'
import { DevToolsText } from './text'
import { useDevToolsTheme } from './theme'

type ButtonProps = { text: string; secondary?: boolean; flat?: boolean; disabled?: boolean; onPress?: () => void }

export function DevToolsButton({ text, secondary, flat, disabled = false, onPress }: ButtonProps) {
  const { brand, surface0 } = useDevToolsTheme()
  const isDimmed = useIsDimmed()
  // A flat button leaves this style out, and its text has the brand colour either way, so
  // `secondary` makes no difference to it.
  const pill = [styles.pill, { borderColor: brand, backgroundColor: secondary ? surface0 : brand }]
  return (
    <Pressable
      role="button"
      disabled={disabled || isDimmed}
      onPress={onPress}
      hitSlop={{ top: 10, bottom: 10 }}
      style={[styles.button, !flat && pill, disabled && styles.disabled]}
    >
      <DevToolsText style={[flat ? styles.flatText : styles.pillText, { color: flat || secondary ? brand : surface0 }]}>
        {text}
      </DevToolsText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { minHeight: 24, borderRadius: 20, justifyContent: 'center' },
  pill: { borderWidth: 1, paddingHorizontal: 12 },
  disabled: { opacity: 0.5 },
  pillText: { textAlign: 'center', fontSize: 14, lineHeight: 22, fontWeight: '700' },
  flatText: { textAlign: 'center', fontSize: 16, fontWeight: '600' },
})
