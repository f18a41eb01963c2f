import { useTheme } from 'brindo/theme-context'
import { StyleSheet, View } from 'react-native'

/** Somebody has prepared a check-in. Stands inside the icon's box. */
export function TabBarButtonCheckinIndicator() {
  const { topaz } = useTheme()
  return <View style={[styles.dot, { backgroundColor: topaz }]} />
}

const styles = StyleSheet.create({
  dot: { position: 'absolute', top: 0, right: -4, width: 8, height: 8, borderRadius: 4 },
})
