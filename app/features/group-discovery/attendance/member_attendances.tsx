import { space, Text, useFontScale } from 'brindo'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { relatedId } from '@/core-services/requests/json_api'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { useEvents } from '../data/use_events'
import { PersonSection } from '../parts/person_info'
import { AttendanceReportPill } from './attendance_pills'
import { useGroupAttendances } from './attendance_reads'
import { attendanceState, formatEventDate, joinedAfter, largestLabel, pillWidth } from './attendance_rules'

interface MemberAttendancesProps {
  groupId: string
  personId: string
  joinedAt: string | null | undefined
}

const EVENT_COUNT = 28

export const MemberAttendances = (props: MemberAttendancesProps) => (
  <PersonSection title="Attendance">
    <Loaded what="the attendance" icon="groups" loading={<Text style={styles.room}>Loading...</Text>}>
      <Attendances {...props} />
    </Loaded>
  </PersonSection>
)

function Attendances({ groupId, personId, joinedAt }: MemberAttendancesProps) {
  const events = useEvents({ groupId, limit: EVENT_COUNT }).filter(
    ({ attributes }) => !joinedAfter(joinedAt, attributes.starts_at),
  )
  const attendances = useGroupAttendances({
    groupId,
    eventIds: events.map(({ id }) => id),
    personIds: [personId],
    limit: EVENT_COUNT,
  })
  const [blockWidth, setBlockWidth] = useState(0)
  const width = pillWidth(blockWidth, useFontScale(largestLabel))
  if (events.length === 0) return <Text>No attendances</Text>
  return (
    <View style={styles.block} onLayout={({ nativeEvent }) => setBlockWidth(nativeEvent.layout.width)}>
      {events.map(({ id, attributes }) => {
        const attendance = attendances.find((record) => relatedId(record, 'event') === id)
        return (
          <AttendanceReportPill
            key={id}
            state={attendanceState(attributes.attendance_recording_status, attendance?.attributes.attended)}
            label={formatEventDate(attributes.starts_at)}
            largestLabel={largestLabel}
            style={{ width }}
          />
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  // For half a year of weekly meetings: so the settings below stay where they are.
  room: { minHeight: 200 },
  block: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space(2), marginHorizontal: -space(1) },
})
