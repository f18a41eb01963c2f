import { useIsFocused } from '@react-navigation/native'
import { useEffect, useMemo } from 'react'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { forget, readAgain } from '@/core-services/query-cache/held_answers'
import { useRead, useReadBehind } from '@/core-services/query-cache/reads'
import { type Document, type Resource, withRelationships } from '@/core-services/requests/json_api'
import { statusOf } from '@/core-services/requests/request_errors'
import { Request } from '@/core-services/signed-requests/request'
import { checkInsPath } from './check_ins_path'
import { heldForPickUp } from './held_for_pick_up'
import { getPreCheckGroupForHousehold, summarizePreCheckGroup } from './pre_check_group_data'
import type { CheckInGroup, HouseholdAtEvent, PreCheckGroup } from './records'
import { repeatedUntilRead } from './repeated_until_read'

const INCLUDE = 'pre_checks,check_ins,check_ins.person,check_ins.checked_in_by,check_ins.checked_out_by'

const eventGroupsPath = (eventId: string) => checkInsPath('events', eventId, 'pre_check_groups')
const groupPath = (id: string) => checkInsPath('me', 'pre_check_groups', id)

/** The groups of the person's households for the event. Each only names its `household`. */
export function usePreCheckGroupForEvent(eventId: string) {
  const { data, ...read } = useRead<Resource[] | null>(eventGroupsPath(eventId), { ...heldForPickUp, refused: null })
  return { ...read, preCheckGroups: data ?? undefined }
}

/** What the household has at the event by now, past everything that is held. */
export async function findPreCheckGroup({ eventId, householdId }: Pick<HouseholdAtEvent, 'eventId' | 'householdId'>) {
  const { data } = await Request.get(eventGroupsPath(eventId))
  const id = getPreCheckGroupForHousehold(data, householdId)?.id
  return id === undefined ? undefined : readPreCheckGroup(id)
}

export async function readPreCheckGroup(id: string) {
  const answer: Document<PreCheckGroup> = await Request.get(`${groupPath(id)}?include=${INCLUDE}`)
  return { id, ...summarizePreCheckGroup(withRelationships(answer).data) }
}

export const forgetPreCheckGroups = (eventId: string) => forget([eventGroupsPath(eventId)])

/** No channel tells that another phone has started over: the kiosk would refuse the code that is still shown. */
const PAUSE_WHILE_SHOWN = 30_000

/** A group that can't be read is an empty one; `statusCode` tells why. */
export function usePreCheckGroup(preCheckGroupId: string, eventId: string, householdCheckIns?: CheckInGroup[]) {
  const path = `${groupPath(preCheckGroupId)}?include=${INCLUDE}`
  const channelPath = `${groupPath(preCheckGroupId)}/vexo_channel`
  // Security codes are good at the pick-up, whoever has started over.
  const mayBeRefused = useIsFocused() && !householdCheckIns?.length
  const { data: group, failure } = useRead<PreCheckGroup | null>(path, {
    ...heldForPickUp,
    failed: null,
    // A kiosk works while the phone is locked, and the live channel is closed then.
    refetchOnWindowFocus: 'always',
    refetchInterval: (query) => repeatedUntilRead.refetchInterval(query) || (mayBeRefused && PAUSE_WHILE_SHOWN),
  })
  const { data: channel } = useReadBehind<Resource>(channelPath)
  const summary = useMemo(
    () => summarizePreCheckGroup(group ?? undefined, householdCheckIns),
    [group, householdCheckIns],
  )
  const statusCode = failure ? statusOf(failure) : 200
  useEffect(() => {
    if (!group) LogManager.error('preCheckGroup is undefined', { statusCode, failure })
  }, [group, statusCode, failure])

  return {
    ...summary,
    statusCode,
    vexoChannel: { id: summary.preCheckGroup && channel?.id },
    refetch: () => readAgain([path]),
    refetchChannel: () => readAgain([channelPath]),
    clearPreCheckGroup: () => forget([path]),
    clearPreCheckGroups: () => forgetPreCheckGroups(eventId),
  }
}

export type PreCheckGroupData = ReturnType<typeof usePreCheckGroup>

/** One pre-check as the service takes it. What is absent isn't sent. */
export interface PreCheckFormEntry {
  id: string | undefined
  person_id: string
  event_time_id: string | undefined
  location_id: string | undefined
  kind: string | undefined
  option_ids: string[] | undefined
  _destroy: true | undefined
}

interface NewPreCheckGroup {
  eventId: string
  householdId: string
  checkedInById: string | undefined
  preChecks: PreCheckFormEntry[]
}

/** Gives the id of the new group. */
export async function createPreCheckGroup({ eventId, householdId, checkedInById, preChecks }: NewPreCheckGroup) {
  const { data } = await Request.post(eventGroupsPath(eventId), {
    data: {
      attributes: { checked_in_by_account_center_id: checkedInById, pre_checks_attributes: preChecks },
      relationships: { household: { data: { type: 'Household', id: householdId } } },
    },
  })
  return String(data.id)
}

export const updatePreCheckGroup = (id: string, preChecks: PreCheckFormEntry[]) =>
  Request.patch(groupPath(id), { data: { attributes: { pre_checks_attributes: preChecks } } })

export const deletePreCheckGroup = (id: string) => Request.delete(groupPath(id))
