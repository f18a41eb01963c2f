import { useWrite } from '@/core-services/query-cache/writes'
import { type GroupEvent, groupsRequest, groupsRequestPost } from '@/features/group-discovery'
import { operatingSystem } from '@/platform/device/operating_system'
import { Alert, type AlertButton } from '@/platform/windows/alert'
import { addressOf, eventInWords } from '../events/event_records'
import { GroupActions } from '../parts/group_actions'
import { shareLink } from '../parts/share_link'

interface EventActionsProps {
  event: GroupEvent
  onEdit: () => void
  onCancel: () => void
  onRestored: () => void
  refresh: () => void
}

export function EventActions({ event, onEdit, onCancel, ...restoring }: EventActionsProps) {
  const { name, abilities, canceled_at, kirkway_my_event_url: url } = event.attributes
  return (
    <GroupActions>
      <GroupActions.Action label="Share event" onPress={() => shareLink({ url, name }, 'Share Groups Event')} />
      {abilities?.can_edit && <GroupActions.Action label="Edit event" onPress={onEdit} />}
      {canceled_at ? (
        <RestoreAction event={event} {...restoring} />
      ) : (
        <GroupActions.Action destructive label="Cancel event" onPress={onCancel} />
      )}
    </GroupActions>
  )
}

function RestoreAction({ event, onRestored, refresh }: Pick<EventActionsProps, 'event' | 'onRestored' | 'refresh'>) {
  const restoring = useWrite(
    {
      name: `restore event ${event.id}`,
      send: () => groupsRequestPost(addressOf(event, '/uncancel')),
      // What is restored can't be restored again.
      ifLost: () => async () => !(await groupsRequest(addressOf(event))).data.attributes.canceled_at || undefined,
      thenRead: refresh,
    },
    onRestored,
  )
  const ask = () => {
    const yes: AlertButton = { text: 'Yes, restore', onPress: () => restoring.send() }
    const no: AlertButton = { text: 'No', style: 'cancel' }
    Alert.alert(
      "Are you sure you'd like to restore this event?",
      eventInWords(event),
      operatingSystem === 'ios' ? [yes, no] : [no, yes],
    )
  }
  return <GroupActions.Action label="Restore event" isBusy={restoring.isSending} onPress={ask} />
}
