import { Heading, platformMargin, space } from 'brindo'
import { ScrollView, StyleSheet, View } from 'react-native'
import { resetFailedReads } from '@/core-services/query-cache/failed_reads'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { useMyGroups } from '../data/group_reads'
import type { Group, GroupType } from '../data/records'
import { LoadFailed } from '../parts/load_failed'
import { CARD_GAP, MyGroupsListItem } from './my_groups_list_item'

const MyGroupCards = ({ groups }: { groups: Group[] }) => (
  <View style={styles.cards}>
    {groups.map((group) => (
      <MyGroupsListItem key={group.id} group={group} />
    ))}
  </View>
)

export const MyGroupsHeader = ({ myGroups, groupTypes }: { myGroups: Group[]; groupTypes: GroupType[] }) => (
  <View style={styles.header}>
    <Heading level={2}>My Groups</Heading>
    <MyGroupCards groups={myGroups} />
    {groupTypes.length > 0 && (
      <Heading level={2} style={{ marginTop: space(2) }}>
        Find a Group
      </Heading>
    )}
  </View>
)

export function GroupsProfile() {
  const { data: groups = [], failure, isFetched } = useMyGroups()
  return (
    <OverlayView isVisible={!isFetched}>
      <SetSystemBarsStyles scenario="light" />
      {groups.length > 0 ? (
        <ScrollView contentContainerStyle={{ padding: platformMargin }}>
          <MyGroupCards groups={groups} />
        </ScrollView>
      ) : isPassingFailure(failure) ? (
        <LoadFailed what="your groups" onPress={resetFailedReads} />
      ) : (
        isFetched && <BlankState iconName="groups" message="You are not in any groups" />
      )}
    </OverlayView>
  )
}

const styles = StyleSheet.create({
  header: { paddingTop: space(3), paddingHorizontal: platformMargin, gap: space(2) },
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: CARD_GAP },
})
