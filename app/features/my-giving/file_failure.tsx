import { Icon, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'

/** In place of a file that could not be had. */
export function FileFailure({ reason = 'Failed to load file. Please try again.' }: { reason?: string | undefined }) {
  const { textError } = useTheme()
  return (
    <View style={styles.failure}>
      <Icon name="general#exclamation-triangle" size={48} style={{ color: textError }} />
      <Text style={styles.reason}>{reason}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  failure: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space(2), padding: space(4) },
  reason: { textAlign: 'center' },
})
