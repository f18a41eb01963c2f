import { useNavigation } from '@react-navigation/native'
import { Heading, Image, platformMargin, spokenPicture, useTheme } from 'brindo'
import { useEffect } from 'react'
import { PixelRatio, StyleSheet, View } from 'react-native'
import { usePersonStore } from '@/core-services/session/person_store_hooks'
import { useWindowDimensions } from '@/platform/device/display'
import { usePicture } from '@/ui-foundation/pictures/use_picture'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { logHomeScreen } from './home_views'
import { shownHeader } from './page_header'

export const fallbackHeader = { ...shownHeader, title: 'Home' }

/** The home of a church that has published none: its picture, else its name. */
export function FallbackChurchHome() {
  const navigation = useNavigation()
  const { surface0 } = useTheme()
  useEffect(() => logHomeScreen('Fallback'), [])
  useEffect(() => navigation.setOptions(fallbackHeader), [navigation])
  return (
    <View style={[styles.page, { backgroundColor: surface0 }]}>
      <SetSystemBarsStyles scenario="default" />
      <ChurchSign />
    </View>
  )
}

function ChurchSign() {
  const { text1 } = useTheme()
  const { width } = useWindowDimensions()
  const { name, image_url } = usePersonStore('organization')?.attributes ?? {}
  const { picture, onError } = usePicture(image_url)
  if (!picture) return name ? <Heading style={[styles.name, { color: text1 }]}>{name}</Heading> : null

  const pixels = PixelRatio.getPixelSizeForLayoutSize(width)
  return (
    <View {...spokenPicture(name)}>
      <Image
        source={{ uri: `${picture}?g=${pixels}x${pixels}` }}
        resizeMode="contain"
        style={{ width: width * 0.8, height: 400 }}
        onError={onError}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: 32, fontWeight: 'bold', textAlign: 'center', paddingHorizontal: platformMargin },
})
