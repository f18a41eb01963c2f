import { Button, Switch, space, Text, useTheme } from 'brindo'
import { date } from 'datetime-fmt'
import { View } from 'react-native'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { useChoice } from '@/core-services/query-cache/choices'
import { useWrite } from '@/core-services/query-cache/writes'
import { messageForPeople } from '@/core-services/requests/request_errors'
import { ListItem, ListSegment } from '@/ui-foundation/lists/list_segment'
import type { Group, Membership } from '../../data/records'
import {
  canManageDigest,
  fetchDigestSubscription,
  rereadMembership,
  sendDigestInvite,
  setAttendanceTaker,
  useDigestSubscriptionStatus,
} from './membership_api'
import { RemoveMemberModal } from './remove_member_modal'

export interface MemberProps {
  group: Group
  membership: Membership
  url: string
}

export function MemberSettings({ group, membership, url }: MemberProps) {
  const { textError } = useTheme()
  const removal = useModal()
  const { abilities, email_address, first_name } = membership.attributes
  return (
    <>
      <ListSegment variant="no-surface" heading="Member settings">
        <DigestListItem group={group} membership={membership} url={url} />
        {abilities?.permissions?.attendance_taker?.can_manage && (
          <>
            <ListItem>
              <ListItem.Content>
                <Text style={{ flexShrink: 1 }}>Can take attendance</Text>
                <AttendanceTakerPermissionSwitch membership={membership} url={url} />
              </ListItem.Content>
            </ListItem>
            <ListItem>
              <ListItem.Content>
                <Text footnote style={{ flex: 1, paddingVertical: space(1) }}>
                  This setting grants access to the attendance form where they can take attendance, track visitors, and
                  add a note. They will not be able to add members or manage pending membership requests.
                </Text>
              </ListItem.Content>
            </ListItem>
          </>
        )}
        {abilities?.can_delete && (
          <ListItem accessibilityRole="button" onPress={removal.open}>
            <ListItem.Content>
              <Text style={{ color: textError }}>Remove member…</Text>
            </ListItem.Content>
          </ListItem>
        )}
      </ListSegment>
      <RemoveMemberModal
        modal={removal}
        membershipUrl={url}
        groupName={group.attributes.name}
        firstName={first_name}
        emailAddress={email_address}
      />
    </>
  )
}

const shortDate = (time: string) => date(time, { style: 'abbreviated', year: true })

function DigestListItem({ group, membership, url }: MemberProps) {
  const { subscription, refetch } = useDigestSubscriptionStatus(url)
  const { email_address, first_name } = membership.attributes
  const { activated_at, invited_at } = subscription ?? {}
  const invitation = useWrite(
    {
      name: `invite ${url} to the digest`,
      send: () => sendDigestInvite(url),
      ifLost: () => async () => (await fetchDigestSubscription(url))?.invited_at !== invited_at || undefined,
      failure(error) {
        uILogAlert({
          type: 'error',
          error: new Error(`Failed to invite member to group digest: ${messageForPeople(error)}`),
          title: 'Failed to send invite',
          message: `We weren't able to invite ${email_address} to the daily email digest. Please try again later!`,
        })
        return undefined
      },
      thenRead: refetch,
    },
    () =>
      uILogAlert({
        title: 'Email invite sent',
        message: `An email invite has been sent to ${email_address} to join the daily email digest. ${first_name} can unsubscribe at any time by clicking the unsubscribe link in the digest emails.`,
      }),
  )
  if (!canManageDigest(group) || !subscription || !email_address) return null

  return (
    <ListItem>
      <ListItem.Content style={{ flexWrap: 'wrap', gap: space(1) }}>
        <View style={{ flexShrink: 1 }}>
          <Text>Daily email digest</Text>
          {!activated_at && (
            <Text footnote>{invited_at ? `Invited on ${shortDate(invited_at)}` : 'Not subscribed'}</Text>
          )}
        </View>
        {activated_at ? (
          <Text footnote>Subscribed {shortDate(activated_at)}</Text>
        ) : (
          <Button
            minor
            secondary
            text={invited_at ? 'Re-send invite' : 'Send invite'}
            disabled={invitation.isSending}
            onPress={() => invitation.send()}
          />
        )}
      </ListItem.Content>
    </ListItem>
  )
}

function AttendanceTakerPermissionSwitch({ membership, url }: Omit<MemberProps, 'group'>) {
  const takesAttendance = !!membership.attributes.group_permissions?.attendance_taker
  const permission = useChoice(takesAttendance, {
    name: `let ${url} take attendance`,
    send: (isTaker) => setAttendanceTaker(url, isTaker),
    failure: 'Something went wrong. Please try again.',
    thenRead: () => rereadMembership(url),
  })
  return <Switch accessibilityLabel="Can take attendance" value={permission.value} onValueChange={permission.choose} />
}
