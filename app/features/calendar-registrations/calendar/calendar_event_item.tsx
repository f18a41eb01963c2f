import { Badge, Row, space, Text } from 'brindo'
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { relatedId } from '@/core-services/requests/json_api'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import { useDateFormats } from '@/date-formatting/use_date_formats'
import {
  type CalendarEvent,
  type CalendarLocation,
  type RegistrationUrl,
  recurrenceOf,
  registrationURL,
} from './calendar_records'
import { eventOccurrenceText, timeText } from './event_texts'

interface CalendarEventItemProps {
  event: CalendarEvent
  locations: readonly CalendarLocation[]
  registrationUrls: readonly RegistrationUrl[]
  timezone: string
  /** The day under whose heading it stands. Without one the row names its date itself. */
  today?: CalendarDate
}

export const CalendarEventItem = memo(function CalendarEventItem(props: CalendarEventItemProps) {
  const { event, locations, registrationUrls, timezone, today } = props
  useDateFormats()
  const { name, show_page_path } = event.attributes
  const place = locations.find(({ id }) => id === relatedId(event, 'location'))?.attributes.name
  const recurrence = recurrenceOf(event)
  return (
    <Row title={name} style={styles.row} onPress={() => show_page_path && proposeVisit(show_page_path)}>
      <View style={styles.details}>
        <Text tertiary>
          {today ? timeText(event, timezone, today) : eventOccurrenceText(event, timezone)}
          {recurrence && <Text footnote style={styles.recurrence}>{` | ${recurrence}`}</Text>}
        </Text>
        {place ? (
          <Text footnote style={styles.place}>
            {place}
          </Text>
        ) : null}
        {registrationURL(event, registrationUrls)?.attributes.can_register && (
          <Badge textStyle={styles.badge}>Signups available</Badge>
        )}
      </View>
    </Row>
  )
})

const styles = StyleSheet.create({
  row: { marginTop: space(2.5) },
  details: { alignItems: 'flex-start', gap: space(0.5), marginTop: space(0.5) },
  recurrence: { fontSize: 14, lineHeight: 20 },
  place: { fontSize: 12, fontWeight: '600', textTransform: 'uppercase' },
  badge: { fontSize: 12 },
})
