// A notification, its payload, and the names under which it is found.
import { Refusal } from '../../frame/answers.ts'
import type { Ask } from '../../frame/ask.ts'
import { refer, type StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { addressedPerson } from '../people/index.ts'

export interface NewNotification {
  id?: string
  kind?: string
  /** What its push carries: the product, a dot, and whatever tells it from the others. */
  key?: string
  title?: string
  subtitle?: string
  body?: string
  link?: string
  message_id?: number | string
  button_1_text?: string
  button_1_link?: string
  created_at?: string
  read_at?: string | null
  /** The payload's text in place of the one that is made of the above; null for no payload at all. */
  content?: string | null
}

export function addNotification(world: World, person: StoredRecord, given: NewNotification = {}): StoredRecord {
  const { store, clock } = world
  const { id, key, created_at = clock.now().toISOString(), read_at = null, content: text, ...told } = given
  const { kind = 'KIRKWAY_ANNOUNCEMENT', title = 'Welcome to Kirkway', subtitle, ...rest } = told
  const { body = 'Good to have you with us.', ...ways } = rest
  const content = text ?? JSON.stringify({ kind, ...ways, alert: JSON.stringify({ title, subtitle, body }) })
  const { church } = person
  const payloads = text === null ? [] : [store.add({ type: 'NativePayload', church, attributes: { content } })]
  const record = store.add({
    type: 'Notification',
    id,
    church,
    attributes: { kind, created_at, read_at },
    relationships: { person: refer(person), native_payloads: payloads.map(refer) },
  })
  const ownKey = key ?? `kirkway_announcements.${record.id}`
  return store.change(record, { attributes: { key: ownKey, rollup_key: ownKey } })
}

const timeOf = ({ attributes }: StoredRecord) => Date.parse(String(attributes['created_at'])) || 0

/** Of the person in the path, newest first. */
export const addressedNotifications = (ask: Ask): StoredRecord[] =>
  ask.store.owned('Notification', 'person', addressedPerson(ask)).toSorted((a, b) => timeOf(b) - timeOf(a))

/** The app makes an id of a push's key: the Base64 of ["1", person, product, key, "kirkway"]. */
function keyInside(id: string, personId: string): string | undefined {
  try {
    const [version, person, , key, app] = JSON.parse(Buffer.from(id, 'base64').toString())
    return version === '1' && person === personId && app === 'kirkway' ? key : undefined
  } catch {
    return undefined
  }
}

export function addressedNotification(ask: Ask): StoredRecord {
  const id = ask.params['id'] ?? ''
  const key = keyInside(id, ask.person.id)
  const record = addressedNotifications(ask).find((one) => (key ? one.attributes['key'] === key : one.id === id))
  if (!record) throw new Refusal(404, `There is no Notification ${id}`)
  return record
}

/** Tells the person's channel, if that changes anything. */
export function setRead(world: World, record: StoredRecord, isRead: boolean): StoredRecord {
  if (isRead === Boolean(record.attributes['read_at'])) return record
  world.store.change(record, { attributes: { read_at: isRead ? world.clock.now().toISOString() : null } })
  world.announce(record, 'updated')
  return record
}
