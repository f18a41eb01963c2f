import { space, Text, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { StatusIcon } from '@/ui-foundation/status_icon'

export const servingMark = <StatusIcon type="success" name="general#check" iconSize={8} />
export const blockedMark = <StatusIcon type="error" name="general#thick-x" iconSize={8} />

interface UpcomingRowProps {
  title: string
  /** Before the title. */
  mark?: ReactNode
  onPress: () => void
  children?: ReactNode
}

export function UpcomingRow({ title, mark, onPress, children }: UpcomingRowProps) {
  const { brand } = useTheme()
  return (
    <TouchableOpacity testID="Schedule item" accessibilityRole="link" onPress={onPress} style={styles.row}>
      <View style={styles.line}>
        {mark}
        <Text style={[styles.text, styles.title, { color: brand }]}>{title}</Text>
      </View>
      {children}
    </TouchableOpacity>
  )
}

/** A quiet line under the title. */
export function Detail({ mark, children }: { mark?: ReactNode; children: ReactNode }) {
  const { text3 } = useTheme()
  return (
    <View style={styles.line}>
      {mark}
      <Text tertiary style={[styles.text, { color: text3 }]}>
        {children}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'flex-start',
    justifyContent: 'center',
    minHeight: 44,
    paddingVertical: space(1),
    gap: space(0.5),
  },
  line: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%', gap: space(0.5) },
  text: { flexShrink: 1 },
  title: { fontWeight: '500' },
})
