import { useEffect } from 'react'
import { newRecordIn } from '@/core-services/query-cache/new_record'
import { useWrite } from '@/core-services/query-cache/writes'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import {
  type Group,
  type GroupEvent,
  groupLink,
  groupsRequestAll,
  groupsRequestPatch,
  groupsRequestPost,
  instantOf,
  myGroupBaseUrl,
} from '@/features/group-discovery'
import { Alert } from '@/platform/windows/alert'
import {
  eventUrl,
  fetchEvent,
  keepEventChange,
  keepReminderChange,
  markEventStale,
  refetchEventLists,
} from '../events/event_reads'
import { relatedRecords } from '../events/event_records'
import { errorEntriesOf, withAttributes } from '../parts/writes'
import { eventPayload, recordedAttributes, recordedRelationships, refusalText } from './event_payload'
import { type FormAttributes, type FormChanges, type FormSource, formOf } from './form_state'

async function failure(error: unknown): Promise<string | undefined> {
  const refusal = refusalText(await errorEntriesOf(error))
  if (!refusal) return 'There was an error saving your event. Please try again.'
  Alert.alert('Uh oh, something went wrong.\n', refusal, [{ text: 'OK' }])
  return undefined
}

const tellOfSuccess = (what: 'edited' | 'created') =>
  Alert.alert('Success!', `Your event has been ${what}!`, [{ text: 'OK' }])

/** Of an event that is changed, what the service has now. What is held serves where it can't be read. */
async function latestOf(source: FormSource): Promise<FormSource> {
  try {
    const { data: event, included } = await fetchEvent(source.group.id, source.event?.id)
    return { group: source.group, event, ...relatedRecords(event, included) }
  } catch (error) {
    if (isPassingFailure(error)) return source
    throw error
  }
}

interface SavedEvent {
  form: FormAttributes
  /** What the form was laid over. */
  latest: FormSource
}

function keepSaved({ form, latest }: SavedEvent): void {
  const { group, event, nextReminder } = latest
  if (!event) return
  keepEventChange(group, event, {
    attributes: recordedAttributes(form, latest),
    relationships: recordedRelationships(form),
  })
  if (nextReminder && form.reminderOffset) keepReminderChange(group, event, nextReminder, form.reminderOffset)
}

/** Lays the changes over what another leader may have changed meanwhile. */
export function useEdit(source: FormSource, onSaved: () => void) {
  const { group, event } = source
  const eventId = event?.id
  useEffect(() => {
    if (eventId) markEventStale(group.id, eventId)
  }, [group.id, eventId])
  return useWrite<FormChanges, SavedEvent>(
    {
      name: `change event ${eventId}`,
      async send(changes) {
        const latest = await latestOf(source)
        const form = formOf(latest, changes)
        await groupsRequestPatch(eventUrl(group.id, eventId), withAttributes(eventPayload(form, latest)))
        return { form, latest }
      },
      ifLost: 'sendAgain',
      failure,
      thenRead: refetchEventLists,
    },
    (saved) => {
      keepSaved(saved)
      tellOfSuccess('edited')
      onSaved()
    },
  )
}

/** Plain values: by them a form that is opened again and sends the same is known. */
interface Plan {
  attributes: ReturnType<typeof eventPayload>
  startsAt: number
  endsAt: number
}

const newEventIn = (group: Group, { attributes: { name }, startsAt, endsAt }: Plan) =>
  newRecordIn<GroupEvent>(
    () =>
      groupsRequestAll(
        `${groupLink(group, 'events')}?filter=${endsAt < Date.now() ? 'past' : 'upcoming'}&per_page=100&fields[Event]=name,starts_at`,
      ),
    ({ attributes }) => attributes.name === name && instantOf(attributes.starts_at) === startsAt,
  )

export function usePlanning(group: Group, onSaved: () => void) {
  const { send, ...planning } = useWrite<Plan, GroupEvent>(
    {
      name: `plan an event in group ${group.id}`,
      async send({ attributes }, planned) {
        const body = withAttributes(attributes)
        const { data } = planned
          ? await groupsRequestPatch(eventUrl(group.id, planned.id), body)
          : await groupsRequestPost(`${myGroupBaseUrl(group.id)}/events`, body)
        return data
      },
      ifLost: (plan) => newEventIn(group, plan),
      failure,
      thenRead: refetchEventLists,
    },
    () => {
      tellOfSuccess('created')
      onSaved()
    },
  )
  const plan = (form: FormAttributes) =>
    send({
      attributes: eventPayload(form, { group }),
      startsAt: form.startsAt.valueOf(),
      endsAt: form.endsAt.valueOf(),
    })
  return { ...planning, send: plan }
}
