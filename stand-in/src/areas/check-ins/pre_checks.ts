// What households choose before they come.
import { Refusal } from '../../frame/answers.ts'
import { idOf, refer, type StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { checkInPerson } from './record_types.ts'

export interface PreCheckInput {
  id?: string
  person_id: string
  event_time_id: string
  location_id?: string | undefined
  kind?: string
  option_ids?: string[]
  _destroy?: boolean
}

const FIRST_GROUP_ID = 123

/**
 * The one place that builds the channel's name; kiosk publishes to it, so a change here moves its
 * message as well.
 */
export const channelOf = (group: StoredRecord) => `check-ins.pre_check_group-${group.id}`

/**
 * Undefined if the household hasn't pre-checked for this event. Taking the first match is enough,
 * as addPreCheckGroup refuses a second group for the same household and event.
 */
export const preCheckGroupOf = ({ store }: World, event: StoredRecord, householdId: string) =>
  store.owned('PreCheckGroup', 'event', event).find((group) => idOf(group, 'household') === householdId)

/**
 * An event without locations takes pre-checks without one. As soon as it has a single location,
 * each entry needs a location_id, except those that are being deleted.
 */
function checkRooms({ store }: World, eventId: string, preChecks: PreCheckInput[]): void {
  const hasRooms = store.owned('CheckInLocation', 'event', { type: 'CheckInEvent', id: eventId }).length > 0
  if (hasRooms && preChecks.some(({ location_id, _destroy }) => !location_id && !_destroy)) {
    throw new Refusal(422, 'Pre checks.location must be present.')
  }
}

export function addPreCheckGroup(
  world: World,
  event: StoredRecord,
  householdId: string,
  preChecks: PreCheckInput[],
  by?: string,
) {
  const { store } = world
  // This check and the one for rooms run before the group is added, so neither refusal leaves an
  // empty group behind.
  if (preCheckGroupOf(world, event, householdId)) throw new Refusal(409, 'This household is pre-checked already')
  checkRooms(world, event.id, preChecks)
  // The id counts ended groups as well as present ones: with two present and one ended, the next
  // is 123 + 2 + 1 = 126. Without the ended ones it would be 125, which may be in use.
  const group = store.add({
    type: 'PreCheckGroup',
    id: String(FIRST_GROUP_ID + store.all('PreCheckGroup').length + store.all('EndedPreCheckGroup').length),
    church: event.church,
    attributes: { checked_in_by_account_center_id: by ?? null },
    relationships: { event: refer(event), household: { type: 'Household', id: householdId } },
  })
  savePreChecks(world, group, preChecks)
  return group
}

/** One with an id is changed or deleted, one without is new, and those that aren't named stay. */
export function savePreChecks(world: World, group: StoredRecord, preChecks: PreCheckInput[]): void {
  const { store } = world
  const saved = store.owned('PreCheck', 'pre_check_group', group)
  // Unknown ids and missing rooms are looked for before the loop, so a list refused by either
  // check has changed none of the pre-checks. An empty id counts as none.
  const unknown = preChecks.find(({ id }) => id && !saved.some((one) => one.id === id))
  if (unknown) throw new Refusal(404, `The group has no pre-check ${unknown.id}`)
  checkRooms(world, idOf(group, 'event') ?? '', preChecks)

  for (const { id, person_id, event_time_id, location_id, kind = 'Regular', option_ids = [], _destroy } of preChecks) {
    // Built in full for a change too: an entry without location_id passes null and one without
    // option_ids passes an empty list, so callers must repeat the choices they want to keep.
    const relationships = {
      pre_check_group: refer(group),
      person: checkInPerson(person_id),
      event_time: { type: 'CheckInEventTime', id: event_time_id },
      location: location_id ? { type: 'CheckInLocation', id: location_id } : null,
      options: option_ids.map((optionId) => ({ type: 'CheckInOption', id: optionId })),
    }
    // Has no check_in, which is passed as null for a new pre-check only; kiosk fills it in when
    // the code is scanned.
    const record = { type: 'PreCheck', church: group.church, attributes: { kind } }
    if (!id) store.add({ ...record, relationships: { ...relationships, check_in: null } })
    else if (_destroy) store.remove({ ...record, id })
    else store.change({ ...record, id }, { ...record, relationships })
  }
}

/** Its id isn't given again. The check-ins that were made of it stay. */
export function endPreCheckGroup({ store }: World, group: StoredRecord): void {
  // The pre-checks are found through the group, so they go first. The EndedPreCheckGroup record
  // added at the end keeps the count in addPreCheckGroup from falling.
  for (const preCheck of store.owned('PreCheck', 'pre_check_group', group)) store.remove(preCheck)
  store.remove(group)
  store.add({ type: 'EndedPreCheckGroup', id: group.id })
}
