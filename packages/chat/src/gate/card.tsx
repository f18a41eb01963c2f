import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useChatTheme } from '../theme/theme_context'

export function Card({ children }: { children: ReactNode }) {
  const { colors } = useChatTheme()
  return <View style={[styles.card, { backgroundColor: colors.surfaceColor100 }]}>{children}</View>
}

const styles = StyleSheet.create({ card: { borderRadius: 8, padding: 16, gap: 16 } })
