import { FlashList } from '@shopify/flash-list'
import { Heading, Icon, platformMargin, Row, space, Text, useTheme } from 'brindo'
import { date } from 'datetime-fmt'
import { useContext } from 'react'
import { useTitle } from '@/app-shell/hooks/use_title'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { BlankStateButton } from '@/ui-foundation/empty-states/blank_state_button'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { growing } from '@/ui-foundation/lists/growing'
import { instantOf } from '../data/event_rules'
import { GroupContext } from '../data/group_context'
import { canAddMembers } from '../data/records'
import { AddMemberModal } from '../links/add_member_modal'
import { GroupDetailSkeleton } from '../parts/group_detail_skeleton'
import { Screen } from '../parts/screen'
import { usePendingApplications } from './application_api'
import type { ApplicationEntry } from './application_rules'
import { Unavailable } from './unavailable'

const unavailable = <Unavailable title="We could not load membership requests." />

export function GroupApplicationsList({ route }: ScreenProps<'GroupApplicationsList'>) {
  const { group } = useContext(GroupContext)
  const addMember = useModal()
  useTitle(group?.attributes.name ?? route.params?.groupName ?? '')
  if (!group || !canAddMembers(group)) return unavailable
  return (
    <Screen>
      <Loaded
        what="this group"
        icon="groups"
        refused={unavailable}
        loading={<GroupDetailSkeleton member graphic="circle" />}
      >
        <PendingRequests groupId={group.id} onAddMember={addMember.open} />
      </Loaded>
      <AddMemberModal show={addMember.isVisible} onClose={addMember.close} group_id={group.id} />
    </Screen>
  )
}

function PendingRequests({ groupId, onAddMember }: { groupId: string; onAddMember: () => void }) {
  const { pages, entries } = usePendingApplications(groupId)
  if (entries.length === 0) {
    return (
      <BlankState iconName="general#two-people" message="No pending requests">
        <Text secondary style={{ textAlign: 'center', marginTop: space(1) }}>
          Nice work! Keep growing the group by adding new members at any time.
        </Text>
        <BlankStateButton text="Add member" icon="general#plus" onPress={onAddMember} />
      </BlankState>
    )
  }
  return (
    <FlashList
      {...growing(pages)}
      data={entries}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => <GroupApplicationListItem groupApplication={item} group_id={groupId} />}
      ListHeaderComponent={
        <Heading level={2} style={{ marginBottom: space(1) }}>
          Pending requests
        </Heading>
      }
      contentContainerStyle={{ padding: platformMargin }}
    />
  )
}

function GroupApplicationListItem({
  groupApplication,
  group_id,
}: {
  groupApplication: ApplicationEntry
  group_id: string
}) {
  const navigation = useNavigation()
  const { iconContrastLow } = useTheme()
  const { applied_at } = groupApplication.attributes
  const { name, avatar_url } = groupApplication.person.attributes
  return (
    <Row
      title={name ?? undefined}
      subtitle={applied_at && instantOf(applied_at) ? `Received ${date(applied_at)}` : undefined}
      avatar={avatar_url ?? undefined}
      rightItem={<Icon name="general#right-chevron" size={16} style={{ color: iconContrastLow }} />}
      style={{ paddingVertical: space(1) }}
      onPress={() => navigation.navigate('GroupApplicationDetail', { group_id, application_id: groupApplication.id })}
    />
  )
}
