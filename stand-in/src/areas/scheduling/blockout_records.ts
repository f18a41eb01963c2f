// Builders and readers of blockouts. One is stored with a record for each of its dates.
import { churchTime, churchZone } from '../../frame/church_time.ts'
import { refer, type StoredRecord } from '../../frame/record_store.ts'
import { instantAt, wallClock } from '../../frame/wall_time.ts'
import type { World } from '../../frame/world.ts'
import { cast } from '../../samples/cast.ts'
import { startsOfRepetition } from './blockout_repetition.ts'
import { byAttribute } from './schedule_records.ts'

/**
 * Besides the ids and the two times, all fields go into the blockout's attributes under the same
 * names.
 */
export interface NewBlockout {
  id?: string
  /** Ann, without a word about it. */
  person?: string
  /** The linked account in whose schedule it stands, where that isn't the person's own. */
  sharedWith?: string
  /**
   * Read with `Date.parse` as a moment, and only then turned into the blockout's local time.
   */
  starts_at: string
  ends_at: string
  reason?: string
  share?: boolean
  /**
   * Where it is missing, the zone of the person's church counts, not that of the holder's.
   */
  time_zone?: string
  group_identifier?: string
  repeat_frequency?: string
  repeat_interval?: string | null
  repeat_period?: string | null
  repeat_until?: string | null
}

/**
 * The defaults of a new blockout. They are also laid over a single date that is split off a
 * series, so that it no longer claims to repeat.
 */
export const noRepetition = {
  repeat_frequency: 'no_repeat',
  repeat_interval: null,
  repeat_period: null,
  repeat_until: null,
}

export function addBlockout(world: World, given: NewBlockout): StoredRecord {
  // `sharedWith` falls back to `personId`, so it has to come after it. The person's church gives
  // the organization, while the holder's church is the one the records are filed under.
  const { id, person: personId = cast.ann, sharedWith = personId, starts_at, ends_at, ...attributes } = given
  const { store } = world
  const person = store.get('Person', personId)
  const holder = store.get('Person', sharedWith)
  const organization = store.get('Organization', person.church ?? '')
  const zone = given.time_zone ?? churchZone(world, organization.id)
  const blockout = store.add({
    type: 'Blockout',
    id,
    church: holder.church,
    attributes: {
      reason: '',
      share: false,
      group_identifier: null,
      organization_name: organization.attributes['name'],
      ...noRepetition,
      ...attributes,
      time_zone: zone,
    },
    relationships: { person: refer(person), holder: refer(holder), organization: refer(organization) },
  })
  // Repetition is reckoned in local time and each date is turned back into an instant on its own.
  // A weekly 09:00 so stays at 09:00 when the clocks change, though its UTC time moves by an hour.
  const [start = 0, end = 0] = [starts_at, ends_at].map((time) => wallClock(Date.parse(time), zone))
  for (const [index, next] of startsOfRepetition(start, blockout.attributes).entries()) {
    // With the id '7' the dates are '7001', '7002' and so on. Without an id, none is made up here.
    store.add({
      type: 'BlockoutDate',
      id: id && `${id}${String(index + 1).padStart(3, '0')}`,
      church: holder.church,
      attributes: { starts_at_utc: instantAt(next, zone), ends_at_utc: instantAt(next + end - start, zone) },
      relationships: { blockout: refer(blockout), person: refer(person) },
    })
  }
  return blockout
}

/**
 * Asks for nothing but the store, so that a world and a request both fit.
 */
export const datesOfBlockout = ({ store }: Pick<World, 'store'>, blockout: StoredRecord): StoredRecord[] =>
  store.owned('BlockoutDate', 'blockout', blockout).sort(byAttribute('starts_at_utc'))

/** Those that last until `from` or longer, the earliest first. Reason and zone stand in their `blockout`. */
export function blockoutDatesOf(
  world: World,
  person: StoredRecord,
  from = churchTime(world, person.church ?? '', 0, '00:00'),
): StoredRecord[] {
  // Goes by `holder`, not `person`, so a shared blockout shows up in the schedule it stands in.
  // The end is compared, which keeps a date that has begun but isn't over. The last sort is needed
  // because each blockout's dates are in order only among themselves.
  return world.store
    .owned('Blockout', 'holder', person)
    .flatMap((blockout) => datesOfBlockout(world, blockout))
    .filter(({ attributes }) => String(attributes['ends_at_utc']) >= from)
    .sort(byAttribute('starts_at_utc'))
}
