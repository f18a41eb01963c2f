import { useRoute } from '@react-navigation/native'
import { type ReactNode, useMemo } from 'react'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { type FromLink, useNavigation } from '@/core-services/app-state/routes'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { forget, readAgain } from '@/core-services/query-cache/held_answers'
import { useRead } from '@/core-services/query-cache/reads'
import { statusOf } from '@/core-services/requests/request_errors'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { GroupDetailSkeleton } from '../parts/group_detail_skeleton'
import { GroupNotFound } from '../parts/group_not_found'
import { myGroupBaseUrl } from './addresses'
import { GroupContext } from './group_context'
import { rereadMyGroups } from './group_reads'
import { alertNoAccess } from './leaving'
import type { Group } from './records'

const fields =
  'name,abilities,members_are_confidential,kirkway_web_url,memberships_count,location_type_preference,automated_event_reminder_defaults,virtual_location_url,corvane_settings_url,calendar_subscription_links,location'

/** Shows its children once the person's group that the route's `group_id` names is there. */
export function GroupContextProvider({ children }: { children?: ReactNode }) {
  const { group_id } = (useRoute().params ?? {}) as FromLink<'group_id'>
  return group_id ? (
    <Loaded key={group_id} what="this group" icon="groups">
      <GroupOfId groupId={group_id}>{children}</GroupOfId>
    </Loaded>
  ) : null
}

function alertIfLimited(failure: unknown): void {
  const message = "You've hit the limit for requests. Please wait a few seconds before trying again."
  if (statusOf(failure) === 429) alertOops(message, failure)
}

function GroupOfId({ groupId, children }: { groupId: string; children: ReactNode }) {
  const path = `${myGroupBaseUrl(groupId)}?include=location,my_digest_subscription&fields[Group]=${fields}`
  const { data: group, included } = useRead<Group | null>(
    { path, onFailure: alertIfLimited },
    { refused: null, refetchOnMount: false },
  )
  const value = useMemo(
    () => group && { group, included, clear: () => forget([path]), refetch: () => readAgain([path]) },
    [group, included, path],
  )
  return value ? <GroupContext value={value}>{children}</GroupContext> : <RefusedGroup groupId={groupId} />
}

/** Members share the links of their events with friends: those see the public page. */
function useSharedEventId(): string | undefined {
  const { name, params } = useRoute()
  return name === 'MyGroupEventDetail' ? (params as FromLink<'event_id'> | undefined)?.event_id : undefined
}

/** There may be other reasons than a group that is no longer the person's: a plain read tells. */
function RefusedGroup({ groupId }: { groupId: string }) {
  const navigation = useNavigation()
  const sharedEventId = useSharedEventId()
  const { data: group, failure } = useRead<Group | null>(myGroupBaseUrl(groupId), { refused: null })
  // Of several screens of the group only the one in front speaks, and leaves.
  useOnceInFront(!group, () => {
    rereadMyGroups()
    if (sharedEventId) return navigation.replace('GroupEventDetail', { event_id: sharedEventId })
    alertNoAccess(failure)
    navigation.replace('Groups')
  })
  return sharedEventId && !group ? <GroupDetailSkeleton member /> : <GroupNotFound />
}
