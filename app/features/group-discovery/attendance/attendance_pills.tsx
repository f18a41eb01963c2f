import { Icon, spokenPicture, Text, useIsCramped, useTheme } from 'brindo'
import { Fragment } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { SvgDrawing } from '@/platform/drawing/svg_drawing'
import { StatusIcon } from '@/ui-foundation/status_icon'
import { type AttendancePill, type AttendanceState, largestLabel, maxEventCount } from './attendance_rules'

const filler: AttendancePill = { state: 'not_member', label: '0' }

const spokenStates: Record<AttendanceState, string> = {
  attended: 'attended',
  missed: 'missed',
  cancelled: 'cancelled',
  unrecorded_event: 'not recorded',
  not_member: 'not a member',
}

/** The first state, that of the newest event, stands at the right end. Large dates take two lines, the older ones first. */
export function AttendanceReportPills({ states }: { states: readonly AttendancePill[] }) {
  const { tint7 } = useTheme()
  const isCramped = useIsCramped()
  const pills = Array.from({ length: Math.max(maxEventCount, states.length) }, (_, place) => states[place] ?? filler)
  const half = Math.ceil(pills.length / 2)
  const lines = isCramped ? [pills.slice(0, half), pills.slice(half)] : [pills]
  return (
    <View style={styles.row}>
      <View style={styles.lines}>
        {lines.map((line, place) => (
          <Pills key={place} pills={line} largestLabel={isCramped ? largestLabel : 1.4} />
        ))}
      </View>
      <Icon name="general#right-chevron" height={10} style={[styles.chevron, { color: tint7 }]} />
    </View>
  )
}

const Pills = ({ pills, largestLabel }: { pills: AttendancePill[]; largestLabel: number }) => (
  <View style={styles.pills}>
    {pills.map((pill, place) => (
      <Fragment key={place}>
        {place > 0 && (
          <AttendanceReportPillGap isJoined={pill.state === 'not_member' && pills[place - 1]?.state === 'not_member'} />
        )}
        <AttendanceReportPill {...pill} largestLabel={largestLabel} />
      </Fragment>
    ))}
  </View>
)

const AttendanceReportPillGap = ({ isJoined }: { isJoined: boolean }) => (
  <View style={styles.gap}>{isJoined && <Line />}</View>
)

interface PillProps extends AttendancePill {
  /** How much larger than usual the date may become. */
  largestLabel: number
  style?: StyleProp<ViewStyle>
}

export function AttendanceReportPill({ state, label, largestLabel, style }: PillProps) {
  const { tint8 } = useTheme()
  const isFiller = label === filler.label
  return (
    <View
      {...(isFiller ? { 'aria-hidden': true } : spokenPicture(`${label} ${spokenStates[state]}`))}
      style={[styles.pill, style]}
    >
      {state === 'not_member' && <Line />}
      <View style={styles.circle}>
        {state === 'cancelled' && <CancelledEventPattern />}
        {state === 'unrecorded_event' && <SharedIcon type="default" name="kirkway#question" />}
        {state === 'attended' && <SharedIcon type="success" name="general#check" />}
        {state === 'missed' && <SharedIcon type="error" name="general#x" />}
      </View>
      <Text
        aria-hidden
        maxFontSizeMultiplier={largestLabel}
        style={[styles.label, { color: tint8 }, isFiller && { opacity: 0 }]}
      >
        {label}
      </Text>
    </View>
  )
}

const Line = () => <View style={[styles.line, { backgroundColor: useTheme().tint4 }]} />

const SharedIcon = (props: { type: 'default' | 'success' | 'error'; name: string }) => (
  <StatusIcon iconSize={8} {...props} />
)

function CancelledEventPattern() {
  const { tint7 } = useTheme()
  const tile = `<path d="M-1 1L1 -1M0 5L5 0M4 6L6 4" stroke="${tint7}" stroke-width="1"/>`
  const pattern = `<pattern id="stripe" patternUnits="userSpaceOnUse" width="5" height="5">${tile}</pattern>`
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20"><defs>${pattern}</defs><rect width="20" height="20" fill="url(#stripe)"/></svg>`
  return <SvgDrawing svg={svg} />
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 4 },
  lines: { flex: 1, flexDirection: 'column-reverse', gap: 8 },
  pills: { flexDirection: 'row-reverse', alignItems: 'center', paddingBottom: 2 },
  gap: { flex: 1, alignSelf: 'stretch' },
  chevron: { marginVertical: 5 },
  pill: { alignItems: 'center', gap: 6 },
  circle: { width: 20, height: 20, borderRadius: 10, overflow: 'hidden' },
  line: { position: 'absolute', top: 10, left: 0, right: 0, height: 2 },
  label: { fontSize: 10, lineHeight: 12, fontWeight: '400' },
})
