import { StyleSheet, Text, View } from 'react-native'
import type { ApplePayMarkProps } from './payments_types'

/** The system's pay button as a mere picture: touches go to what lies below. */
export const ApplePayMark = (shape: ApplePayMarkProps) => (
  <View aria-hidden style={[styles.mark, shape]}>
    <Text style={[styles.text, { fontSize: shape.height * 0.55 }]}>Pay</Text>
  </View>
)

const styles = StyleSheet.create({
  mark: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#000', pointerEvents: 'none' },
  text: { color: '#fff', fontWeight: '600' },
})
