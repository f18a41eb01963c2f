import { useTheme } from 'brindo'
import { type ReactNode, Suspense } from 'react'
import { StyleSheet, View } from 'react-native'
import { ErrorBoundary, type FallbackProps } from '@/ui-foundation/errors/error_boundary'
import { ScreenFailure } from '@/ui-foundation/errors/failed_load'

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
      <ErrorBoundary key={choice.join()} fallback={FailureBelowBar}>
        <Suspense fallback={<View style={StyleSheet.absoluteFill}>{placeholder}</View>}>{children}</Suspense>
      </ErrorBoundary>
    </View>
  )
}

const FailureBelowBar = (props: FallbackProps) => (
  <View style={styles.fill}>
    <ScreenFailure {...props} />
  </View>
)

const styles = StyleSheet.create({ fill: { flex: 1 } })
