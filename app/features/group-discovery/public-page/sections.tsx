import { Badge, Text } from 'brindo'
import { relatedId } from '@/core-services/requests/json_api'
import { pluralize } from '@/ui-foundation/pluralize'
import { useGroupTagGroups, useGroupTagsForGroup, useGroupType } from '../data/group_reads'
import type { Group } from '../data/records'
import { BadgeList } from '../parts/badge_list'
import { GroupHighlight } from '../parts/group_highlight'
import { GroupEvents } from '../public-events/group_events'
import { useGroupEvents, useGroupMemberships } from './public_page_reads'

export function GroupTypeName({ groupType }: { groupType: string | undefined }) {
  const name = useGroupType(groupType, { failed: null })?.attributes.name
  return name ? <Text>{name}</Text> : null
}

export function GroupTagsList({ group, groupType }: { group: Group; groupType: string | undefined }) {
  const tagGroups = useGroupTagGroups(groupType)
  const tags = useGroupTagsForGroup(groupType, group.id)
  if (tags.length === 0) return null
  return (
    <BadgeList title="Categories">
      {tags.map((tag) => {
        const tagGroup = tagGroups.find(({ id }) => id === relatedId(tag, 'tag_group'))
        return (
          tagGroup && (
            <Badge key={tag.id} label={`${tagGroup.attributes.name}:`}>
              {tag.attributes.name}
            </Badge>
          )
        )
      })}
    </BadgeList>
  )
}

export function GroupLeaders({ group }: { group: Group }) {
  const leaders = useGroupMemberships(group).filter(({ attributes }) => attributes.role === 'leader')
  if (!group.attributes.list_leader_names_publicly || leaders.length === 0) return null
  const names = leaders.map(({ attributes }) => attributes.first_name)
  return <GroupHighlight title={pluralize(leaders.length, 'Leader', false)} description={names.join('\n')} />
}

export function UpcomingEvents({ group }: { group: Group }) {
  const { events, eventLocations } = useGroupEvents(group)
  return <GroupEvents group={group} events={events} locations={eventLocations} />
}
