import { Heading, Icon, space, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'

/** Takes the place of a page that the person may not see. */
export function Forbidden() {
  const { surface0, brand } = useTheme()
  return (
    <View style={[styles.page, { backgroundColor: surface0 }]}>
      <View style={[styles.circle, { borderColor: brand }]}>
        <Icon name="general#lock" size={32} style={{ color: brand }} />
      </View>
      <Heading level={2} style={styles.text}>
        Sorry, you don’t have access to this page
      </Heading>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', paddingTop: space(5), paddingHorizontal: space(5) },
  circle: { width: 84, height: 84, borderRadius: 42, borderWidth: 3, alignItems: 'center', justifyContent: 'center' },
  text: { textAlign: 'center', marginTop: space(3), marginBottom: space(2) },
})
