import { ScrollView, StyleSheet, Text } from 'react-native'

/** Plain text in black on white, as a phone's viewers show a document in either theme. */
export const BrowserPaper = ({ children }: { children: string }) => (
  <ScrollView role="document" style={styles.paper}>
    <Text selectable style={styles.text}>
      {children}
    </Text>
  </ScrollView>
)

const styles = StyleSheet.create({
  paper: { alignSelf: 'stretch', backgroundColor: 'white' },
  text: { padding: 16, color: 'black', fontFamily: 'monospace' },
})
