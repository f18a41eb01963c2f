import { Heading, platformMargin, ScrollView, space } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { useRead } from '@/core-services/query-cache/reads'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { myGroups } from '../data/group_reads'
import type { Group } from '../data/records'
import { Screen } from '../parts/screen'
import { CARD_GAP, MyGroupsListItem } from './my_groups_list_item'

const MyGroupCards = ({ groups }: { groups: Group[] }) => (
  <View style={styles.cards}>
    {groups.map((group) => (
      <MyGroupsListItem key={group.id} group={group} />
    ))}
  </View>
)

export function MyGroups() {
  const { data: groups } = useRead(myGroups, { refused: [] })
  if (groups.length === 0) return null
  return (
    <View style={styles.section}>
      <Heading level={2}>My Groups</Heading>
      <MyGroupCards groups={groups} />
    </View>
  )
}

export function GroupsProfile() {
  const { data: groups } = useRead(myGroups, { refused: [], refetchOnMount: false })
  return (
    <Screen>
      <SetSystemBarsStyles scenario="light" />
      {groups.length > 0 ? (
        <ScrollView contentContainerStyle={{ padding: platformMargin }}>
          <MyGroupCards groups={groups} />
        </ScrollView>
      ) : (
        <BlankState iconName="groups" message="You are not in any groups" />
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  section: { paddingTop: space(3), paddingHorizontal: platformMargin, gap: space(2) },
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: CARD_GAP },
})
