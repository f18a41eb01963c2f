import { Heading, space, Text, useTheme } from 'brindo'
import { time } from 'datetime-fmt'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SectionHeading } from '@/ui-foundation/headers/section_heading'
import { StyledWebView } from '@/ui-foundation/html/styled_webview'
import { type CalendarEventTime, recurrenceOf } from '../calendar/calendar_records'
import { eventOccurrenceText } from '../calendar/event_texts'
import { TagBadges } from '../event_page_parts'
import { isReadable } from '../event_zone'
import { CalendarBookmarkBar } from './calendar_bookmark_bar'
import { CalendarLocationView } from './calendar_location_view'
import type { EventPage } from './use_calendar_event'

export function CalendarEventContent(page: EventPage & { refreshHandler: () => Promise<unknown> }) {
  const { event, timezone, eventTimes, location, eventSource, registerableURL, tags, refreshHandler } = page
  const { name, description } = event.attributes
  const recurrence = recurrenceOf(event)
  // Events of groups and signups come into a person's schedule by themselves.
  const canBeBookmarked = !eventSource && !registerableURL?.attributes.registrations_event
  const isItsOwnSchedule = eventTimes.length === 1 && eventTimes[0]?.attributes.name === name
  return (
    <>
      <Heading level={2} style={styles.name}>
        {name}
      </Heading>
      <Text secondary>{eventOccurrenceText(event, timezone)}</Text>
      {recurrence && <Text secondary>{`Repeats ${recurrence}`}</Text>}
      {canBeBookmarked && <CalendarBookmarkBar event={event} refreshHandler={refreshHandler} />}
      <TagBadges tags={tags} style={styles.tags} />
      {location && <CalendarLocationView eventName={name} location={location} />}
      {description ? (
        <>
          <SectionHeading title="Details" />
          <StyledWebView html={description} />
        </>
      ) : null}
      {!isItsOwnSchedule && (
        <>
          <SectionHeading title="Schedule" />
          <CalendarSchedule eventTimes={eventTimes} timeZone={timezone} />
        </>
      )}
    </>
  )
}

/** The names stand below each other, however long a time is with its zone. */
function CalendarSchedule({ eventTimes, timeZone }: { eventTimes: CalendarEventTime[]; timeZone: string }) {
  const { text3 } = useTheme()
  const [widest, setWidest] = useState(72)
  return eventTimes.map(({ id, attributes: { name, starts_at } }) => (
    <View key={id} style={styles.scheduleRow}>
      <Text
        tertiary
        style={[styles.start, { minWidth: widest, color: text3 }]}
        // Not rounded: an Android phone fits widths to its own pixels, and the column would grow step by step.
        onLayout={({ nativeEvent: { layout } }) => setWidest((held) => Math.max(held, layout.width))}
      >
        {isReadable(starts_at) && time(starts_at, { timeZone })}
      </Text>
      {name ? <Text style={styles.part}>{name}</Text> : null}
    </View>
  ))
}

const styles = StyleSheet.create({
  name: { marginBottom: space(0.5) },
  tags: { marginTop: space(1.5) },
  scheduleRow: { flexDirection: 'row', alignItems: 'flex-start', marginBottom: space(0.5) },
  start: { maxWidth: '50%', paddingRight: space(1), lineHeight: 18 },
  part: { flex: 1, lineHeight: 18 },
})
