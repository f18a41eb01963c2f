import { ARROW_RIGHT, ShelfItem, space, Text, useTheme } from 'brindo'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { dayOf, isReadable } from '../../event_zone'
import type { SignupTime } from '../../signups/signup_records'
import { isUpcomingEvent, spanLines } from './time_rules'

interface EventTimeShelfItemProps {
  eventTime: SignupTime
  timeZone: string
  /** The event's only time, which has the page's width to itself. */
  single: boolean
  onPress: (() => void) | undefined
}

export function EventTimeShelfItem({ onPress, ...time }: EventTimeShelfItemProps) {
  const item = (
    <ShelfItem multiline style={time.single && styles.single}>
      <Span {...time} />
    </ShelfItem>
  )
  if (!onPress) return item
  return (
    <TouchableOpacity accessibilityRole="button" onPress={onPress}>
      {item}
    </TouchableOpacity>
  )
}

function Span({ eventTime, timeZone, single }: Omit<EventTimeShelfItemProps, 'onPress'>) {
  const { text2, text3, iconContrastHigh } = useTheme()
  const { starts_at, ends_at, all_day = false } = eventTime.attributes
  const style = { color: isUpcomingEvent(eventTime) ? text2 : text3 }
  const block = (span: SignupTime['attributes'], hasArrow = false) => (
    <Text secondary style={[styles.block, style]}>
      {spanLines(span, timeZone).join('\n')}
      {hasArrow && arrow}
    </Text>
  )
  const arrow = (
    <Text secondary style={[{ color: iconContrastHigh }, single && styles.between]}>
      {ARROW_RIGHT}
    </Text>
  )

  if (!isReadable(starts_at) || !isReadable(ends_at) || dayOf(starts_at, timeZone) === dayOf(ends_at, timeZone)) {
    return block(eventTime.attributes)
  }
  return (
    <View style={single && styles.sideBySide}>
      {block({ starts_at, all_day }, !single && !all_day)}
      {single && arrow}
      {block({ starts_at: ends_at, all_day })}
    </View>
  )
}

const styles = StyleSheet.create({
  single: { width: 'auto', marginBottom: space(1) },
  sideBySide: { flexDirection: 'row', alignItems: 'center' },
  block: { flexShrink: 1 },
  between: { marginHorizontal: space(1) },
})
