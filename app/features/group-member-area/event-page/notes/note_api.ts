import { forget, readAgain } from '@/core-services/query-cache/held_answers'
import { reading } from '@/core-services/query-cache/read_ahead'
import { usePages, useRead } from '@/core-services/query-cache/reads'
import { type Resource, relatedId } from '@/core-services/requests/json_api'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { statusOf } from '@/core-services/requests/request_errors'
import { type GroupEvent, groupsRequest } from '@/features/group-discovery'
import { addressOf } from '../../events/event_records'

export type Note = Resource<{ body?: string | null; abilities?: { can_update?: boolean } | null }>

export const notesUrl = (event: GroupEvent) =>
  addressOf(event, '/notes?per_page=100&include=owner&fields[Owner]=avatar_url,first_name')

const myNoteUrl = (event: GroupEvent) => addressOf(event, '/my_note')

/** 404 says that the person has none. */
export function useMyNote(event: GroupEvent, { canWait = false } = {}) {
  const { data: note, failure } = useRead<Note | null>(myNoteUrl(event), canWait ? { failed: null } : { refused: null })
  const isMissing = statusOf(failure) === 404
  return { note: note ?? undefined, isMissing, isRefused: !!failure && !isMissing && !isPassingFailure(failure) }
}

/** As the service has it now. */
export const readMyNote = (event: GroupEvent): Promise<Note | undefined> =>
  groupsRequest(myNoteUrl(event)).then(
    ({ data }) => data,
    (error) => {
      if (statusOf(error) !== 404) throw error
      return undefined
    },
  )

export interface LabelledNote {
  note: Note | undefined
  label: string
  avatarUrl?: string | undefined
}

/** The person's own first. None when the read is refused. */
export function useNotes(event: GroupEvent, ownId: string | undefined): (LabelledNote & { note: Note })[] | undefined {
  const { records, included, failure } = usePages<Note>(notesUrl(event), { refused: [] })
  if (failure) return undefined
  const isOwn = (note: Note) => relatedId(note, 'owner') === ownId
  return [...records.filter(isOwn), ...records.filter((note) => !isOwn(note))].map((note) => {
    const owner = included.find(({ id }) => id === relatedId(note, 'owner'))?.attributes
    const named = owner?.['first_name'] ? `${owner['first_name']}’s note` : 'Note'
    return { note, label: isOwn(note) ? 'My note' : named, avatarUrl: owner?.['avatar_url'] ?? undefined }
  })
}

export const readsOfNotes = (event: GroupEvent) =>
  event.attributes.abilities?.notes?.can_read ? [reading(useNotes, event, undefined), reading(useMyNote, event)] : []

/** Reads both again behind what is shown. */
export const rereadNotes = (event: GroupEvent) =>
  Promise.all([readAgain([notesUrl(event)]), readAgain([myNoteUrl(event)])])

/** Forgets both: their placeholders show until they are there again. */
export const forgetNotes = (event: GroupEvent) => Promise.all([forget([notesUrl(event)]), forget([myNoteUrl(event)])])
