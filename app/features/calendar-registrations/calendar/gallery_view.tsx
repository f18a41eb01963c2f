import { platformMargin } from 'brindo'
import { StyleSheet } from 'react-native'
import { EndlessList, whollyVisible } from '../lists/endless_list'
import { MONTH_PATTERN } from './day_sections'
import { useGalleryEvents } from './event_feeds'
import { GalleryCard } from './gallery_card'
import { type CalendarViewProps, NoCalendarEvents } from './no_calendar_events'

/** A card for each event, with its next date. */
export function GalleryView(props: CalendarViewProps) {
  const feed = useGalleryEvents(props)
  return (
    <EndlessList
      testID="calendar-gallery-view"
      data={feed.events}
      keyExtractor={({ key }) => key}
      renderItem={({ item }) => <GalleryCard event={item} style={styles.card} />}
      feed={feed}
      refreshing={feed.isPulled}
      onRefresh={feed.pull}
      viewabilityConfig={whollyVisible}
      onViewableItemsChanged={({ viewableItems: [first] }) =>
        props.onMonth(first?.item?.formattedStartsAt?.format(MONTH_PATTERN))
      }
      ListEmptyComponent={<NoCalendarEvents {...props} />}
      contentContainerStyle={styles.content}
    />
  )
}

const styles = StyleSheet.create({ content: { padding: platformMargin }, card: { marginBottom: platformMargin } })
