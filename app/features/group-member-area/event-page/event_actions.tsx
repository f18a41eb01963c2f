import { useSubmit } from '@/app-shell/hooks/use_one_at_a_time'
import { type GroupEvent, groupsRequestPost } from '@/features/group-discovery'
import { operatingSystem } from '@/platform/device/operating_system'
import { Alert, type AlertButton } from '@/platform/windows/alert'
import { addressOf } from '../events/event_records'
import { GroupActions } from '../parts/group_actions'
import { shareLink } from '../parts/share_link'
import { hasSucceeded } from '../parts/writes'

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
  const { isBusy, submit } = useSubmit(async () => {
    const isRestored = await hasSucceeded(groupsRequestPost(addressOf(event, '/uncancel')))
    // Only the answer may have been lost, and what is restored can't be restored again.
    if (!isRestored) refresh()
    return isRestored
  }, onRestored)
  const ask = () => {
    if (isBusy) return
    const yes: AlertButton = { text: 'Yes, restore', onPress: () => submit() }
    const no: AlertButton = { text: 'No', style: 'cancel' }
    Alert.alert(
      "Are you sure you'd like to restore this event?",
      undefined,
      operatingSystem === 'ios' ? [yes, no] : [no, yes],
    )
  }
  return <GroupActions.Action label="Restore event" onPress={ask} />
}
