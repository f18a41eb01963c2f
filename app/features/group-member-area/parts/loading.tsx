import { View } from 'react-native'
import { Screen } from '@/features/group-discovery'
import { LottieLoader } from '@/ui-foundation/lottie_loader'

export const Loading = () => (
  <Screen style={{ alignItems: 'center', justifyContent: 'center' }}>
    <View accessible accessibilityLabel="Loading spinner" style={{ width: 136, height: 136 }}>
      <LottieLoader />
    </View>
  </Screen>
)
