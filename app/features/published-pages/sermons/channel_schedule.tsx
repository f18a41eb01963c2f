/*
 * Draws a box that names a channel's next live time and lists all given times by weekday and time
 * of day. Nothing is sorted here: the first entry is taken as the next, so callers have to pass
 * the soonest first.
 */
import { Heading, space, Text, useTheme } from 'brindo'
import { date } from 'datetime-fmt'
import { StyleSheet, View } from 'react-native'
import { dayOfWeekAndTimeOfDay } from './sermon_dates'

/** When a channel is live next, and at which times of the week it usually is. */
export function ChannelSchedule({ times }: { times: readonly { starts_at: string }[] }) {
  const { surface3 } = useTheme()
  // Of an empty list this is undefined, and no box is drawn. `ChannelView` relies on that when
  // `channelParts` gives it an empty schedule.
  const [next] = times
  if (!next) return null
  return (
    <View style={[styles.box, { backgroundColor: surface3 }]}>
      <Heading level={2} style={styles.centred}>
        {`Next Live on ${date(next.starts_at, { style: 'long' })}`}
      </Heading>
      <View style={styles.times}>
        <Text tertiary>Regular Times:</Text>
        {times.map(({ starts_at }) => (
          <Text tertiary key={starts_at}>
            {`Every ${dayOfWeekAndTimeOfDay({ start: starts_at })}`}
          </Text>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { borderRadius: 8, padding: space(3), gap: space(1), alignItems: 'center' },
  centred: { textAlign: 'center' },
  times: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: space(1) },
})
