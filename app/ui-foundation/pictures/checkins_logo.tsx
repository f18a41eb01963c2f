/*
 * Draws a check mark inside a gradient ring, with all colours from the theme; the mark takes
 * `emerald` when the theme has no `brand`.
 */
import { Icon } from 'brindo'
import { useTheme } from 'brindo/theme-context'
import { StyleSheet, View } from 'react-native'
import { LinearGradient } from '@/platform/drawing/linear_gradient'

/** The check mark at the top of screens that tell of a success. */
export function CheckinsLogo() {
  const { buttonStart, buttonEnd, surface0, brand, emerald } = useTheme()
  return (
    <LinearGradient colors={[buttonStart, buttonEnd]} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.ring}>
      <View style={[styles.inside, { backgroundColor: surface0 }]}>
        <Icon name="general#check" size={24} style={{ color: brand || emerald, top: 1 }} />
      </View>
    </LinearGradient>
  )
}

/**
 * The ring is the gradient left visible by the padding: 50 less 3 on both sides leaves 44, and 22
 * is half of that.
 */
const styles = StyleSheet.create({
  ring: { width: 50, height: 50, borderRadius: 25, padding: 3, marginBottom: 24 },
  inside: { flex: 1, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
})
