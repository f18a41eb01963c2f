import { Button } from 'brindo'
import { View } from 'react-native'

/** The name is that of the person to log in as. */
export function ContinueButton({ name, onPress }: { name: string | null | undefined; onPress: () => void }) {
  return (
    <View style={{ alignItems: 'center' }}>
      <Button text={name ? `Log in as ${name}` : 'Continue'} onPress={onPress} />
    </View>
  )
}
