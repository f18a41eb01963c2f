import { FlashList } from '@shopify/flash-list'
import { Avatar, Heading, platformMargin, Skeleton, space, Text, useIsCramped } from 'brindo'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { AttendanceReportPills, maxEventCount, membersPerPage } from '@/features/group-discovery'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { ListEnd } from '@/ui-foundation/lists/growing'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { pagedList } from '../parts/lists'
import { useGroupAttendanceSummary } from './report_reads'
import type { MemberSummary } from './report_rules'

const Separator = () => <ItemSeparator leftPadded={false} />

export function MemberCardList(report: Parameters<typeof useGroupAttendanceSummary>[0]) {
  const { pages, summarize } = useGroupAttendanceSummary(report)
  if (pages.records.length === 0) {
    return (
      <BlankState iconName="kirkway#calendar-cancel" message="Attendance not found">
        <Text style={{ marginTop: space(1) }}>Please try adjusting your filters.</Text>
      </BlankState>
    )
  }
  return (
    <FlashList
      {...pagedList(pages)}
      // Another choice begins at the top, and asks for its own further pages.
      key={`${report.filterBy} ${report.orderBy}`}
      data={pages.records}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => <MemberCard groupId={report.groupId} member={summarize(item)} />}
      ItemSeparatorComponent={Separator}
      ListFooterComponent={pages.isLoadingMore ? <MemberCardListSkeleton cards={1} /> : <ListEnd {...pages} />}
    />
  )
}

function MemberCard({
  groupId,
  member: { id, name, avatarUrl, joined, rate, pills },
}: {
  groupId: string
  member: MemberSummary
}) {
  const navigation = useNavigation()
  const isCramped = useIsCramped()
  return (
    <TouchableOpacity
      accessibilityRole="link"
      style={styles.card}
      onPress={() => navigation.navigate('GroupMembershipDetail', { group_id: groupId, membership_id: id })}
    >
      <View style={[styles.top, isCramped && { flexWrap: 'wrap' }]}>
        <Avatar size={44} image={avatarUrl} />
        <View style={{ flex: 1 }}>
          <Text style={{ fontWeight: '600' }}>{name}</Text>
          {joined && <Text footnote>{`Joined ${joined}`}</Text>}
        </View>
        <View style={isCramped ? { width: '100%' } : { alignItems: 'flex-end' }}>
          <Heading level={2}>{`${rate.percentage}%`}</Heading>
          <Text footnote>{`${rate.attended} of ${rate.outOf} events`}</Text>
        </View>
      </View>
      <AttendanceReportPills states={pills} />
    </TouchableOpacity>
  )
}

export const MemberCardListSkeleton = ({ cards = membersPerPage }: { cards?: number }) => (
  <View style={{ overflow: 'hidden', flexShrink: 1 }}>
    <Skeleton>
      {Array.from({ length: cards }, (_, card) => (
        <Skeleton.Column key={card} {...styles.card}>
          <Skeleton.Row gap={space(2)}>
            <Skeleton.Circle size={44} />
            <Skeleton.Rect width={160} height={16} />
          </Skeleton.Row>
          <Skeleton.Row justifyContent="space-between">
            {Array.from({ length: maxEventCount }, (_, pill) => (
              <Skeleton.Circle key={pill} size={20} />
            ))}
          </Skeleton.Row>
        </Skeleton.Column>
      ))}
    </Skeleton>
  </View>
)

const styles = StyleSheet.create({
  card: { paddingVertical: space(2), paddingHorizontal: platformMargin, gap: space(2) },
  top: { flexDirection: 'row', alignItems: 'center', gap: space(2) },
})
