import { Button, Heading, space, Text } from 'brindo'
import { fade } from 'brindo/color-shades'
import { useTheme } from 'brindo/theme-context'
import { Animated, Image, StyleSheet, View } from 'react-native'
import { blankStateSatelliteBaseImage, blankStateSatelliteDishImage } from '@/ui-foundation/pictures/image_assets'
import { CoverPage } from '../cover_page'
import { useSatelliteAnimation } from './use_satellite_animation'

/** Where the dish sits on its mast. */
const LEFT = 67
const TOP = 116

export function NoNetworkContent({ onRefresh }: { onRefresh: () => void }) {
  const { surface0 } = useTheme()
  return (
    <CoverPage style={{ backgroundColor: fade(surface0, 0.95) }}>
      <SatelliteImage />
      <View style={styles.message}>
        <Heading level={2}>Oh no!</Heading>
        <Text style={styles.text}>{'No internet connection was found.\nTrying to reconnect...'}</Text>
      </View>
      <Button text="Refresh" onPress={onRefresh} />
    </CoverPage>
  )
}

function SatelliteImage() {
  const spin = useSatelliteAnimation()
  return (
    <View aria-hidden>
      <Image source={blankStateSatelliteBaseImage} style={styles.base} />
      <Animated.Image source={blankStateSatelliteDishImage} style={[styles.dish, { transform: [{ rotate: spin }] }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  message: { alignItems: 'center', gap: space(1), marginVertical: space(2.5) },
  text: { textAlign: 'center' },
  base: { width: 200, height: 232 },
  dish: { position: 'absolute', left: LEFT, top: TOP, width: 66, height: 66 },
})
