import { Badge, platformMargin, Row, space, useTheme } from 'brindo'
import { StyleSheet } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { initials } from '@/core-services/session/person_names'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import type { Group, Membership } from '../data/records'
import { GenericConfidentialGroupCallout, LeaderConfidentialGroupCallout } from '../parts/confidential_callouts'
import { type MemberEntry, memberCallout, nameOf } from './member_list_rules'

interface MemberListEntryProps {
  entry: MemberEntry
  group: Group
  isOwn: boolean
  onEditOwn: () => void
}

export function MemberListEntry({ entry, group, isOwn, onEditOwn }: MemberListEntryProps) {
  if ('attributes' in entry) {
    return isOwn ? (
      <MyMembershipListItem member={entry} onPress={onEditOwn} />
    ) : (
      <GroupMemberListItem member={entry} group={group} />
    )
  }
  if (entry !== memberCallout)
    return <LeaderConfidentialGroupCallout style={[styles.inset, { marginBottom: space(1) }]} />
  return (
    <>
      <ItemSeparator style={{ marginTop: space(2.5) }} />
      <GenericConfidentialGroupCallout style={styles.inset} />
    </>
  )
}

const MyMembershipListItem = (props: { member: Membership; onPress: () => void }) => (
  <>
    <MemberRow {...props} subtitle="Edit visible information" />
    <ItemSeparator leftPadded={false} style={{ marginVertical: space(1) }} />
  </>
)

function GroupMemberListItem({ member, group }: { member: Membership; group: Group }) {
  const navigation = useNavigation()
  const open = () =>
    navigation.navigate('GroupMembershipDetail', {
      group_id: group.id,
      membership_id: member.id,
      groupName: group.attributes.name,
    })
  return <MemberRow member={member} subtitle="View details" onPress={open} />
}

function MemberRow({ member, subtitle, onPress }: { member: Membership; subtitle: string; onPress: () => void }) {
  const { brand, text1 } = useTheme()
  return (
    <Row
      title={nameOf(member)}
      titleStyle={{ color: text1 }}
      subtitle={subtitle}
      subtitleStyle={{ color: brand }}
      avatar={member.attributes.avatar_url ?? undefined}
      avatarText={initials(member) || undefined}
      badge={member.attributes.role === 'leader' && <Badge>Leader</Badge>}
      style={[styles.inset, { paddingVertical: space(1) }]}
      onPress={onPress}
    />
  )
}

const styles = StyleSheet.create({ inset: { paddingHorizontal: platformMargin } })
