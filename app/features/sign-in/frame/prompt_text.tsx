import { space, Text } from 'brindo'
import { StyleSheet, View } from 'react-native'

/** What a screen asks for, in bold, and what else there is to know. */
export function PromptText({ title, children }: { title?: string; children?: string }) {
  return (
    <View style={styles.texts}>
      {title && <Text style={[styles.centered, styles.bold]}>{title}</Text>}
      {children && <Text style={styles.centered}>{children}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  texts: { gap: space(1), marginBottom: space(3) },
  centered: { textAlign: 'center' },
  bold: { fontWeight: '700' },
})
