// What a household has chosen so far, and every way in which that changes.
import { relatedId, relatedIds } from '@/core-services/requests/json_api'
import type { Choice, RecommendedCheckInTime } from '../data/choices_api'
import type { PreCheckFormEntry } from '../data/pre_check_groups_api'
import type { PreCheck } from '../data/records'

/** One person at one time of the event. */
export interface PreCheckEntry {
  /** Only what the service has saved has one. */
  id?: string | undefined
  type: 'PreCheck'
  eventTime: { id: string | undefined }
  location?: { id: string | undefined } | undefined
  kind?: string | undefined
  option_ids?: string[] | undefined
  /** The next save deletes it. */
  _destroy?: true | undefined
}

/** By the person's id. */
export type PreChecksState = Record<string, PreCheckEntry[]>

/** What is chosen, beside what the service had when the choices were last brought onto it. */
export interface Choices {
  saved: PreChecksState
  chosen: PreChecksState
}

export type PreCheckChange = Pick<PreCheckEntry, 'location' | 'kind' | 'option_ids'>

type PersonAction =
  | { type: 'set_pre_check_for_person'; attributes: RecommendedCheckInTime[] }
  | { type: 'remove_pre_check_for_person' }
  | { type: 'add_pre_check'; attributes: RecommendedCheckInTime }
  | { type: 'update_pre_check'; eventTimeId: string | undefined; attributes: PreCheckChange }
  | { type: 'remove_pre_check'; eventTimeId: string }

export type PreChecksAction =
  | (PersonAction & { personId: string })
  | { type: 'set_pre_checks_attributes'; attributes: PreChecksState }
  | { type: 'take_over_saved'; group: SavedPreChecks }

export function preChecksReducer(choices: Choices, action: PreChecksAction): Choices {
  if (action.type === 'set_pre_checks_attributes') return { saved: action.attributes, chosen: action.attributes }
  if (action.type === 'take_over_saved') return takeOver(choices, action.group)
  const { saved, chosen } = choices
  return { saved, chosen: { ...chosen, [action.personId]: changeEntries(chosen[action.personId] ?? [], action) } }
}

function changeEntries(entries: PreCheckEntry[], action: PersonAction): PreCheckEntry[] {
  const withLast = (last: PreCheckEntry) => [...entries.filter((one) => one.eventTime.id !== last.eventTime.id), last]

  switch (action.type) {
    case 'set_pre_check_for_person': {
      const recommended = action.attributes.map((time) => ({
        ...newEntry(time),
        id: entryAt(entries, time.eventTime.id)?.id,
      }))
      const others = entries.filter(({ eventTime }) => !entryAt(recommended, eventTime.id))
      return [...recommended, ...others.flatMap(removed)]
    }
    case 'remove_pre_check_for_person':
      return entries.flatMap(removed)
    case 'add_pre_check': {
      const { eventTime, location } = action.attributes
      const known = entryAt(entries, eventTime.id)
      return withLast(known ? { ...changed(known, { location }), _destroy: undefined } : newEntry(action.attributes))
    }
    case 'update_pre_check': {
      const entry = entryAt(entries, action.eventTimeId)
      return entry ? withLast(changed(entry, action.attributes)) : entries
    }
    case 'remove_pre_check':
      return entries.flatMap((entry) => (entry.eventTime.id === action.eventTimeId ? removed(entry) : entry))
    default:
      throw new Error(`Unknown action: ${(action as PersonAction).type}`)
  }
}

const entryAt = (entries: PreCheckEntry[] = [], timeId: string | undefined) =>
  entries.find(({ eventTime }) => eventTime.id === timeId)

const newEntry = (time: RecommendedCheckInTime): PreCheckEntry => ({ ...time, type: 'PreCheck' })

/** What the service has saved stays until it has been told to delete it. */
const removed = (entry: PreCheckEntry): PreCheckEntry[] => (entry.id ? [{ ...entry, _destroy: true }] : [])

/** Options belong to their room. */
function changed(entry: PreCheckEntry, change: PreCheckChange): PreCheckEntry {
  const isSameRoom = change.location?.id === entry.location?.id
  return { ...entry, option_ids: isSameRoom ? entry.option_ids : undefined, ...change }
}

/** What the service is asked about. */
export const choiceOf = (personId: string, { eventTime, location, kind }: PreCheckEntry): Choice => ({
  personId,
  eventTimeId: eventTime.id,
  locationId: location?.id,
  kind,
})

export const visiblePreChecks = (entries: PreCheckEntry[] = []) => entries.filter(({ _destroy }) => !_destroy)

/** What the service has by now, and for whom it is too late to choose. */
export interface SavedPreChecks {
  preChecks: PreChecksState
  checkedInIds: string[]
}

/** Brings the choices onto that. What was changed here stays so, all else is as it is there. */
export function takeOver({ saved, chosen }: Choices, { preChecks: now, checkedInIds }: SavedPreChecks): Choices {
  const entriesOf = (personId: string) =>
    checkedInIds.includes(personId) ? (now[personId] ?? []) : merged(saved[personId], chosen[personId], now[personId])
  const people = Object.keys({ ...chosen, ...now })
  return { saved: now, chosen: Object.fromEntries(people.map((id) => [id, entriesOf(id)])) }
}

function merged(before: PreCheckEntry[] = [], chosen: PreCheckEntry[] = [], now: PreCheckEntry[] = []) {
  const timeIds = new Set([...chosen, ...now].map(({ eventTime }) => eventTime.id))
  return [...timeIds].flatMap((timeId) => {
    const [there, ...doubles] = now.filter(({ eventTime }) => eventTime.id === timeId)
    const wanted = entryAt(visiblePreChecks(chosen), timeId)
    const entry = isSameChoice(entryAt(before, timeId), wanted) ? there : wanted
    const surplus = entry || !there ? doubles : [there, ...doubles]
    return [...(entry ? [{ ...entry, id: there?.id }] : []), ...surplus.flatMap(removed)]
  })
}

function isSameChoice(a: PreCheckEntry | undefined, b: PreCheckEntry | undefined): boolean {
  const textOf = (entry: PreCheckEntry | undefined) =>
    entry && JSON.stringify([entry.location?.id, [...(entry.option_ids ?? [])].sort()])
  return textOf(a) === textOf(b)
}

/** Whether what was chosen has been saved, and nothing that was taken off is still there. */
export const holdsChoices = (saved: PreChecksState, chosen: PreChecksState): boolean =>
  Object.entries(chosen).every(([personId, entries]) => {
    const wanted = visiblePreChecks(entries)
    const there = saved[personId] ?? []
    const isAlike = (timeId: string | undefined) => isSameChoice(entryAt(wanted, timeId), entryAt(there, timeId))
    return [...wanted, ...there].every(({ eventTime }) => isAlike(eventTime.id))
  })

export const formDataOf = (state: PreChecksState): PreCheckFormEntry[] =>
  Object.entries(state).flatMap(([personId, entries]) =>
    entries.map(({ id, eventTime, location, kind, option_ids, _destroy }) => ({
      id: id || undefined,
      person_id: personId,
      event_time_id: eventTime.id,
      location_id: location?.id,
      kind,
      option_ids,
      _destroy,
    })),
  )

export function convertPreChecksToProviderState(preChecks: PreCheck[]): PreChecksState {
  const state: PreChecksState = {}
  for (const preCheck of preChecks) {
    const personId = relatedId(preCheck, 'person')
    if (!personId) continue
    state[personId] ??= []
    state[personId].push({
      id: preCheck.id,
      type: 'PreCheck',
      kind: preCheck.attributes.kind,
      eventTime: { id: relatedId(preCheck, 'event_time') },
      location: { id: relatedId(preCheck, 'location') },
      option_ids: relatedIds(preCheck, 'options'),
    })
  }
  return state
}
