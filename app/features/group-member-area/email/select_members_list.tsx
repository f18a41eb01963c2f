import { FlashList } from '@shopify/flash-list'
import { Checkbox, platformMargin, Row, space, Text, useTheme } from 'brindo'
import { memo } from 'react'
import { usePages } from '@/core-services/query-cache/reads'
import { initials } from '@/core-services/session/person_names'
import type { PersonRecord } from '@/core-services/session/person_record'
import { type Group, groupLink, type Membership } from '@/features/group-discovery'
import { ListEnd } from '@/ui-foundation/lists/growing'
import { InfoStatusBanner, StatusBannerContent, StatusBannerText } from '@/ui-foundation/status_banner'
import { pagedList } from '../parts/lists'
import { exceedsRecipientLimit, recipientLimit } from './email_rules'

interface SelectMembersListProps {
  group: Group
  selected: Membership[]
  onToggle: (member: Membership) => void
}

export function SelectMembersList({ group, selected, onToggle }: SelectMembersListProps) {
  const pages = usePages<Membership>(`${groupLink(group, 'memberships')}?sort=-role,first_name`)
  const selectedIds = new Set(selected.map(({ id }) => id))
  return (
    <FlashList
      {...pagedList(pages)}
      data={pages.records}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <SelectMembersListItem member={item} checked={selectedIds.has(item.id)} onPress={onToggle} />
      )}
      ListHeaderComponent={exceedsRecipientLimit(group) ? LimitBanner : null}
      ListFooterComponent={pages.isLoadingMore ? <LoadingMore /> : <ListEnd {...pages} />}
      contentContainerStyle={{ padding: platformMargin }}
    />
  )
}

const LimitBanner = () => (
  <InfoStatusBanner style={{ marginBottom: space(1) }}>
    <StatusBannerContent>
      <StatusBannerText>{`Select up through ${recipientLimit} members below.`}</StatusBannerText>
    </StatusBannerContent>
  </InfoStatusBanner>
)

const LoadingMore = () => (
  <Text footnote style={{ padding: space(2), textAlign: 'center' }}>
    Loading...
  </Text>
)

interface ItemProps {
  member: Membership
  checked: boolean
  onPress: (member: Membership) => void
}

const SelectMembersListItem = memo(function SelectMembersListItem({ member, checked, onPress }: ItemProps) {
  const { tint5, textError } = useTheme()
  const { first_name, last_name, email_address, avatar_url } = member.attributes
  const label = (
    <Row
      accessible={false}
      title={[first_name, last_name].filter(Boolean).join(' ')}
      titleStyle={!email_address && { color: tint5 }}
      subtitle={email_address || 'Missing email'}
      subtitleStyle={!email_address && { color: textError }}
      avatar={avatar_url ?? undefined}
      avatarText={initials(member as PersonRecord) || undefined}
      imageSize={40}
      style={{ flex: 1 }}
    />
  )
  return (
    <Checkbox
      checked={checked}
      disabled={!email_address}
      label={label}
      accessibilityHint={email_address ? undefined : 'No email address available'}
      style={{ paddingVertical: space(1) }}
      onPress={() => onPress(member)}
    />
  )
})
