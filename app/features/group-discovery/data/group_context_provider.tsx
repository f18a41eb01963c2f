import { useIsFocused, useRoute } from '@react-navigation/native'
import { type ReactNode, useEffect, useEffectEvent, useMemo, useState } from 'react'
import { type FromLink, useNavigation } from '@/core-services/app-state/routes'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { useApiClear, useApiRefetch } from '@/core-services/query-cache/api_hooks'
import { useRead } from '@/core-services/query-cache/reads'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { statusOf } from '@/core-services/requests/request_errors'
import { Request } from '@/core-services/signed-requests/request'
import { GroupDetailSkeleton } from '../parts/group_detail_skeleton'
import { GroupNotFound } from '../parts/group_not_found'
import { LoadFailed } from '../parts/load_failed'
import { myGroupBaseUrl } from './addresses'
import { GroupContext } from './group_context'
import { useMyGroupsInvalidation } from './group_reads'
import { alertNoAccess } from './leaving'
import type { Group } from './records'

const fields =
  'name,abilities,members_are_confidential,kirkway_web_url,memberships_count,location_type_preference,automated_event_reminder_defaults,virtual_location_url,corvane_settings_url,calendar_subscription_links'

/** Shows its children once the person's group that the route's `group_id` names is there. */
export function GroupContextProvider({ children }: { children?: ReactNode }) {
  const { group_id } = (useRoute().params ?? {}) as FromLink<'group_id'>
  return group_id ? (
    <LoadedGroup key={group_id} groupId={group_id}>
      {children}
    </LoadedGroup>
  ) : null
}

function LoadedGroup({ groupId, children }: { groupId: string; children: ReactNode }) {
  const path = `${myGroupBaseUrl(groupId)}?include=location,my_digest_subscription&fields[Group]=${fields}`
  const { data, included, failure } = useRead<Group | null>(path, { failed: null, refetchOnMount: false })
  const group = data ?? undefined
  const clear = useApiClear(path)
  const refetch = useApiRefetch(path)
  const value = useMemo(() => ({ group, included, clear, refetch }), [group, included, clear, refetch])
  const status = statusOf(failure)
  const sharedEventId = useSharedEventId()
  const isChecked = useAccessCheck(groupId, status ? failure : undefined, sharedEventId)

  if (group) return <GroupContext value={value}>{children}</GroupContext>
  if (status && sharedEventId && !isChecked) return <GroupDetailSkeleton member />
  return status === 404 ? <GroupNotFound /> : <LoadFailed onPress={clear} />
}

/** Members share the links of their events with friends: those see the public page. */
function useSharedEventId(): string | undefined {
  const { name, params } = useRoute()
  return name === 'MyGroupEventDetail' ? (params as FromLink<'event_id'> | undefined)?.event_id : undefined
}

/** A refused read may have other reasons than a group that is no longer the person's: a plain one tells. */
function useAccessCheck(groupId: string, failure: unknown, sharedEventId: string | undefined): boolean {
  const navigation = useNavigation()
  const [isChecked, setIsChecked] = useState(false)
  const invalidateMyGroups = useMyGroupsInvalidation()
  // Of several screens of the group only the one in front speaks, and leaves.
  const isInFront = useIsFocused()
  const leave = useEffectEvent((error: unknown) => {
    invalidateMyGroups()
    if (sharedEventId) return navigation.replace('GroupEventDetail', { event_id: sharedEventId })
    alertNoAccess(error)
    navigation.replace('Groups')
  })
  useEffect(() => {
    if (!failure || !isInFront) return
    let isCurrent = true
    const stay = () => isCurrent && setIsChecked(true)
    Request.get(myGroupBaseUrl(groupId)).then(stay, (error) => {
      if (!isCurrent) return
      if (!isPassingFailure(error)) return leave(error)
      stay()
      if (statusOf(error) !== 429) return
      const message = "You've hit the limit for requests. Please wait a few seconds before trying again."
      alertOops(message, error)
    })
    return () => {
      isCurrent = false
    }
  }, [groupId, failure, isInFront])
  return isChecked
}
