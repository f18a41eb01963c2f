import { ARROW_RIGHT, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { inZone, type Moment } from '@/date-formatting/zoned_time'
import { isReadable } from '../event_zone'
import type { SignupEvent } from './signup_records'

/** Stands in for an event's picture: its first and last day, or its name when it has no date. */
export function DateTile({ event, timeZone }: { event: SignupEvent; timeZone: string }) {
  const { tint6: color } = useTheme()
  const { name, starts_at, ends_at } = event.attributes
  if (!isReadable(starts_at)) {
    return (
      <Text aria-hidden allowFontScaling={false} numberOfLines={3} style={[styles.name, { color }]}>
        {name}
      </Text>
    )
  }
  const start = inZone(starts_at, timeZone)
  const end = isReadable(ends_at) ? inZone(ends_at, timeZone) : start
  return (
    <View aria-hidden style={styles.days}>
      <Leaf day={start} color={color} />
      {!end.isSame(start, 'day') && (
        <>
          <Text style={[styles.arrow, { color }]}>{ARROW_RIGHT}</Text>
          <Leaf day={end} color={color} />
        </>
      )}
    </View>
  )
}

const Leaf = ({ day, color }: { day: Moment; color: string }) => (
  <View style={styles.leaf}>
    <Text allowFontScaling={false} style={[styles.month, { color }]}>
      {day.format('MMM').toUpperCase()}
    </Text>
    <Text allowFontScaling={false} style={[styles.day, { color }]}>
      {day.format('D')}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  name: { fontSize: 24, fontWeight: '600', lineHeight: 32, textAlign: 'center', marginHorizontal: space(2) },
  days: { flexDirection: 'row', alignItems: 'flex-end' },
  leaf: { alignItems: 'center' },
  month: { fontSize: 24, fontWeight: '600', letterSpacing: 3, marginBottom: space(0.5) },
  day: { fontSize: 48, fontWeight: '300', lineHeight: 48 },
  arrow: { fontSize: 24, marginHorizontal: space(1), marginBottom: space(1.5) },
})
