// One card for each kind of thing that waits for an answer.
import type { ComponentType } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { RequestCard, ScheduleCard, ScheduleCardDescription, SignupCard } from '@/features/scheduling'
import {
  type FeedPendingItem,
  type GroupEventItem,
  listOf,
  PENDING_GROUPS_EVENT_TYPE,
  planOf,
  SCHEDULE_REQUEST_TYPE,
  type ScheduleRequestItem,
  SIGNUP_SHEET_TYPE,
  type SignupSheetItem,
  schedulesOf,
} from './feed_records'
import { datesHeading, eventHeading, requestHeading, splitTeamTimes } from './feed_texts'

interface CardProps<Item> {
  item: Item
  compact?: boolean | undefined
}

const PENDING_COMPONENTS = new Map<string, unknown>([
  [SCHEDULE_REQUEST_TYPE, ScheduleRequest],
  [SIGNUP_SHEET_TYPE, SignupSheet],
  [PENDING_GROUPS_EVENT_TYPE, PendingGroupsEvent],
]) as Map<string, ComponentType<CardProps<FeedPendingItem>>>

export function PendingItem(props: CardProps<FeedPendingItem>) {
  const Card = PENDING_COMPONENTS.get(props.item.type)
  return Card ? <Card {...props} /> : null
}

function ScheduleRequest({ item, compact }: CardProps<ScheduleRequestItem>) {
  const { id: personId = '' } = useCurrentPerson()
  const positions = listOf(item.schedules).map((schedule) => ({
    id: schedule.id,
    name: schedule.display_name,
    times: splitTeamTimes(schedule),
  }))
  return (
    <RequestCard
      heading={requestHeading(item)}
      serviceTypeName={item.service_type_name}
      positions={positions}
      plan={planOf(item)}
      schedules={schedulesOf(item, personId)}
      compact={compact}
    />
  )
}

function SignupSheet({ item, compact }: CardProps<SignupSheetItem>) {
  const { id, service_type_name, new_signups_available } = item
  const card = { id, serviceTypeName: service_type_name, isNew: new_signups_available, compact }
  return <SignupCard {...card} heading={datesHeading(item)} />
}

function PendingGroupsEvent({ item, compact }: CardProps<GroupEventItem>) {
  const navigation = useNavigation()
  const open = () => navigation.navigate('MyGroupEventDetail', { group_id: item.group_slug, event_id: item.id })
  return (
    <ScheduleCard heading={eventHeading(item)} compact={compact} buttonLabel="RSVP" onPress={open}>
      <ScheduleCardDescription>{item.group_name}</ScheduleCardDescription>
      <ScheduleCardDescription>{item.name}</ScheduleCardDescription>
    </ScheduleCard>
  )
}
