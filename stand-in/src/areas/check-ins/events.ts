// Events with their times and rooms, and who may go where.
import { churchTime } from '../../frame/church_time.ts'
import { type Attributes, refer, type StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { grace } from '../../samples/sample_churches.ts'
import { ageOf } from '../people/index.ts'

interface NewRoom {
  id?: string
  name: string
  milestone?: string
  /** The youngest and the oldest who may go there. */
  ages?: [number, number]
  /** By their ids. */
  options?: Record<string, string>
  /** The type "error" closes the room. */
  alert?: { type: string; content: string }
}

interface NewCheckInEvent extends Attributes {
  id: string
  name: string
  /** Of the church's clock, today. The first gets the event's id with a 1 after it, and so on. */
  times?: string[]
  rooms?: NewRoom[]
  /** How many of the times are recommended, from the first on. */
  recommended_times?: number
}

function displayName(time: string): string {
  const [hours = '', minutes] = time.split(':')
  return `${Number(hours) % 12 || 12}:${minutes}${Number(hours) < 12 ? 'am' : 'pm'}`
}

export function addCheckInEvent(world: World, { id, times = ['09:00'], rooms = [], ...given }: NewCheckInEvent) {
  const { store } = world
  const church = grace
  const usual = { announcement: '', minimize_check_out_barcode: false, integration_event: false, recommended_times: 1 }
  const event = store.add({ type: 'CheckInEvent', id, church, attributes: { ...usual, ...given } })
  const ofEvent = { church, relationships: { event: refer(event) } }
  for (const [index, time] of times.entries()) {
    const attributes = {
      name: null,
      display_name: displayName(time),
      starts_at: churchTime(world, church, 0, time),
      hides_at: churchTime(world, church, 1, '00:00'),
    }
    store.add({ type: 'CheckInEventTime', id: `${id}${index + 1}`, attributes, ...ofEvent })
  }
  for (const { id: roomId, ages = [0, 120], options = {}, ...room } of rooms) {
    const attributes = { kind: 'Location', milestone: null, age_min: ages[0], age_max: ages[1], ...room }
    const relationships = {
      location: refer(store.add({ type: 'CheckInLocation', id: roomId, attributes, ...ofEvent })),
    }
    for (const [optionId, body] of Object.entries(options)) {
      store.add({ type: 'CheckInOption', id: optionId, church, attributes: { body }, relationships })
    }
  }
  return event
}

/** Somebody without a birthdate counts as this old. */
const USUAL_AGE = 30

export function allowedRooms({ store, clock }: World, event: StoredRecord, person: StoredRecord): StoredRecord[] {
  const age = ageOf(person, clock.now()) ?? USUAL_AGE
  return store
    .owned('CheckInLocation', 'event', event)
    .filter(({ attributes }) => Number(attributes['age_min']) <= age && age <= Number(attributes['age_max']))
}

export function alertsOf(room: StoredRecord | undefined): StoredRecord[] {
  const attributes = room?.attributes['alert'] as Attributes | undefined
  return room && attributes ? [{ type: 'CheckInAlert', id: room.id, attributes, relationships: {} }] : []
}

/** The first room that the person may go to: at the time that is asked for, or at the event's usual ones. */
export function recommendedTimes(world: World, event: StoredRecord, person: StoredRecord, timeId = '') {
  const all = world.store.owned('CheckInEventTime', 'event', event)
  const times = timeId
    ? all.filter(({ id }) => id === timeId)
    : all.slice(0, Number(event.attributes['recommended_times']))
  const [room] = allowedRooms(world, event, person)
  const alerts = alertsOf(room).map(({ attributes }) => ({ attributes }))
  return times.map(
    (time): StoredRecord => ({
      type: 'CheckInTime',
      id: `recommended-${time.id}`,
      attributes: { kind: 'Regular', alerts },
      relationships: { event_time: refer(time), location: room ? refer(room) : null },
    }),
  )
}
