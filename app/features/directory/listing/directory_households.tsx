import { FlashList } from '@shopify/flash-list'
import { Image, platformMargin, space, Text, useTheme } from 'brindo'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { pathSegment } from '@/core-services/requests/path_segment'
import type { Household } from '../directory_records'
import { useCardMeasures } from './card_measures'
import { type ListingViewProps, useListingView } from './listing_view'

const keyOf = ({ id }: Household) => id
const renderCard = ({ item }: { item: Household }) => <HouseholdCard household={item} />

export function DirectoryHouseholds(props: ListingViewProps) {
  const { found, listProps } = useListingView(props)
  return (
    <FlashList<Household>
      {...listProps}
      data={found.records}
      numColumns={2}
      keyExtractor={keyOf}
      renderItem={renderCard}
      contentContainerStyle={styles.grid}
    />
  )
}

function HouseholdCard({ household: { id, attributes } }: { household: Household }) {
  const { name, avatar_url, public_listing_path } = attributes
  const { surface3 } = useTheme()
  const { cardWidth, photoSize } = useCardMeasures()
  const circle = { width: photoSize, height: photoSize, borderRadius: photoSize / 2, backgroundColor: surface3 }
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={name}
      onPress={() => proposeVisit(public_listing_path || `/directory/households/${pathSegment(id)}`)}
      style={[styles.card, { maxWidth: cardWidth }]}
    >
      {avatar_url ? <Image source={{ uri: avatar_url }} style={circle} /> : <View style={circle} />}
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  grid: { paddingHorizontal: platformMargin },
  card: { alignItems: 'center', gap: space(1), paddingVertical: space(1) },
  name: { alignSelf: 'stretch', textAlign: 'center', paddingHorizontal: space(0.5) },
})
