// The screen: its size, its edges behind notch and system bars, and the system's text size.
export { useWindowDimensions } from 'react-native'
export {
  initialWindowMetrics,
  SafeAreaProvider,
  SafeAreaView,
  useSafeAreaFrame,
  useSafeAreaInsets,
} from 'react-native-safe-area-context'
