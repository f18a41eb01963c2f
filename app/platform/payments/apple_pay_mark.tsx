import { PlatformPayButton } from '@stripe/stripe-react-native'
import { View } from 'react-native'
import type { ApplePayMarkProps } from './payments_types'

/** The system's pay button as a mere picture: touches go to what lies below. */
export const ApplePayMark = ({ borderRadius, ...size }: ApplePayMarkProps) => (
  <View aria-hidden style={{ pointerEvents: 'none' }}>
    <PlatformPayButton onPress={() => {}} borderRadius={borderRadius} style={size} />
  </View>
)
