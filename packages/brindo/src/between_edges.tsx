import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** On a phone that lies on its side, its camera and its buttons would cover the ends of the lines. */
export function BetweenEdges({ children }: { children: ReactNode }) {
  const { left, right } = useSafeAreaInsets()
  return <View style={{ flex: 1, paddingLeft: left, paddingRight: right }}>{children}</View>
}
