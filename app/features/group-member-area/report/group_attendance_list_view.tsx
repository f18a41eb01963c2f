import { platformMargin, Select, space, Text } from 'brindo'
import { useDeferredValue } from 'react'
import { StyleSheet, View } from 'react-native'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { ReadAhead } from '@/core-services/query-cache/read_ahead'
import { useAsyncStorage } from '@/core-services/stored-values/use_async_storage'
import { goBack, Screen, SortButton } from '@/features/group-discovery'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { BlankStateButton } from '@/ui-foundation/empty-states/blank_state_button'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { type Option, OptionListModal } from '../parts/option_list_modal'
import { MemberCardList, MemberCardListSkeleton } from './member_card_list'
import { readsOfReport, useHasAttendance } from './report_reads'
import { filterOptions, knownOption, orderOptions } from './report_rules'

const report = { what: 'the report', icon: 'groups', loading: <MemberCardListSkeleton /> }

export function GroupAttendanceListView({ route }: ScreenProps<'GroupAttendanceListView'>) {
  const groupId = route.params?.group_id ?? ''
  return (
    <Screen>
      <ReadAhead key={`ahead ${groupId}`} hooks={readsOfReport(groupId)} />
      <Loaded key={groupId} {...report} refused={<AttendanceBlankState />}>
        <GroupAttendanceList groupId={groupId} />
      </Loaded>
    </Screen>
  )
}

/** One for all groups, which outlives the app. The list follows it once its rows are there. */
function useRememberedOption(storageKey: string, options: typeof filterOptions) {
  const [stored, onChoose] = useAsyncStorage<Option | null>(storageKey, null, true)
  const chosen = knownOption(options, stored)
  return { sheet: useModal(), options, chosen, onChoose, listedBy: useDeferredValue(chosen.value) }
}

function GroupAttendanceList({ groupId }: { groupId: string }) {
  const filter = useRememberedOption('groups.attendanceReport.filterBy', filterOptions)
  const order = useRememberedOption('groups.attendanceReport.orderBy', orderOptions)
  if (!useHasAttendance(groupId)) return <AttendanceBlankState />
  return (
    <>
      <View style={styles.filterBar}>
        <Select
          title={filter.chosen.title}
          accessibilityLabel="Time span"
          style={{ flex: 1 }}
          onPress={filter.sheet.open}
        />
        <SortButton onPress={order.sheet.open} />
      </View>
      <Loaded {...report} refused={<AttendanceBlankState />}>
        <MemberCardList groupId={groupId} filterBy={filter.listedBy} orderBy={order.listedBy} />
      </Loaded>
      <OptionListModal name="Time span" {...filter} />
      <OptionListModal name="Sort by" {...order} />
    </>
  )
}

function AttendanceBlankState() {
  const navigation = useNavigation()
  return (
    <BlankState iconName="kirkway#calendar-cancel" message="Attendance not found">
      <Text footnote style={styles.footnote}>
        This group has not submitted attendance yet for any events
      </Text>
      <BlankStateButton text="View all events" onPress={() => goBack(navigation)} />
    </BlankState>
  )
}

const styles = StyleSheet.create({
  filterBar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space(2),
    padding: platformMargin,
    paddingBottom: space(1),
  },
  footnote: { marginTop: space(1), textAlign: 'center' },
})
