/*
 * Draws the bundled pictures twice: a few at the size and place a screen would give them, then all
 * exports of the picture module as labelled tiles. Between them stand small parts that depend on
 * the window or on the theme, so turning the device or changing the theme alters the page while it
 * is open.
 */
import { platformMargin, ScrollView, space, Text, useTheme } from 'brindo'
import { Image, View } from 'react-native'
import { useWindowDimensions } from '@/platform/device/display'
import { EditingTextInput } from '@/ui-foundation/inputs/editing_text_input'
import { CheckinsLogo } from '@/ui-foundation/pictures/checkins_logo'
import * as pictures from '@/ui-foundation/pictures/image_assets'
import { pluralize } from '@/ui-foundation/pluralize'
import { useOrientation } from '@/ui-foundation/use_orientation'

/** The pictures that come with the app, and small parts that stand on their own. */
export function GalleryPictures() {
  // Only a theme named exactly "dark" gets the dark logo; every other name falls back to the plain
  // one.
  const { name } = useTheme()
  // The top picture spans the window and takes its height from this width, so its proportions hold
  // after a resize: a width of 375 gives a height of 234.
  const { width } = useWindowDimensions()
  const orientation = useOrientation()
  // The dish is laid over its base by absolute position, measured from the View around both. Left
  // 67 plus half of 66 is 100, the middle of the base's 200, and top 116 is half of its 232. It
  // turns around its own centre, so the rotation does not move it. The tiles below walk over the
  // module's exports, which means that each export there has to be an image source.
  return (
    <ScrollView>
      <Image source={pictures.get_startedImage} style={{ width, height: width * 0.624 }} />
      <View style={{ padding: platformMargin, gap: space(2) }}>
        <CheckinsLogo />
        <Text>{`${pluralize(1, 'person')}, ${pluralize(2, 'person')}, ${pluralize(0, 'year')}, ${orientation}`}</Text>
        <EditingTextInput placeholder="Street" value="" />
        <Image
          source={name === 'dark' ? pictures.logoImageDark : pictures.logoImage}
          style={{ width: 200, height: 160 }}
        />
        <View>
          <Image source={pictures.blankStateSatelliteBaseImage} style={{ width: 200, height: 232 }} />
          <Image
            source={pictures.blankStateSatelliteDishImage}
            style={{
              position: 'absolute',
              width: 66,
              height: 66,
              left: 67,
              top: 116,
              transform: [{ rotate: '45deg' }],
            }}
          />
        </View>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space(1), backgroundColor: 'gray' }}>
          {Object.entries(pictures).map(([picture, source]) => (
            <Image
              key={picture}
              accessibilityLabel={picture}
              source={source}
              resizeMode="contain"
              style={{ width: 100, height: 60 }}
            />
          ))}
        </View>
      </View>
    </ScrollView>
  )
}
