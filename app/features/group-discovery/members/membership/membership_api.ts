import { readAgain } from '@/core-services/query-cache/held_answers'
import { useRead } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import { idSegment, myGroupBaseUrl } from '../../data/addresses'
import { groupsRequest, groupsRequestDelete, groupsRequestPost } from '../../data/groups_requests'
import { keepChange } from '../../data/kept_changes'
import type { Group, Membership } from '../../data/records'

/** Where all of a membership's requests begin. */
export const membershipUrl = (groupId: string, membershipId: string | undefined) =>
  `${myGroupBaseUrl(groupId)}/memberships/${idSegment(membershipId)}`

const membershipReadUrl = (url: string) =>
  `${url}?fields[Membership]=avatar_url,first_name,last_name,email_address,joined_at,phone_number,role,abilities,group_permissions,person`

export const useMembership = (url: string) => useRead<Membership | null>(membershipReadUrl(url), { failed: null })
export const rereadMembership = (url: string) => readAgain([membershipReadUrl(url)])

const digestUrl = (url: string) => `${url}/digest_subscription?fields[GroupDigestSubscription]=activated_at,invited_at`

type DigestSubscription = Resource<{ activated_at?: string | null; invited_at?: string | null }>

export function useDigestSubscriptionStatus(url: string) {
  const { data } = useRead<DigestSubscription | null>(digestUrl(url), { failed: null })
  return { subscription: data?.attributes, refetch: () => readAgain([digestUrl(url)]) }
}

export const fetchDigestSubscription = async (url: string): Promise<DigestSubscription['attributes'] | undefined> =>
  (await groupsRequest(digestUrl(url))).data?.attributes

export const canManageDigest = ({ attributes: { abilities } }: Group): boolean =>
  !!abilities?.can_manage && !!abilities.digest?.can_read

export const sendDigestInvite = (url: string) => groupsRequestPost(`${url}/digest_invite`)

export async function setAttendanceTaker(url: string, attendance_taker: boolean): Promise<void> {
  await groupsRequestPost(`${url}/set_permission`, { data: { attributes: { attendance_taker } } })
  const attributes = { group_permissions: { attendance_taker } }
  keepChange({ among: [[membershipReadUrl(url)]], isMeant: ({ type }) => type === 'Membership', attributes })
}

export const deleteMembership = (url: string, notify_member: boolean) =>
  groupsRequestDelete(url, { body: JSON.stringify({ notify_member }) })
