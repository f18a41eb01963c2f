import { useApiRead, useApiRefetch } from '@/core-services/query-cache/api_hooks'
import type { Resource } from '@/core-services/requests/json_api'
import { idSegment, myGroupBaseUrl } from '../../data/addresses'
import { groupsRequestDelete, groupsRequestPost } from '../../data/groups_requests'
import type { Group, Membership } from '../../data/records'

/** Where all of a membership's requests begin. */
export const membershipUrl = (groupId: string, membershipId: string | undefined) =>
  `${myGroupBaseUrl(groupId)}/memberships/${idSegment(membershipId)}`

export const useMembership = (url: string) =>
  useApiRead<Membership>(
    `${url}?fields[Membership]=avatar_url,first_name,last_name,email_address,joined_at,phone_number,role,abilities,group_permissions,person`,
  )

export function useDigestSubscriptionStatus(url: string) {
  const path = `${url}/digest_subscription?fields[GroupDigestSubscription]=activated_at,invited_at`
  const { data } = useApiRead<Resource<{ activated_at?: string | null; invited_at?: string | null }>>(path)
  return { subscription: data?.attributes, refetch: useApiRefetch(path) }
}

export const canManageDigest = ({ attributes: { abilities } }: Group): boolean =>
  !!abilities?.can_manage && !!abilities.digest?.can_read

export const sendDigestInvite = (url: string) => groupsRequestPost(`${url}/digest_invite`)

/** Gives what the service holds afterwards. */
export async function setAttendanceTaker(url: string, attendance_taker: boolean): Promise<boolean> {
  const { data } = await groupsRequestPost(`${url}/set_permission`, { data: { attributes: { attendance_taker } } })
  return !!data.attributes.group_permissions?.attendance_taker
}

export const deleteMembership = (url: string, notify_member: boolean) =>
  groupsRequestDelete(url, { body: JSON.stringify({ notify_member }) })
