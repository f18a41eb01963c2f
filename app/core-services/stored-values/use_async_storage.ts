import { use, useCallback, useSyncExternalStore } from 'react'
import { storage } from '@/platform/storage/storage'
import { LogManager } from '../monitoring/log_manager'
import { readStoredJson } from './stored_json'

interface StoredValue {
  /** Undefined while nothing is stored, or not read yet. */
  value: unknown
  isRead: boolean
  reading: Promise<void>
  listeners: Set<() => void>
}

/** The values that screens use at the moment: one for all who use the same key. */
const live = new Map<string, StoredValue>()

async function read(key: string): Promise<unknown> {
  try {
    return await readStoredJson(key)
  } catch (error) {
    LogManager.warn('storage', 'The storage is not readable', { key, error })
    return undefined
  }
}

function liveValueOf(key: string): StoredValue {
  const known = live.get(key)
  if (known) return known
  const stored: StoredValue = { value: undefined, isRead: false, reading: Promise.resolve(), listeners: new Set() }
  stored.reading = read(key).then((value) => {
    // What was set in the meantime is newer.
    if (!stored.isRead) change(stored, value)
    // By this React sees that it needn't wait any more.
    Object.assign(stored.reading, { status: 'fulfilled' })
  })
  live.set(key, stored)
  return stored
}

function change(stored: StoredValue, value: unknown): void {
  stored.isRead = true
  if (Object.is(value, stored.value)) return
  stored.value = value
  for (const listener of [...stored.listeners]) listener()
}

function listen(key: string, listener: () => void): () => void {
  const stored = liveValueOf(key)
  stored.listeners.add(listener)
  return () => {
    stored.listeners.delete(listener)
    queueMicrotask(() => {
      if (stored.listeners.size === 0 && live.get(key) === stored) live.delete(key)
    })
  }
}

function store(key: string, value: unknown): void {
  const stored = liveValueOf(key)
  if (stored.isRead && Object.is(value, stored.value)) return
  change(stored, value)
  const isStored = value === undefined ? storage.remove(key) : storage.set(key, JSON.stringify(value))
  isStored.catch((error) => LogManager.error(error, { message: 'A value could not be stored', key }))
}

/** Changes a value from what it is now: two screens that leave together would each write what they last drew. */
export function changeStoredValue(key: string, changed: (value: unknown) => unknown): void {
  const stored = liveValueOf(key)
  if (stored.isRead) store(key, changed(stored.value))
  else stored.reading.then(() => changeStoredValue(key, changed))
}

/** Reads values that will be waited for, so that they come together and not one after the other. */
export async function readAhead(keys: readonly string[]): Promise<unknown[]> {
  const values = keys.map(liveValueOf)
  await Promise.all(values.map(({ reading }) => reading))
  return values.map(({ value }) => value)
}

/** Removes stored values. Screens that show one fall back to its initial value. */
export async function removeStoredValues(keys: readonly string[]): Promise<void> {
  for (const key of keys) {
    const stored = live.get(key)
    if (stored) change(stored, undefined)
  }
  await storage.multiRemove(keys)
}

/**
 * A value that outlives the app, with its setter. All who use the same key see each other's changes at once.
 *
 * Until the stored value has been read, the initial one stands in; with `waitUntilRead` the component suspends instead.
 */
export function useAsyncStorage<Value>(key: string, initial: Value, waitUntilRead = false) {
  const subscribe = useCallback((listener: () => void) => listen(key, listener), [key])
  const value = useSyncExternalStore(subscribe, () => liveValueOf(key).value)
  const setValue = useCallback((changed: Value) => store(key, changed), [key])
  if (waitUntilRead) use(liveValueOf(key).reading)
  // A stored null tells nothing either, and many callers couldn't read it.
  return [(value ?? initial) as Value, setValue] as const
}
