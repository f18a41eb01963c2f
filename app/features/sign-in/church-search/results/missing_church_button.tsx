import { Button, platformMargin } from 'brindo'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'

export const MissingChurchButton = ({ onPress, style }: { onPress: () => void; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.frame, style]}>
    <Button
      plain
      text="Don't see your church?"
      icon="general#outlined-question-circle"
      textStyle={styles.text}
      onPress={onPress}
    />
  </View>
)

const styles = StyleSheet.create({
  frame: { alignItems: 'center', paddingHorizontal: platformMargin },
  text: { fontSize: 14, fontWeight: '600' },
})
