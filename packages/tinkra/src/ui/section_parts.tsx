/*
 * Provides the small pieces and the shared row and field styles from which the settings sections
 * are put together. The controls hold no state: they report a press or a new value, and the parent
 * passes the result back in.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useIsDimmed } from './dimmed'
import { DevToolsIcon } from './icon'
import { DevToolsSwitch } from './switch'
import { DevToolsText } from './text'
import { useDevToolsTheme } from './theme'

type SwitchRowProps = { label: string; value: boolean; onChange: (value: boolean) => void }

/**
 * The switch gets the label too, besides the text drawn next to it. That text is not pressable,
 * and it fades while the setting is off.
 */
export const SwitchRow = ({ label, value, onChange }: SwitchRowProps) => (
  <View style={layout.row}>
    <DevToolsSwitch label={label} value={value} onChange={onChange} />
    <DevToolsText style={[styles.switchLabel, !value && styles.off]}>{label}</DevToolsText>
  </View>
)

export function EmptyNote({ children }: { children: string }) {
  const { text3 } = useDevToolsTheme()
  return <DevToolsText style={[styles.emptyNote, { color: text3 }]}>{children}</DevToolsText>
}

export const ButtonRow = ({ children }: { children: ReactNode }) => <View style={styles.buttons}>{children}</View>

/**
 * An icon has no text to read out, so `label` names the button for a screen reader. The icon's 14
 * and the padding of 8 on both sides make 30; `hitSlop` adds 7 on each side, for a touch area of
 * 44.
 */
export function RemoveButton({ label, color, onPress }: { label: string; color: string; onPress: () => void }) {
  const isDimmed = useIsDimmed()
  return (
    <Pressable role="button" aria-label={label} disabled={isDimmed} onPress={onPress} hitSlop={7} style={styles.remove}>
      <DevToolsIcon name="x" size={14} style={{ color }} />
    </Pressable>
  )
}

/**
 * A `flexBasis` of 0 keeps the length of the typed text from setting a field's starting width; the
 * narrow field also stops at 100.
 */
export const layout = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  column: { gap: 8 },
  indented: { paddingLeft: 16 },
  wideField: { flexBasis: 0 },
  narrowField: { flexBasis: 0, maxWidth: 100 },
})

const styles = StyleSheet.create({
  switchLabel: { flexShrink: 1, fontWeight: '600' },
  off: { opacity: 0.5 },
  emptyNote: { textAlign: 'center', fontWeight: '600', paddingVertical: 8 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 8, marginTop: 8 },
  remove: { padding: 8 },
})
