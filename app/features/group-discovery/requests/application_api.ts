import { useEffect, useState } from 'react'
import { appEvents, EVENT_GROUP_REQUEST_DECIDED } from '@/core-services/app-state/app_events'
import { useVexo, useVexoReconnection } from '@/core-services/live/use_vexo'
import type { VexoEvent } from '@/core-services/live/vexo_client'
import { readAgain } from '@/core-services/query-cache/held_answers'
import { usePages, useRead } from '@/core-services/query-cache/reads'
import type { Write } from '@/core-services/query-cache/writes'
import { recordAddress } from '@/core-services/requests/record_address'
import { idSegment, myGroupBaseUrl } from '../data/addresses'
import { groupsRequest, groupsRequestPost } from '../data/groups_requests'
import { isVexoMessageForGroup, isVexoMessageForObject } from '../data/live_messages'
import {
  type Application,
  type ApplicationEntry,
  buildApplications,
  isDecided,
  pendingEntries,
} from './application_rules'

const applicationsListUrl = (groupId: string) =>
  `${myGroupBaseUrl(groupId)}/applications?filter=pending&include=person&order=applied_at`

const applicationUrl = (groupId: string, applicationId: string | undefined) =>
  `${myGroupBaseUrl(groupId)}/applications/${idSegment(applicationId)}?include=person&fields[Application]=message,approval_status,person&fields[Person]=first_name,avatar_url,email_address,name,phone_number`

type Change = 'created' | 'updated' | 'destroyed'

export function useApplicationChanges(groupId: string, changes: Change[], handler: (message: VexoEvent) => void): void {
  useVexo(
    `${myGroupBaseUrl(groupId)}/applications_vexo_channel/subscribe`,
    `kirkway.groups.group.${groupId}.applications`,
    changes.map((change) => `groups.kirkway.v2.events.group_application.${change}`),
    handler,
  )
}

export interface Decision {
  action: 'approve' | 'reject'
  welcomeMessage?: string | null
}

const outcomes = { approve: 'approved', reject: 'rejected' }

export function decisionOn(application: Application, groupId: string): Write<Decision, string> {
  const decidedAs = (status: string) => {
    appEvents.emit(EVENT_GROUP_REQUEST_DECIDED, application.id)
    return status
  }
  const readStatus = async () => (await groupsRequest(recordAddress(application))).data?.attributes?.approval_status
  return {
    name: `decide request ${application.id}`,
    async send({ action, welcomeMessage: custom_welcome_message = null }, status) {
      const body = { data: { attributes: { custom_welcome_message } } }
      if (status !== outcomes[action]) await groupsRequestPost(`${recordAddress(application)}/${action}`, body)
      return decidedAs(outcomes[action])
    },
    ifLost:
      ({ action }) =>
      async () => {
        const status = await readStatus()
        return status === outcomes[action] ? decidedAs(status) : undefined
      },
    async failure() {
      const status = await readStatus().catch(() => undefined)
      const isDecidedElsewhere = Object.values(outcomes).includes(status)
      return isDecidedElsewhere ? `This request has already been ${status}.` : 'Something went wrong. Please try again.'
    },
    // Also after a refusal: another leader may have been faster.
    thenRead() {
      for (const path of [applicationsListUrl(groupId), applicationUrl(groupId, application.id)]) readAgain([path])
    },
  }
}

/** For a card that the members can do without. */
export const useOfferedApplications = (groupId: string) =>
  usePages<Application>(applicationsListUrl(groupId), { failed: [] })

/** How many requests wait, and the first of them. */
export function usePendingCount(groupId: string) {
  const { records, included, meta, refetch } = useOfferedApplications(groupId)
  useApplicationChanges(
    groupId,
    ['created', 'updated', 'destroyed'],
    (message) => isVexoMessageForGroup(message, groupId) && refetch(),
  )
  useVexoReconnection(refetch)
  const count: number = meta['total_count'] ?? 0
  return { count, first: buildApplications({ data: records, included })[0] }
}

/** The requests that wait, page by page, with those that come and go meanwhile. */
export function usePendingApplications(groupId: string) {
  const pages = usePages<Application>(applicationsListUrl(groupId))
  const [announced, setAnnounced] = useState<ApplicationEntry[]>([])
  const [removedIds, setRemovedIds] = useState<string[]>([])
  const remove = (id: string) => setRemovedIds((ids) => [...ids, id])

  const onOwn = (handle: (application: Application) => Promise<void>) => (message: VexoEvent) => {
    if (isVexoMessageForGroup(message, groupId)) handle(message.data.data).catch(() => {})
  }
  const add = async (application: Application) => {
    const { data, included } = await groupsRequest(`${recordAddress(application)}?include=person`)
    const entries = buildApplications({ data: [data], included })
    setAnnounced((earlier) => [...earlier, ...entries])
  }
  const removeIfDecided = async (application: Application) => {
    if (isDecided((await groupsRequest(recordAddress(application))).data)) remove(application.id)
  }
  useApplicationChanges(groupId, ['created'], onOwn(add))
  useApplicationChanges(groupId, ['updated'], onOwn(removeIfDecided))
  useApplicationChanges(
    groupId,
    ['destroyed'],
    onOwn(async ({ id }) => remove(id)),
  )
  useVexoReconnection(pages.refetch)
  useEffect(
    () => appEvents.on(EVENT_GROUP_REQUEST_DECIDED, (decidedId) => setRemovedIds((ids) => [...ids, decidedId])),
    [],
  )

  const loaded = buildApplications({ data: pages.records, included: pages.included })
  return { pages, entries: pendingEntries(loaded, announced, removedIds) }
}

/** One request, which follows what other leaders do with it. */
export function useApplication(groupId: string, applicationId: string | undefined) {
  const { data, included, refetch } = useRead<Application | null>(applicationUrl(groupId, applicationId), {
    refused: null,
  })
  useApplicationChanges(
    groupId,
    ['updated', 'destroyed'],
    (message) => isVexoMessageForObject(message, applicationId) && refetch(),
  )
  return buildApplications({ data: data ? [data] : [], included })[0]
}
