import { Button, Heading, platformMargin, space, Text } from 'brindo'
import { useTheme } from 'brindo/theme-context'
import { StyleSheet } from 'react-native'
import { CoverPage } from '../cover_page'

/** There is no way past it. */
export function ForceUpdateView({ showInAppStore }: { showInAppStore: () => void }) {
  const { text1 } = useTheme()
  return (
    <CoverPage>
      <Heading level={2} style={styles.heading}>
        Upgrade required
      </Heading>
      <Text style={[styles.text, { color: text1 }]}>
        Sorry, this version of Kirkway app is no longer supported. Please upgrade to the latest version.
      </Text>
      <Button text="Update Kirkway App" onPress={showInAppStore} />
    </CoverPage>
  )
}

const styles = StyleSheet.create({
  heading: { marginBottom: space(2), textAlign: 'center' },
  text: { marginHorizontal: space(4) - platformMargin, marginBottom: space(3), textAlign: 'center' },
})
