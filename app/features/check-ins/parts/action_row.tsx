import { Button, type ButtonProps, platformMargin, space } from 'brindo'
import { StyleSheet, View } from 'react-native'

/** A text button under a list. */
export const ActionRow = (button: Pick<ButtonProps, 'text' | 'disabled' | 'onPress'>) => (
  <View style={styles.row}>
    <Button system accessibilityLabel={button.text} {...button} />
  </View>
)

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', paddingHorizontal: platformMargin, paddingVertical: space(2) },
})
