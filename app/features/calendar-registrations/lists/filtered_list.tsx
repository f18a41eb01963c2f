import { useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Loaded } from '@/ui-foundation/errors/loaded'

interface FilteredListProps {
  bar: ReactNode
  /** All that the bar has chosen: another choice begins another list. */
  choice: readonly (string | null)[]
  /** Covers the bar too. */
  placeholder: ReactNode
  children: ReactNode
}

/**
 * A list under its pickers. They stand outside of what waits or fails: their sheet can close while the next list
 * loads, and another try keeps what was chosen.
 */
export function FilteredList({ bar, choice, placeholder, children }: FilteredListProps) {
  const { surface0 } = useTheme()
  return (
    <View style={[styles.fill, { backgroundColor: surface0 }]}>
      {bar}
      <Loaded
        key={choice.join()}
        followsTicks
        what="the events"
        icon="general#calendar"
        loading={<View style={StyleSheet.absoluteFill}>{placeholder}</View>}
      >
        {children}
      </Loaded>
    </View>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
