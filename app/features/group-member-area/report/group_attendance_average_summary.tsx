import { Icon, space, Text, type TextProps, useTheme } from 'brindo'
import { Suspense } from 'react'
import { StyleSheet, TouchableOpacity } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { useAttendanceAverage } from './report_reads'

export function NavigateToGroupAttendanceListViewButton({ groupId }: { groupId: string }) {
  const navigation = useNavigation()
  const { surface2, iconContrastLow } = useTheme()
  return (
    <TouchableOpacity
      accessibilityRole="link"
      style={[styles.row, { backgroundColor: surface2 }]}
      onPress={() => navigation.navigate('GroupAttendanceListView', { group_id: groupId })}
    >
      <Suspense fallback={<Sentence>Finding attendance...</Sentence>}>
        <GroupAttenanceAverageSummary groupId={groupId} />
      </Suspense>
      <Icon name="general#right-chevron" size={14} style={{ color: iconContrastLow }} />
    </TouchableOpacity>
  )
}

const Sentence = (props: TextProps) => <Text secondary maxFontSizeMultiplier={1.5} style={{ flex: 1 }} {...props} />

function GroupAttenanceAverageSummary({ groupId }: { groupId: string }) {
  const average = useAttendanceAverage(groupId)?.attributes
  if (!average) return <Sentence>Review past event attendance.</Sentence>
  const { event_count: count, attended_percentage: percentage } = average
  if (!count) return <Sentence>Take attendance to see trends</Sentence>
  return (
    <Sentence>
      <Sentence style={{ fontWeight: '700' }}>{`${percentage ?? 0}% attended`}</Sentence>
      {count > 1 ? ` through the last ${count} events.` : ' on the last event.'}
    </Sentence>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space(1), padding: space(2), borderRadius: 4 },
})
