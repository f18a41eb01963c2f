import { colors } from 'brindo'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'

/** The dark bar that says in which unusual way the app is being used. */
export const ModeBanner = ({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) => (
  <View style={[styles.banner, style]}>
    <View style={styles.row}>{children}</View>
  </View>
)

const styles = StyleSheet.create({
  banner: { backgroundColor: colors.staticGray24 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, minHeight: 44 },
})
