import { platformMargin, ScrollView } from 'brindo'
import { useTheme } from 'brindo/theme-context'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'

/** A page in the place of the whole app, behind the system's clock, too. It scrolls for whoever reads in large letters. */
export function CoverPage({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const { name, surface0 } = useTheme()
  return (
    <ScrollView
      style={[{ backgroundColor: surface0 }, style]}
      contentContainerStyle={styles.content}
      alwaysBounceVertical={false}
    >
      <SetSystemBarsStyles contentColor={name === 'dark' ? 'light' : 'dark'} />
      {children}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: platformMargin },
})
