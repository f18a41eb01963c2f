import { Heading, Icon, platformMargin, ScrollView, space, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'

interface NoAccessViewProps {
  onRefresh?: () => void
  isRefreshing?: boolean
}

export function NoAccessView({ onRefresh, isRefreshing = false }: NoAccessViewProps) {
  const { brand, surface0, text3 } = useTheme()
  return (
    <ScrollView
      style={{ flex: 1, backgroundColor: surface0 }}
      contentContainerStyle={styles.page}
      refreshControl={onRefresh && <PullToRefresh refreshing={isRefreshing} onRefresh={onRefresh} tintColor={text3} />}
    >
      <View style={[styles.circle, { borderColor: brand }]}>
        <Icon name="kirkway#directory-o" size={48} style={{ color: brand }} />
      </View>
      <Heading level={2} style={styles.heading}>
        You don't have access to the directory
      </Heading>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: space(2), padding: platformMargin },
  circle: { width: 84, height: 84, borderRadius: 42, borderWidth: 3, alignItems: 'center', justifyContent: 'center' },
  heading: { textAlign: 'center' },
})
