/*
 * Lays out series or episodes as cards that propose a visit when pressed. `SeriesList` and
 * `EpisodeList` choose an item's texts, picture and address, while `CardGrid` measures the window
 * and draws. Both send their presses through `visit`.
 */
import { Card, type CardProps, getColumnWidth, space } from 'brindo'
import { date } from 'datetime-fmt'
import { StyleSheet, View } from 'react-native'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { useWindowDimensions } from '@/platform/device/display'
import type { OnDemandItem, Series } from './sermon_api'

interface CardGridProps<Item> {
  items: readonly Item[]
  onItemPress: (item: Item) => void
  getItemProps: (item: Item) => Pick<CardProps, 'heading' | 'description' | 'image'>
}

/**
 * The width comes from the window, not from the parent, so the cards are measured again when the
 * window changes. `id` serves as React key and has to be unique within a list.
 */
function CardGrid<Item extends { id: string }>({ items, onItemPress, getItemProps }: CardGridProps<Item>) {
  const { width } = useWindowDimensions()
  return (
    <View style={styles.grid}>
      {items.map((item) => (
        <Card
          key={item.id}
          width={getColumnWidth({ columns: 1, gap: space(2), containerWidth: width })}
          onPress={() => onItemPress(item)}
          {...getItemProps(item)}
        />
      ))}
    </View>
  )
}

/**
 * Null, undefined and an empty address are ignored, so a card without an address can be pressed
 * but leads nowhere.
 */
const visit = (address: string | null | undefined) => {
  if (address) proposeVisit(address)
}

export const SeriesList = ({ series }: { series: readonly Series[] }) => (
  <CardGrid
    items={series}
    onItemPress={({ attributes }) => visit(attributes.kirkway_url)}
    getItemProps={({ attributes: { title, started_at, ended_at, art } }) => ({
      heading: title,
      description: started_at && date(started_at, ended_at, { style: 'standard', year: true }),
      image: art?.attributes.variants?.['medium'],
    })}
  />
)

export const EpisodeList = ({ episodes }: { episodes: readonly OnDemandItem[] }) => (
  <CardGrid
    items={episodes}
    onItemPress={({ attributes: { url, kirkway_url } }) => visit(url || kirkway_url)}
    getItemProps={({ attributes: { title, time, published_to_library_at, library_art_url, art } }) => {
      // An episode without a `time` is dated by its publication in the library. With neither,
      // `date` isn't called.
      const day = time || published_to_library_at
      return {
        heading: title,
        description: day && date(day, { style: 'standard', year: true }),
        image: library_art_url || art?.attributes.variants?.['medium'],
      }
    }}
  />
)

const styles = StyleSheet.create({ grid: { flexDirection: 'row', flexWrap: 'wrap', gap: space(2) } })
