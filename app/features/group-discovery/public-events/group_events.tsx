import { Button, Text } from 'brindo'
import { useNavigation } from '@/core-services/app-state/routes'
import type { Resource } from '@/core-services/requests/json_api'
import { useMyGroups } from '../data/group_reads'
import type { Group, GroupEvent } from '../data/records'
import { GroupHighlight } from '../parts/group_highlight'
import { GroupEventsListItem } from './group_events_list_item'

/** The next events, on a group's page. */
export function GroupEvents({
  group,
  events,
  locations,
}: {
  group: Group
  events: GroupEvent[]
  locations: Resource[]
}) {
  const navigation = useNavigation()
  const isMember = useMyGroups().data.some(({ id }) => id === group.id)
  if (events.length === 0 && !isMember) return null
  const viewAll = () => navigation.navigate('GroupEventsListNonMember', { group, group_id: group.id })
  return (
    <GroupHighlight
      title="Upcoming events"
      action={events.length > 0 && <Button minor secondary text="View all" onPress={viewAll} />}
    >
      {events.map((event, place) => (
        // Shared events come from another area, and may have the id of an own one.
        <GroupEventsListItem key={place} event={event} locations={locations} />
      ))}
      {events.length === 0 && <Text>No events scheduled</Text>}
    </GroupHighlight>
  )
}
