// The screen: its size, its edges behind notch and system bars, and the system's text size.
export { usePageSize as useWindowDimensions } from 'brindo/host'
export {
  initialWindowMetrics,
  SafeAreaProvider,
  SafeAreaView,
  useSafeAreaFrame,
  useSafeAreaInsets,
} from 'react-native-safe-area-context'
