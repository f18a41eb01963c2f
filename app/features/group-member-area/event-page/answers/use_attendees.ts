import { useState } from 'react'
import { usePages } from '@/core-services/query-cache/reads'
import { carryOut } from '@/core-services/query-cache/writes'
import { relatedId } from '@/core-services/requests/json_api'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { type GroupEvent, groupsRequestPatch } from '@/features/group-discovery'
import { announce } from '@/platform/device/announce'
import { eventUrl } from '../../events/event_reads'
import { addressOf, type Rsvp } from '../../events/event_records'
import { startCase } from '../../parts/start_case'
import { alertFailure, withAttributes } from '../../parts/writes'
import { AWAITING } from './answer_labels'

export interface Attendee {
  rsvp: Rsvp
  responseKey: string
  isSaving: boolean
}

/** What this phone knows better than the list that was read. */
type Change = Partial<Pick<Attendee, 'responseKey' | 'isSaving'>>

export const useAnswers = (groupId: string, eventId: string) =>
  usePages<Rsvp>(
    {
      path: `${eventUrl(groupId, eventId)}/rsvps`,
      params: { order: 'name', per_page: 25, 'fields[Rsvp]': 'response,name,avatar_url,person' },
    },
    // Who may not see the list still sees the event.
    { refused: [] },
  )

/** The answers of everybody else. Changes are held here by id: the rows are recycled. */
export function useAttendees(groupId: string, event: GroupEvent) {
  const { id: ownId } = useCurrentPerson()
  const pages = useAnswers(groupId, event.id)
  const [changes, setChanges] = useState<Record<string, Change | undefined>>({})

  async function change({ rsvp, responseKey }: Attendee, response: string) {
    if (response === responseKey) return
    const hold = (held: Change | undefined) => setChanges((all) => ({ ...all, [rsvp.id]: held }))
    hold({ responseKey, isSaving: true })
    const change = {
      send: () => groupsRequestPatch(addressOf(rsvp), withAttributes({ response })),
      ifLost: 'sendAgain',
    } as const
    const saved = await carryOut(change, undefined).then(
      (reply): Change => {
        const responseKey = reply.data?.attributes?.response ?? response
        announce([rsvp.attributes.name, startCase(responseKey)].join(': '))
        return { responseKey }
      },
      (error) => {
        alertFailure(error)
        return changes[rsvp.id] ?? {}
      },
    )
    hold(saved)
    // Also after a failure: the service may have the answer, and only its word for it is lost.
    const { isError } = await pages.refetch()
    if (!isError) setChanges((all) => (all[rsvp.id] === saved ? { ...all, [rsvp.id]: undefined } : all))
  }

  const listed = event.attributes.abilities?.rsvps?.can_index ? pages.records : []
  const rows = listed
    .filter((rsvp) => relatedId(rsvp, 'person') !== ownId)
    .map(
      (rsvp): Attendee => ({
        rsvp,
        responseKey: rsvp.attributes.response || AWAITING,
        isSaving: false,
        ...changes[rsvp.id],
      }),
    )
  return { pages, rows, change }
}
