import { Button, space } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { useEnvironment } from '@/core-services/live/environment_manager'

/** For developers: people never leave the production environment. */
export function EnvironmentSwitcher() {
  const { environment, showSwitchPrompt } = useEnvironment()
  if (environment === 'production') return null
  return (
    <View style={styles.frame}>
      <Button
        plain
        text={`Environment: ${environment.toUpperCase()}`}
        textStyle={styles.text}
        onPress={showSwitchPrompt}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { alignItems: 'center', marginTop: space(2) },
  text: { textDecorationLine: 'underline' },
})
