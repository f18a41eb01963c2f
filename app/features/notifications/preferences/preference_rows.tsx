import { platformMargin, ScrollView, space, Text, type TextProps, useIsCramped, useTheme } from 'brindo'
import type { ComponentProps, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ListItem } from '@/ui-foundation/lists/list_segment'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'

export function PreferencesPage({ children }: { children?: ReactNode }) {
  const { surface0 } = useTheme()
  return (
    <ScrollView style={{ backgroundColor: surface0 }} contentContainerStyle={styles.page}>
      <SetSystemBarsStyles scenario="light" />
      {children}
    </ScrollView>
  )
}

export const RowLabel = ({ children }: { children: ReactNode }) => <Text style={styles.label}>{children}</Text>

/** Leads to another screen. Its children tell what is chosen there. */
export function DisclosureRow({ label, children, ...props }: ComponentProps<typeof ListItem> & { label: string }) {
  const isCramped = useIsCramped()
  return (
    <ListItem {...props}>
      <ListItem.Content style={styles.disclosure}>
        {isCramped ? (
          <View style={styles.label}>
            <Text>{label}</Text>
            {children}
          </View>
        ) : (
          <>
            <RowLabel>{label}</RowLabel>
            {children}
          </>
        )}
        <ListItem.PlatformDisclosure />
      </ListItem.Content>
    </ListItem>
  )
}

/** Stands under a section. */
export const Explanation = ({ style, ...props }: TextProps) => (
  <Text footnote {...props} style={[styles.explanation, style]} />
)

const styles = StyleSheet.create({
  page: { paddingBottom: space(4) },
  label: { flex: 1, paddingRight: space(1) },
  disclosure: { gap: space(1) },
  explanation: { marginHorizontal: platformMargin, marginTop: space(1.5) },
})
