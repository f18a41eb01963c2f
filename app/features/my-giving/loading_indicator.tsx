import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets, useWindowDimensions } from '@/platform/device/display'
import { operatingSystem } from '@/platform/device/operating_system'
import { LottieLoader } from '@/ui-foundation/lottie_loader'

/** In a sheet whose file is on its way. */
export function LoadingIndicator() {
  const { width, height } = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  // Android's PDF view gives its indicator no room to fill.
  const room = operatingSystem === 'android' ? { width, height: height - top - bottom - 40 } : { flex: 1 }
  return (
    <View style={[styles.room, room]}>
      <LottieLoader style={styles.loader} />
    </View>
  )
}

const styles = StyleSheet.create({
  room: { alignItems: 'center', justifyContent: 'center' },
  loader: { width: 150, height: 150 },
})
