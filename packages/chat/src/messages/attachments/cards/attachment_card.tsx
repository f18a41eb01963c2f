import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Text } from '../../../display/text'
import { useChatTheme } from '../../../theme/theme_context'
import { tokens } from '../../../theme/tokens'

export const AttachmentCard = ({ children }: { children: ReactNode }) => (
  <View style={[styles.card, { backgroundColor: useChatTheme().colors.surfaceColor100 }]}>{children}</View>
)

export const AttachmentCardTitle = ({ children }: { children: ReactNode }) => (
  <Text numberOfLines={1} selectable={false} style={styles.title}>
    {children}
  </Text>
)

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 8, minHeight: 60, borderRadius: 8 },
  title: { flexShrink: 1, fontSize: tokens.fontSizeSm },
})
