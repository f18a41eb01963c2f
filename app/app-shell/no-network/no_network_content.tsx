import { Button, Heading, space, Text, useTheme } from 'brindo'
import { Animated, Image, StyleSheet, View } from 'react-native'
import { fade } from '../../ui-foundation/color_shades'
import { blankStateSatelliteBaseImage, blankStateSatelliteDishImage } from '../../ui-foundation/image_assets'
import { useSatelliteAnimation } from './use_satellite_animation'

/** Where the dish sits on its mast. */
const LEFT = 67
const TOP = 116

export function NoNetworkContent({ onRefresh }: { onRefresh: () => void }) {
  const { surface0 } = useTheme()
  return (
    <View style={[styles.page, { backgroundColor: fade(surface0, 0.95) }]}>
      <SatelliteImage />
      <View style={styles.message}>
        <Heading level={2}>Oh no!</Heading>
        <Text style={styles.text}>{'No internet connection was found.\nTrying to reconnect...'}</Text>
      </View>
      <Button text="Refresh" onPress={onRefresh} />
    </View>
  )
}

function SatelliteImage() {
  const spin = useSatelliteAnimation()
  return (
    <View aria-hidden>
      <Image source={blankStateSatelliteBaseImage} />
      <Animated.Image source={blankStateSatelliteDishImage} style={[styles.dish, { transform: [{ rotate: spin }] }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  message: { alignItems: 'center', gap: space(1), marginVertical: space(2.5) },
  text: { textAlign: 'center' },
  dish: { position: 'absolute', left: LEFT, top: TOP },
})
