import { useMemo } from 'react'
import { useVexo, useVexoReconnection } from '@/core-services/live/use_vexo'
import { usePages, useRead } from '@/core-services/query-cache/reads'
import { type Resource, relatedId } from '@/core-services/requests/json_api'
import {
  type Group,
  type GroupEvent,
  isVexoMessageForGroup,
  myGroupUrl,
  useApplicationChanges,
} from '@/features/group-discovery'
import { addressOf } from '../events/event_records'
import type { EventPerson, VisitorAttributes } from './attendance_roll'
import { peopleUrl } from './people_list'

function extractAttributes(record: Resource): EventPerson {
  const { abilities, attended, avatar_url, first_name, last_name, role } = record.attributes
  return {
    id: record.id,
    attended: attended === true,
    avatarUrl: avatar_url ?? undefined,
    firstName: first_name ?? '',
    lastName: last_name ?? '',
    role: role ?? '',
    groupApplicationId: relatedId(record, 'group_application'),
    canBeDecided: !!abilities?.memberships?.can_manage,
  }
}

/** The members and those who ask to join. */
export function useEventPeople(groupId: string, event: GroupEvent, sort: string) {
  const pages = usePages<Resource>(peopleUrl(event, sort), { refused: [] })
  const { records, refetch } = pages
  const people = useMemo(() => records.map(extractAttributes), [records])
  useApplicationChanges(
    groupId,
    ['created', 'updated', 'destroyed'],
    (message) => isVexoMessageForGroup(message, groupId) && refetch(),
  )
  useVexoReconnection(refetch)
  return { pages, people }
}

/** Without a channel nothing is heard. */
export function useVisitorUpdates(
  event: GroupEvent,
  onUpdate: (attributes: VisitorAttributes | undefined) => void,
): void {
  const path = addressOf(event, '/vexo_channel')
  const channel = useRead<Resource | null>(path, { failed: null }).data?.id
  // The message holds the record, or a document with it.
  useVexo(`${path}/subscribe`, channel, 'event.updated', ({ data }) => onUpdate((data?.data ?? data)?.attributes))
}

export const useCanInvite = (groupId: string): boolean =>
  !!useRead<Group | null>(myGroupUrl(groupId), { failed: null }).data?.attributes.abilities?.application_url?.can_read
