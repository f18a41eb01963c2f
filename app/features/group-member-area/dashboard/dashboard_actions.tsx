import { useContext } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'
import { useWrite } from '@/core-services/query-cache/writes'
import { type Group, GroupContext, publicPageOf } from '@/features/group-discovery'
import { GroupActions } from '../parts/group_actions'
import { shareLink } from '../parts/share_link'
import { confirmToggleSubscription, DigestSubscription } from './digest_subscription'

export function DashboardActions({ group, onLeave }: { group: Group; onLeave: () => void }) {
  const navigation = useNavigation()
  const { included, refetch } = useContext(GroupContext)
  const { name, abilities, kirkway_web_url: url } = group.attributes
  const digest = new DigestSubscription({ included })
  const digestChange = useWrite({ name: `digest of group ${group.id}`, ...digest.change, thenRead: refetch })
  const notifications = { notifiable_id: `Group-${group.id}`, listHeading: 'Push notifications' }
  return (
    <GroupActions style={{ marginTop: 0 }}>
      {abilities?.email_messages?.can_create && (
        <GroupActions.Action
          label="Email group"
          onPress={() => navigation.navigate('GroupEmailMembers', { group_id: group.id })}
        />
      )}
      <GroupActions.Action
        label="Share group"
        onPress={() => shareLink({ url, name }, 'Share Group', 'Kirkway Web URL')}
      />
      <GroupActions.Action
        label="View public page"
        onPress={() => navigation.navigate('GroupDetailNonMember', publicPageOf(group))}
      />
      <GroupActions.Action
        label="Manage group notifications"
        onPress={() => navigation.navigate('GroupsNotificationPreferencesDetail', notifications)}
      />
      {abilities?.digest?.can_read && digest.present && (
        <GroupActions.Action
          label={digest.callToAction}
          isBusy={digestChange.isSending}
          onPress={() =>
            confirmToggleSubscription({ subscribing: !digest.active, onConfirm: () => digestChange.send() })
          }
        />
      )}
      <GroupActions.Action destructive label="Leave group" onPress={onLeave} />
    </GroupActions>
  )
}
