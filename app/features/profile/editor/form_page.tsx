import { space, useColorToEdges, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { useSafeAreaInsets } from '@/platform/device/display'
import { KeyboardAwareScrollView } from '@/platform/gestures/keyboard'

/** Keeps the field that is written in above the keyboard, and passes taps on while that is up. */
export function FormPage({ children }: { children: ReactNode }) {
  const { legacySurface0 } = useTheme()
  const { bottom } = useSafeAreaInsets()
  const toEdges = useColorToEdges()
  return (
    <KeyboardAwareScrollView
      bottomOffset={space(8)}
      style={[{ backgroundColor: legacySurface0 }, toEdges]}
      contentContainerStyle={{ paddingBottom: bottom + space(5) }}
    >
      {children}
    </KeyboardAwareScrollView>
  )
}
