// What happens at the church's door.
import { idOf, refer, type StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { cast, householdIds } from '../../samples/cast.ts'
import { recommendedTimes } from './events.ts'
import { channelOf, preCheckGroupOf } from './pre_checks.ts'
import { checkInPerson } from './record_types.ts'
import { checkInEventIds } from './samples.ts'

/** Without a word about them it is Ann with the Smiths at "Sunday Kids", now. */
export interface KioskVisit {
  /** The security code for each person's id. They get what their household has pre-checked, or what is recommended. */
  checkIn?: Record<string, string>
  /** Ids of people. */
  checkOut?: string[]
  event?: string
  household?: string
  by?: string
  at?: string
  /** The family was looked up, and its code not scanned: the pre-check hears nothing of it. */
  isFoundByName?: boolean
}

/**
 * Check-outs come first and then check-ins, so one visit can do both. Each person in checkIn gets
 * one CheckIn, and all of them share one new CheckInGroup.
 */
export function kiosk(world: World, visit: KioskVisit): void {
  const { store } = world
  const { checkIn = {}, checkOut = [], household = householdIds.smith, by = cast.ann } = visit
  const at = visit.at ?? world.clock.now().toISOString()
  const event = store.get('CheckInEvent', visit.event ?? checkInEventIds.sundayKids)
  const { church } = event
  const preCheckGroup = preCheckGroupOf(world, event, household)
  // Two views of the same group: preCheckGroup still supplies the chosen times and rooms when the
  // family was found by name, while scannedGroup decides whether records link to it and whether
  // its channel hears of the visit.
  const scannedGroup = visit.isFoundByName ? undefined : preCheckGroup

  for (const record of store.owned('CheckIn', 'event', event)) {
    // Someone who is checked out already is passed over, so the first time and person recorded
    // stay.
    if (record.attributes['checked_out_at'] || !checkOut.includes(idOf(record, 'person') ?? '')) continue
    store.change(record, { attributes: { checked_out_at: at }, relationships: { checked_out_by: checkInPerson(by) } })
    world.announce(record, 'updated')
  }
  // A visit that only checks people out ends here, or it would leave a CheckInGroup without
  // check-ins.
  if (Object.keys(checkIn).length === 0) return

  const origin = { event: refer(event), pre_check_group: scannedGroup ? refer(scannedGroup) : null }
  const group = store.add({
    type: 'CheckInGroup',
    church,
    attributes: { created_at: at, created_from_pre_check_group: !!scannedGroup },
    relationships: { ...origin, household: { type: 'Household', id: household } },
  })
  // Works for pre-checks and recommended times alike, because it reads only these two
  // relationships; a missing one is stored as null.
  const addTime = ({ relationships: { event_time = null, location = null } }: StoredRecord) =>
    refer(store.add({ type: 'CheckInTime', church, relationships: { event_time, location } }))

  for (const [personId, security_code] of Object.entries(checkIn)) {
    const preChecks = (preCheckGroup ? store.owned('PreCheck', 'pre_check_group', preCheckGroup) : []).filter(
      (preCheck) => idOf(preCheck, 'person') === personId,
    )
    // Chosen per person: if Ann is pre-checked for two times and Gus for none, Ann's check-in gets
    // those two and Gus gets the recommended ones.
    const times = preChecks.length > 0 ? preChecks : recommendedTimes(world, event, store.get('Person', personId))
    const record = store.add({
      type: 'CheckIn',
      church,
      attributes: { security_code, created_at: at, checked_out_at: null },
      relationships: {
        ...origin,
        check_in_group: refer(group),
        person: checkInPerson(personId),
        check_in_times: times.map(addTime),
        checked_in_by: checkInPerson(by),
        checked_out_by: null,
      },
    })
    for (const preCheck of scannedGroup ? preChecks : [])
      store.change(preCheck, { relationships: { check_in: refer(record) } })
    world.announce(record, 'created')
  }
  // Comes after the loop, so the group's check-ins are already stored when the channel is told.
  if (scannedGroup)
    world.vexo.publish(channelOf(scannedGroup), 'check_in_group.created', () => ({ data: refer(group) }))
}
