import { Heading, space, Text } from 'brindo'
import { Fragment } from 'react'
import { StyleSheet, View } from 'react-native'
import { blockMargin } from './block_looks'

interface ScheduledEvent {
  human_readable_start_time?: string
  name?: string
}

interface EventScheduleBlockProps {
  /** By day, as people say it. */
  attributes: { events_by_day_json?: Record<string, ScheduledEvent[]> | null }
}

export function EventScheduleBlock({ attributes: { events_by_day_json } }: EventScheduleBlockProps) {
  return (
    <View style={styles.block}>
      {Object.entries(events_by_day_json ?? {}).map(([day, events], index) => (
        <Fragment key={day}>
          <Heading level={3} style={[styles.day, index > 0 && styles.laterDay]}>
            {day}
          </Heading>
          {events.map(({ human_readable_start_time: time, name }) => (
            <View key={`${time} ${name}`} style={styles.event}>
              <Text secondary style={styles.time}>
                {time}
              </Text>
              <Text secondary style={styles.name}>
                {name}
              </Text>
            </View>
          ))}
        </Fragment>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { marginBottom: blockMargin },
  day: { fontSize: 16, marginBottom: space(1) },
  laterDay: { marginTop: space(2) },
  event: { flexDirection: 'row', gap: space(1) },
  // Browsers would let a long word run off the screen.
  time: { flex: 1, minWidth: 0 },
  name: { flex: 2, minWidth: 0 },
})
