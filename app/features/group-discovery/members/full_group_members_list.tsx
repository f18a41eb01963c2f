import { FlashList } from '@shopify/flash-list'
import { Button, platformMargin, RowGroupHeader, space, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { useNavigation } from '@/core-services/app-state/routes'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { BlankStateButton } from '@/ui-foundation/empty-states/blank_state_button'
import { growing } from '@/ui-foundation/lists/growing'
import type { Group } from '../data/records'
import { InviteMembers } from '../links/invite_members'
import { FullGroupSortModal, SortButton } from '../parts/sorting'
import { ViewGroupApplicationsCard } from '../requests/view_group_applications_card'
import { composeMemberList, DEFAULT_ORDER, sortOptions } from './member_list_rules'
import { MemberListEntry } from './member_rows'
import { refreshMembers, useMemberChanges, useMembers } from './members_api'
import { SharedAttributesSheet } from './visible-information/my_shared_person_attributes'

interface MembersListProps {
  group: Group
  sortBy: string
  setSortBy: (order: string) => void
  refetchGroup: () => void
}

// The sheets stand here and not in the rows, so that they outlive every change of the list.
export function FullGroupMembersList({ group, sortBy, setSortBy, refetchGroup }: MembersListProps) {
  const navigation = useNavigation()
  const { surface1 } = useTheme()
  const members = useMembers(group, sortBy)
  const sortSheet = useModal()
  const sharedInfoSheet = useModal()
  useMemberChanges(group.id, refetchGroup)
  const { title, isSortable, entries } = composeMemberList(group, members)

  const header = (
    <View style={styles.header}>
      <ViewGroupApplicationsCard group={group} />
      <RowGroupHeader
        title={title}
        buttonComponent={
          <View style={styles.buttons}>
            {isSortable && <SortButton isDefaultOrderSelected={sortBy === DEFAULT_ORDER} onPress={sortSheet.open} />}
            {group.attributes.abilities?.email_messages?.can_create && (
              <Button
                minor
                secondary
                text="Email group"
                onPress={() => navigation.navigate('GroupEmailMembers', { group_id: group.id })}
              />
            )}
          </View>
        }
      />
    </View>
  )

  return (
    <>
      {members.total < 1 ? (
        <BlankState
          iconName="people"
          message="Member information is hidden for this group"
          style={{ backgroundColor: surface1 }}
        >
          <BlankStateButton text="Review shared info" onPress={sharedInfoSheet.open} />
        </BlankState>
      ) : (
        <FlashList
          {...growing(members.pages)}
          data={entries}
          keyExtractor={({ id }) => id}
          getItemType={(entry) => ('attributes' in entry ? 'member' : entry.id)}
          renderItem={({ item }) => (
            <MemberListEntry
              entry={item}
              group={group}
              isOwn={item.id === members.own?.id}
              onEditOwn={sharedInfoSheet.open}
            />
          )}
          ListHeaderComponent={header}
          maintainVisibleContentPosition={{ disabled: true }}
        />
      )}
      <InviteMembers group={group} />
      <FullGroupSortModal sheet={sortSheet} options={sortOptions} selectedValue={sortBy} onSelect={setSortBy} />
      <SharedAttributesSheet
        group={group}
        visible={sharedInfoSheet.isVisible}
        onHide={sharedInfoSheet.close}
        onDone={refreshMembers}
      />
    </>
  )
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: platformMargin, paddingTop: space(2), paddingBottom: space(1) },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: space(2) },
})
