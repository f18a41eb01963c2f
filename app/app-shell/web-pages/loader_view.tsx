import { useTheme } from 'brindo/theme-context'
import { StyleSheet, View } from 'react-native'
import { LottieLoader } from '@/ui-foundation/lottie_loader'

/** Covers a web view until its first page is there. */
export function LoaderView() {
  const { surface0 } = useTheme()
  return (
    <View style={[StyleSheet.absoluteFill, styles.cover, { backgroundColor: surface0 }]}>
      <LottieLoader style={styles.loader} />
    </View>
  )
}

const styles = StyleSheet.create({
  cover: { zIndex: 1000, alignItems: 'center', paddingTop: 25 },
  loader: { width: 150, height: 150 },
})
