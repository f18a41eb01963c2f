import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** On a phone that lies on its side, its camera and its buttons would cover the ends of the lines. */
export function BetweenEdges({ backgroundColor, children }: { backgroundColor?: string; children: ReactNode }) {
  const { left, right } = useSafeAreaInsets()
  return <View style={{ flex: 1, backgroundColor, paddingLeft: left, paddingRight: right }}>{children}</View>
}

/** The style of what has a colour of its own between the edges: the colour goes on to both, and the lines don't. */
export function useColorToEdges(padding = 0) {
  const { left, right } = useSafeAreaInsets()
  return { marginLeft: -left, paddingLeft: left + padding, marginRight: -right, paddingRight: right + padding }
}
