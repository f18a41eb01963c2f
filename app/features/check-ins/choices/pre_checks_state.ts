// What a household has chosen so far, and every way in which that changes.
import { relatedId, relatedIds } from '@/core-services/requests/json_api'
import type { RecommendedCheckInTime } from '../data/choices_api'
import type { PreCheckFormEntry } from '../data/pre_check_groups_api'
import type { CheckInAlert, PreCheck } from '../data/records'

/** One person at one time of the event. */
export interface PreCheckEntry {
  /** Only what the service has saved has one. */
  id?: string | undefined
  type: 'PreCheck'
  eventTime: { id: string | undefined }
  location?: { id: string | undefined } | undefined
  kind?: string | undefined
  option_ids?: string[] | undefined
  alerts?: CheckInAlert[] | undefined
  /** The next save deletes it. */
  _destroy?: true | undefined
}

/** By the person's id. */
export type PreChecksState = Record<string, PreCheckEntry[]>

export type PreCheckChange = Pick<PreCheckEntry, 'location' | 'kind' | 'option_ids'>

type PersonAction =
  | { type: 'set_pre_check_for_person'; attributes: RecommendedCheckInTime[] }
  | { type: 'remove_pre_check_for_person' }
  | { type: 'add_pre_check'; attributes: RecommendedCheckInTime }
  | { type: 'update_pre_check'; eventTimeId: string | undefined; attributes: PreCheckChange }
  | { type: 'remove_pre_check'; eventTimeId: string }
  | { type: 'update_alerts_for_person_and_event_time'; eventTimeId: string | undefined; alerts: CheckInAlert[] }

export type PreChecksAction =
  | (PersonAction & { personId: string })
  | { type: 'set_pre_checks_attributes'; attributes: PreChecksState }
  /** As the one before, for the people that it names only. */
  | { type: 'take_over_people'; attributes: PreChecksState }

export function preChecksReducer(state: PreChecksState, action: PreChecksAction): PreChecksState {
  if (action.type === 'set_pre_checks_attributes') return action.attributes
  if (action.type === 'take_over_people') return { ...state, ...withKnownAlerts(action.attributes, state) }
  return { ...state, [action.personId]: changeEntries(state[action.personId] ?? [], action) }
}

function changeEntries(entries: PreCheckEntry[], action: PersonAction): PreCheckEntry[] {
  const entryAt = (timeId: string | undefined) => entries.find(({ eventTime }) => eventTime.id === timeId)
  const withLast = (last: PreCheckEntry) => [...entries.filter((one) => one.eventTime.id !== last.eventTime.id), last]

  switch (action.type) {
    case 'set_pre_check_for_person': {
      const recommended = action.attributes.map((time) => ({ ...newEntry(time), id: entryAt(time.eventTime.id)?.id }))
      const others = entries.filter(
        (entry) => !recommended.some(({ eventTime }) => eventTime.id === entry.eventTime.id),
      )
      return [...recommended, ...others.flatMap(removed)]
    }
    case 'remove_pre_check_for_person':
      return entries.flatMap(removed)
    case 'add_pre_check': {
      const { eventTime, location } = action.attributes
      const known = entryAt(eventTime.id)
      return withLast(known ? { ...changed(known, { location }), _destroy: undefined } : newEntry(action.attributes))
    }
    case 'update_pre_check': {
      const entry = entryAt(action.eventTimeId)
      return entry ? withLast(changed(entry, action.attributes)) : entries
    }
    case 'remove_pre_check':
      return entries.flatMap((entry) => (entry.eventTime.id === action.eventTimeId ? removed(entry) : entry))
    case 'update_alerts_for_person_and_event_time': {
      const entry = entryAt(action.eventTimeId)
      return entry ? withLast({ ...entry, alerts: action.alerts }) : entries
    }
    default:
      throw new Error(`Unknown action: ${(action as PersonAction).type}`)
  }
}

/** Rows write their alerts only when they change. */
const withKnownAlerts = (taken: PreChecksState, state: PreChecksState): PreChecksState =>
  Object.fromEntries(
    Object.entries(taken).map(([personId, entries]) => {
      const isSamePlace = (a: PreCheckEntry, b: PreCheckEntry) =>
        a.eventTime.id === b.eventTime.id && a.location?.id === b.location?.id
      const alertsOf = (entry: PreCheckEntry) => state[personId]?.find((known) => isSamePlace(known, entry))?.alerts
      return [personId, entries.map((entry) => ({ ...entry, alerts: alertsOf(entry) }))]
    }),
  )

/** The ids of those whose pre-checks differ. */
export const changedPeople = (before: PreChecksState, now: PreChecksState): string[] =>
  Object.keys({ ...before, ...now }).filter((id) => JSON.stringify(before[id]) !== JSON.stringify(now[id]))

const newEntry = (time: RecommendedCheckInTime): PreCheckEntry => ({ ...time, type: 'PreCheck' })

/** What the service has saved stays until it has been told to delete it. */
const removed = (entry: PreCheckEntry): PreCheckEntry[] => (entry.id ? [{ ...entry, _destroy: true }] : [])

/** Options belong to their room. */
function changed(entry: PreCheckEntry, change: PreCheckChange): PreCheckEntry {
  const result = { ...entry, ...change }
  return result.location?.id === entry.location?.id ? result : { ...result, option_ids: undefined }
}

export const visiblePreChecks = (entries: PreCheckEntry[] = []) => entries.filter(({ _destroy }) => !_destroy)

export const hasErrorAlerts = (state: PreChecksState): boolean =>
  visiblePreChecks(Object.values(state).flat()).some(({ alerts }) =>
    alerts?.some(({ attributes }) => attributes?.type === 'error'),
  )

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
