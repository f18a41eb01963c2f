import { Heading, ScrollView, space, Text } from 'brindo'
import { useTheme } from 'brindo/theme-context'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaView } from '@/platform/device/display'

interface ErrorPageProps {
  title: string
  message: string
  /** The ways on, one below the other. */
  children: ReactNode
}

/** What every view about a failure looks like. */
export function ErrorPage({ title, message, children }: ErrorPageProps) {
  const { surface0 } = useTheme()
  return (
    <SafeAreaView style={[styles.page, { backgroundColor: surface0 }]}>
      {/* In large letters it is higher than a small phone. */}
      <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.content}>
        <View style={styles.texts}>
          <Heading level={1}>{title}</Heading>
          <Text secondary style={styles.message}>
            {message}
          </Text>
        </View>
        <View style={styles.buttons}>{children}</View>
      </ScrollView>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: space(3) },
  texts: { maxWidth: '80%', alignItems: 'center', gap: space(1) },
  message: { textAlign: 'center' },
  buttons: { width: 268, gap: space(2) },
})
