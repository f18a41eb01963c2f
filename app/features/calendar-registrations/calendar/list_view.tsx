import { Heading, platformMargin, space } from 'brindo'
import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { ReadAhead, reading } from '@/core-services/query-cache/read_ahead'
import { formatCalendarDate } from '@/date-formatting/calendar_dates'
import { EndlessList } from '../lists/endless_list'
import { CalendarEventItem } from './calendar_event_item'
import type { SectionEntry } from './day_sections'
import { useDates, useFeaturedEvents, useListViewEvents } from './event_feeds'
import type { CalendarEventSummary } from './event_summary'
import { GalleryCard } from './gallery_card'
import { type CalendarViewProps, NoCalendarEvents } from './no_calendar_events'

type Entry = SectionEntry | { kind: 'featured'; key: string; event: CalendarEventSummary }

/** The featured events, and below the last of them all dates by day. Neither waits for the other to be asked for. */
export const ListView = (props: CalendarViewProps) => (
  <>
    <ReadAhead hooks={[reading(useDates, props)]} />
    <FeaturedAndDays {...props} />
  </>
)

function FeaturedAndDays(props: CalendarViewProps) {
  const featured = useFeaturedEvents(props)
  const days = useListViewEvents(props)
  const { calendarIndexSectionListData: sections, locations, registrationUrls } = days
  const entries = useMemo<Entry[]>(
    () => [
      ...featured.events.map((event) => ({ kind: 'featured', key: event.key, event }) as const),
      ...(featured.hasMore ? [] : sections),
    ],
    [featured.events, featured.hasMore, sections],
  )

  function renderEntry({ item, index }: { item: Entry; index: number }) {
    switch (item.kind) {
      case 'month':
        return <View />
      case 'featured':
        return <GalleryCard secondary event={item.event} style={styles.card} />
      case 'day':
        return (
          <Heading level={4} accessibilityRole="header" style={index === 1 ? styles.firstDay : styles.day}>
            {formatCalendarDate(item.key, 'dddd, MMMM D')}
          </Heading>
        )
      case 'event':
        return (
          <CalendarEventItem
            event={item.event}
            today={item.today}
            timezone={props.timezone}
            locations={locations}
            registrationUrls={registrationUrls}
          />
        )
    }
  }

  return (
    <EndlessList
      testID="calendar-list-view"
      data={entries}
      keyExtractor={({ key }) => key}
      getItemType={({ kind }) => kind}
      renderItem={renderEntry}
      feed={featured.hasMore ? featured : days}
      refreshing={days.isPulled || featured.isPulled}
      onRefresh={() => days.pull().then(featured.pull)}
      onViewableItemsChanged={({ viewableItems: [first] }) =>
        props.onMonth(first?.item && 'navTitle' in first.item ? first.item.navTitle : undefined)
      }
      ListEmptyComponent={<NoCalendarEvents {...props} />}
      contentContainerStyle={styles.content}
    />
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: platformMargin, paddingBottom: platformMargin },
  card: { marginTop: platformMargin },
  firstDay: { marginTop: platformMargin },
  day: { marginTop: space(4) },
})
