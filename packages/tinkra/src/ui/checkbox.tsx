/*
 * Draws a tick box and its label inside one `Pressable`, so a press on the label counts as well.
 * It holds no state: a press reports the opposite of `value`, and the tick changes once the parent
 * passes the new value back. `disabled` or a dimmed block around it stops presses; neither changes
 * its look here, as `Dimmed` fades the block as a whole.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { useIsDimmed } from './dimmed'
import { DevToolsIcon } from './icon'
import { DevToolsText } from './text'
import { useDevToolsTheme } from './theme'

type CheckboxProps = { value: boolean; label: string; disabled?: boolean; onChange: (value: boolean) => void }

export function DevToolsCheckbox({ value, label, disabled, onChange }: CheckboxProps) {
  const { borderContrastHigh, text1 } = useDevToolsTheme()
  const isDimmed = useIsDimmed()
  return (
    <Pressable
      role="checkbox"
      aria-checked={value}
      disabled={disabled || isDimmed}
      onPress={() => onChange(!value)}
      style={styles.row}
    >
      <View style={[styles.box, { borderColor: borderContrastHigh }]}>
        {value && <DevToolsIcon name="check" size={18} style={{ color: text1 }} />}
      </View>
      <DevToolsText style={styles.label}>{label}</DevToolsText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 6 },
  box: { width: 24, height: 24, borderWidth: 2, borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
  label: { flexShrink: 1 },
})
