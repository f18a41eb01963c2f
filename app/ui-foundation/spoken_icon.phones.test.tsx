/*
 * Renders a grouped row with a pressable part and an icon in it, and checks by a different measure
 * on each system how a screen reader meets them.
 */
import { render, screen } from '@testing-library/react-native'
import { spokenGroup, Text } from 'brindo'
import { Platform, TouchableOpacity, View } from 'react-native'
import { needlessStops } from '@/core-services/testing/talkback'
import { SpokenIcon } from './spoken_icon'

test('a row is read as a whole, with the icons in it, and the name of a part only once', async () => {
  await render(
    <View {...spokenGroup('Gifts')}>
      <Text>Gifts</Text>
      <TouchableOpacity onPress={() => {}}>
        <Text>$50.00</Text>
        <SpokenIcon label="Recurring" name="general#refresh" />
      </TouchableOpacity>
    </View>,
  )
  // The whole tree is searched for needless stops here; elsewhere only the icon's wrapper is
  // looked at.
  if (Platform.OS === 'android') expect(needlessStops(screen.container)).toEqual([])
  // VoiceOver would pass over an icon that stands alone.
  else expect(screen.getByLabelText('Recurring').props['accessible']).toBe(true)
})
