import { Button, type ButtonProps, space } from 'brindo'
import { View } from 'react-native'

/** The way on from a `BlankState`. */
export const BlankStateButton = ({ onPress, ...props }: Omit<ButtonProps, 'onPress'> & { onPress: () => unknown }) => (
  <View style={{ marginTop: space(2) }}>
    <Button minor secondary {...props} onPress={() => onPress()} />
  </View>
)
