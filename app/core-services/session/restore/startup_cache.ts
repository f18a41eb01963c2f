import { storage } from '@/platform/storage/storage'
import { sessionGeneration } from '../../app-state/session_control'
import { LogManager } from '../../monitoring/log_manager'
import { type Document, isMap } from '../../requests/json_api'
import { UnreadableAnswerError } from '../../requests/read_answer'
import type { RequestOptions } from '../../requests/send'
import { Request } from '../../signed-requests/request'
import { RecencyCache } from '../../stored-values/recency_cache'
import { readStoredJson } from '../../stored-values/stored_json'
import { requestsAreAllowed } from './request_hold'

const VERSION = '1'
const versionKey = '@StartupCache:version'
const lastDateKey = '@StartupCache:lastDate'

const DAY = 24 * 60 * 60 * 1000

// biome-ignore lint/suspicious/noExplicitAny: callers know what lies under their key
type CachedDocument = Document<any>

/** The answers that every start of a session needs. */
export const startupCache = new RecencyCache<CachedDocument>('startupCache', 50_000)

let fresh = false
let storedVersion: string | null = null
let hasAnswered = false

/** Whether this run began with answers of an earlier one: they may be days old. */
export const hasAnsweredFromStorage = () => hasAnswered

/** Without the hour that a change to or from summer time takes or gives. */
// biome-ignore lint/plugin: any one zone will do for both times
const wallClockTime = (date: Date) => date.getTime() - date.getTimezoneOffset() * 60_000

const isWithinFourDays = (last: Date, now: Date) => wallClockTime(now) - wallClockTime(last) < 4 * DAY

/** From now on reads may be answered from storage, if the app was started not long ago. */
export async function loadFromStartupCache(): Promise<void> {
  const now = new Date()
  const [version, lastDate] = await Promise.all([
    storage.get(versionKey),
    readStoredJson<string>(lastDateKey, (date) => typeof date === 'string'),
  ])
  storage
    .set(lastDateKey, JSON.stringify(now))
    .catch((error) => LogManager.warn('startup', 'The time of this start could not be stored', { error }))
  storedVersion = version
  if (lastDate && version === VERSION) fresh = isWithinFourDays(new Date(lastDate), now)
}

/** For the rest of the run every read goes to the network. */
export async function refreshStartupCache(): Promise<void> {
  fresh = false
  if (storedVersion === VERSION) return
  try {
    await storage.set(versionKey, VERSION)
    storedVersion = VERSION
  } catch (error) {
    LogManager.warn('startup', 'The version of the startup cache could not be stored', { error })
  }
}

async function readStored(key: string): Promise<CachedDocument | undefined> {
  try {
    return await startupCache.get(key)
  } catch (error) {
    // The network has it, too: a damaged entry must not keep people out.
    LogManager.warn('startup', 'Cached data is not readable', { key, error })
    return undefined
  }
}

/** Whether a document holds what its reader needs. */
type Check = (document: Document<unknown>) => boolean

function isUsable(document: CachedDocument, isComplete: Check): boolean {
  const { included = [] } = document
  return Array.isArray(included) && included.every(isMap) && isComplete(document)
}

async function fetchAndStore(
  key: string,
  address: string,
  options: RequestOptions,
  isComplete: Check,
): Promise<CachedDocument> {
  const generation = sessionGeneration()
  await requestsAreAllowed()
  const answer = await Request.get(address, options)
  if (!isUsable(answer, isComplete)) throw new UnreadableAnswerError()
  // What comes after a logout or a church switch must not greet the next session.
  if (generation === sessionGeneration()) {
    startupCache
      .set(key, answer)
      .catch((error) => LogManager.warn('startup', 'An answer could not be cached', { key, error }))
  }
  return answer
}

/**
 * Reads from the service, or from storage while a recent session is being restored. An answer that isn't complete is a
 * passing failure, and is neither stored nor taken from storage.
 */
export async function requestFromCache(
  key: string,
  address: string,
  options: RequestOptions,
  { isComplete }: { isComplete: Check },
): Promise<CachedDocument> {
  const stored = fresh ? await readStored(key) : undefined
  if (!stored || !isUsable(stored, isComplete)) return fetchAndStore(key, address, options, isComplete)
  hasAnswered = true
  LogManager.info('startup', 'Retrieved cached data', { key })
  return stored
}

export function clearStartupCache(): void {
  hasAnswered = false
  startupCache
    .clearAll()
    .catch((error) => LogManager.error(error, { message: 'The startup cache could not be cleared' }))
}
