import { getColumnWidth, platformMargin, space, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { ReadAhead, reading } from '@/core-services/query-cache/read_ahead'
import { churchZone } from '@/date-formatting/zoned_time'
import { useWindowDimensions } from '@/platform/device/display'
import { BlankState, type BlankStateProps } from '@/ui-foundation/empty-states/blank_state'
import { useCalendarZone } from '../calendar/calendar_api'
import { CalendarEventItem } from '../calendar/calendar_event_item'
import { useGalleryEvents, useListViewEvents } from '../calendar/event_feeds'
import { GalleryCard } from '../calendar/gallery_card'
import { useStoredView } from '../calendar/use_view_preferences'
import type { CalendarView } from '../calendar/view_choice'
import { nowIn } from '../event_zone'
import {
  BlockFrame,
  type BlockProps,
  CardsSkeleton,
  RowsSkeleton,
  useMissingZoneWarning,
  ViewMoreButton,
} from './block_parts'
import { blockFilters, calendarBlockFeed, type EventBlockAttributes } from './block_queries'

const NARROWEST_COLUMN = 250

/**
 * The next events of the calendar on a church's page, as cards or as rows. They are read beside the calendar's zone, by
 * that of the church: it is seldom another one.
 */
export function CalendarEventsBlock({ attributes }: BlockProps) {
  const hasCards = attributes.layout === 'image' || attributes.layout === 'gallery'
  const hasRows = attributes.layout === 'list'
  useMissingZoneWarning()
  return (
    <BlockFrame
      attributes={attributes}
      gap={space(1.5)}
      placeholder={hasCards ? <CardsSkeleton count={4} /> : hasRows && <RowsSkeleton />}
    >
      {hasCards && (
        <>
          <ReadAhead hooks={[reading(useGalleryEvents, cardSettings(attributes, churchZone()))]} />
          <EventCards attributes={attributes} />
        </>
      )}
      {hasRows && (
        <>
          <ReadAhead hooks={[reading(useListViewEvents, rowSettings(attributes, churchZone()))]} />
          <EventRows attributes={attributes} />
        </>
      )}
    </BlockFrame>
  )
}

const cardSettings = (attributes: EventBlockAttributes, timezone: string) => ({
  ...calendarBlockFeed(attributes, nowIn(timezone)),
  timezone,
})

const rowSettings = (attributes: EventBlockAttributes, timezone: string) => ({
  ...cardSettings(attributes, timezone),
  onlyNextOccurrence: Boolean(attributes.only_next_instance),
  dedupeMultiDayEvents: true,
})

function EventCards({ attributes }: BlockProps) {
  const { tint2 } = useTheme()
  const { width: containerWidth } = useWindowDimensions()
  const { events, hasMore } = useGalleryEvents(cardSettings(attributes, useCalendarZone()))
  if (events.length === 0) return <NoUpcomingEvents style={[styles.blankCard, { backgroundColor: tint2 }]} />

  const half = getColumnWidth({ containerWidth, columns: 2, gap: platformMargin })
  const width = half > NARROWEST_COLUMN ? half : getColumnWidth({ containerWidth })
  return (
    <>
      <View style={styles.cards}>
        {events.map((event) => (
          <GalleryCard
            key={event.key}
            event={attributes.only_featured ? { ...event, featured: false } : event}
            width={width}
          />
        ))}
      </View>
      {hasMore && <ViewFullCalendar attributes={attributes} view="gallery" />}
    </>
  )
}

function EventRows({ attributes }: BlockProps) {
  const timezone = useCalendarZone()
  const { calendarIndexSectionListData, locations, registrationUrls, hasMore } = useListViewEvents(
    rowSettings(attributes, timezone),
  )
  const rows = calendarIndexSectionListData.filter((entry) => entry.kind === 'event')
  if (rows.length === 0) return <NoUpcomingEvents style={styles.blankRows} />

  const shared = { locations, registrationUrls, timezone }
  return (
    <View style={styles.rows}>
      <View>
        {rows.map(({ key, event }) => (
          <CalendarEventItem key={key} event={event} {...shared} />
        ))}
      </View>
      {hasMore && <ViewFullCalendar attributes={attributes} view="list" />}
    </View>
  )
}

const NoUpcomingEvents = ({ style }: Pick<BlankStateProps, 'style'>) => (
  <BlankState iconName="general#calendar" message="No upcoming events" style={style} />
)

function ViewFullCalendar({ attributes, view }: BlockProps & { view: CalendarView }) {
  const navigation = useNavigation()
  const [, setStoredView] = useStoredView()
  function openCalendar() {
    const { selectedCampusId: campus, selectedCategoryId: category } = blockFilters(attributes)
    setStoredView(view)
    navigation.navigate('Calendar', { ...(campus && { campus }), ...(category && { category }) })
  }
  return <ViewMoreButton attributes={attributes} text="View full calendar" onPress={openCalendar} />
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: platformMargin, marginBottom: space(2) },
  rows: { gap: space(2) },
  blankCard: { paddingTop: space(3), paddingBottom: space(3), paddingHorizontal: space(1), borderRadius: 8 },
  blankRows: { paddingTop: space(1) },
})
