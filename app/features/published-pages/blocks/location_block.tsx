import { Button, space } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { launchInMap } from '@/ui-foundation/places/launch_in_map'
import { LocatorMap } from '@/ui-foundation/places/locator_map'
import { TouchableAddress } from '@/ui-foundation/places/touchable_address'
import { blockMargin } from './block_looks'
import { type LocationAttributes, locationTexts } from './location_texts'

interface LocationBlockProps {
  attributes: LocationAttributes & { google_map_enabled?: boolean }
}

export function LocationBlock({ attributes }: LocationBlockProps) {
  const { google_map_enabled, latitude, longitude } = attributes
  const { shown, search, directions } = locationTexts(attributes)
  return (
    <View style={styles.block}>
      {google_map_enabled && (
        <LocatorMap exact latitude={latitude ?? 0} longitude={longitude ?? 0} address={search} style={styles.map} />
      )}
      {directions !== '' && (
        <View style={styles.row}>
          <View style={styles.address}>
            <TouchableAddress address={shown} searchAddress={search} />
          </View>
          <Button
            minor
            secondary
            adjustsFontSizeToFit
            text="Get directions"
            onPress={() => void launchInMap(directions)}
          />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { marginBottom: blockMargin },
  map: { marginBottom: space(2) },
  // With large texts the button moves below the address.
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space(2), rowGap: space(1) },
  address: { flex: 1, minWidth: '50%' },
})
