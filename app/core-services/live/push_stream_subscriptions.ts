import { currentAppState } from '@/platform/device/app_state'
import { LogManager } from '../monitoring/log_manager'
import type { Document, Resource } from '../requests/json_api'
import { recordAddress } from '../requests/record_address'
import { Request } from '../signed-requests/request'
import type { DispatchRecord } from './push_stream_bridge'
import { tell } from './tell'

interface Subscription {
  callback: (document: Document) => void
  /** Only records that it accepts count. */
  verifier: (record: Resource) => boolean
  /** Relationships that are read with the record. */
  include: readonly string[]
  /** Of changes that follow each other closely, one reading is enough. */
  throttled: boolean
}

type NewSubscription = { routingKey: string } & Pick<Subscription, 'callback'> & Partial<Subscription>

const THROTTLE = 1000

const subscriptions = new Map<string, Subscription[]>()
/** Readings that are about to begin, by address. */
const waiting = new Map<string, Set<Subscription>>()
let paused = false
let held: DispatchRecord[] = []

const isSubscribed = (subscription: Subscription) =>
  [...subscriptions.values()].some((entries) => entries.includes(subscription))

function call(matching: Iterable<Subscription>, document: Document): void {
  for (const subscription of matching) {
    if (isSubscribed(subscription)) tell(() => subscription.callback(structuredClone(document)), document.data.type)
  }
}

async function read(address: string, matching: Iterable<Subscription>): Promise<void> {
  try {
    call(matching, await Request.get(address))
  } catch (error) {
    LogManager.info('push_stream', 'A changed record could not be read', { error })
  }
}

function readSoon(address: string, matching: Subscription[]): void {
  const others = waiting.get(address)
  if (others) {
    for (const subscription of matching) others.add(subscription)
    return
  }
  const readers = new Set(matching)
  waiting.set(address, readers)
  setTimeout(() => {
    waiting.delete(address)
    read(address, readers)
  }, THROTTLE)
}

function handOver({ routingKey, data }: DispatchRecord, subscribed: readonly Subscription[]): void {
  const matching = subscribed.filter(({ verifier }) => verifier(data))
  if (matching.length === 0) return
  if (routingKey.endsWith('.destroyed')) {
    call(matching, { data })
    return
  }
  const include = [...new Set(matching.flatMap((entry) => entry.include))]
  const address = recordAddress(data) + (include.length > 0 ? `?include=${include.join(',')}` : '')
  if (matching.some(({ throttled }) => throttled)) readSoon(address, matching)
  else read(address, matching)
}

/** Reads records anew when their change is announced, for whoever has subscribed to that. */
export const PushStreamSubscriptions = {
  /** Returns the function that unsubscribes. */
  subscribe({
    routingKey,
    callback,
    verifier = () => true,
    include = [],
    throttled = false,
  }: NewSubscription): () => void {
    const subscription = { callback, verifier, include, throttled }
    subscriptions.set(routingKey, [...(subscriptions.get(routingKey) ?? []), subscription])
    return () => PushStreamSubscriptions.unsubscribe({ routingKey, callback })
  },

  unsubscribe({ routingKey, callback }: Pick<NewSubscription, 'routingKey' | 'callback'>): void {
    const others = (subscriptions.get(routingKey) ?? []).filter((entry) => entry.callback !== callback)
    subscriptions.set(routingKey, others)
  },

  push(record: DispatchRecord): void {
    const subscribed = subscriptions.get(record.routingKey) ?? []
    if (currentAppState() !== 'active' || subscribed.length === 0) return
    if (paused) held.push(record)
    else tell(() => handOver(record, subscribed), record.routingKey)
  },

  pausePushing(): void {
    paused = true
  },

  resumePushing(): void {
    paused = false
    const records = held
    held = []
    for (const record of records) PushStreamSubscriptions.push(record)
  },
}
