import { useNavigation } from '@/core-services/app-state/routes'
import { type Resource, relatedId } from '@/core-services/requests/json_api'
import type { GroupEvent } from '../data/records'
import { EventRow } from '../parts/event_row'

interface GroupEventsListItemProps {
  event: GroupEvent
  locations: Resource[]
  repeatingEvents?: Resource[]
}

export function GroupEventsListItem({ event, locations, repeatingEvents }: GroupEventsListItemProps) {
  const navigation = useNavigation()
  const repeatingEvent = repeatingEvents?.find(({ id }) => id === relatedId(event, 'repeating_event'))
  const open = () => {
    const location = locations.find(({ id }) => id === relatedId(event, 'location'))
    navigation.navigate('GroupEventDetail', { event_id: event.id, event, location, repeatingEvent })
  }
  return <EventRow event={event} repeatingEvent={repeatingEvent} onOpen={open} />
}
