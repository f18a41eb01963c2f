import { storage } from '@/platform/storage/storage'
import { createQueue } from '../app-state/queue'
import { LogManager } from '../monitoring/log_manager'
import { isMap, isResource, type Resource } from '../requests/json_api'
import { readStoredJson } from '../stored-values/stored_json'
import { storageIdOf, type TokenRecord } from '../tokens/token_record'
import { deleteKeychain, readToken } from '../tokens/token_storage'
import type { PersonRecord } from './person_record'
import { PersonStoreKeys } from './person_store_keys'
import type { CampusRecord } from './session_loaders'

/** A person's login to one church, kept so that they can come back to it without signing in. */
export interface SavedSession {
  org: Resource
  campus: CampusRecord | null
  person: PersonRecord
}

const isSavedSession = (value: unknown) =>
  isMap(value) &&
  isResource(value['org']) &&
  isResource(value['person']) &&
  (!value['campus'] || isResource(value['campus']))

/** By session key. The church switcher shows them in this order. */
export type SavedSessionKeys = Record<string, string>

type Identified = Pick<Resource, 'id'>

export const makeSessionKey = (org: Identified, person: Identified) => storageIdOf(org.id, person.id)
export const makeSessionKeyValue = (org: Identified, person: Identified) => `org_${org.id}_person_${person.id}`

/** Each change begins with the list that the one before has written. */
const inTurn = createQueue()

export async function loadSavedSessionKeys(
  storageKey: string = PersonStoreKeys.CurrentSavedSessionsKey,
): Promise<SavedSessionKeys> {
  return (await readStoredJson<SavedSessionKeys>(storageKey, isMap)) ?? {}
}

export const saveSavedSessionKeys = (
  sessions: SavedSessionKeys,
  storageKey: string = PersonStoreKeys.CurrentSavedSessionsKey,
): Promise<void> => storage.set(storageKey, JSON.stringify(sessions))

/** The token is stored by the token store. */
export function saveSession(session: SavedSession): Promise<void> {
  const { org, person } = session
  const key = makeSessionKey(org, person)
  return inTurn(async () => {
    const sessions = await loadSavedSessionKeys()
    const value = makeSessionKeyValue(org, person)
    if (sessions[key] !== value) await saveSavedSessionKeys({ ...sessions, [key]: value })
    await storage.set(key, JSON.stringify(session))
  })
}

export async function loadSession(sessionKey: string): Promise<SavedSession & { storedKey: TokenRecord | null }> {
  const session = await readStoredJson<SavedSession>(sessionKey, isSavedSession)
  if (!session) throw new Error(`There is no saved session ${sessionKey}`)
  return { ...session, storedKey: (await readToken(sessionKey)) ?? null }
}

/** Of a key that isn't a saved session's nothing is deleted. */
export function deleteSession(sessionKey: string): Promise<void> {
  return inTurn(async () => {
    const { [sessionKey]: known, ...others } = await loadSavedSessionKeys()
    if (!known) return
    await saveSavedSessionKeys(others)
    await storage.remove(sessionKey)
    await deleteKeychain(sessionKey)
  })
}

/** Nobody comes back to any church on this phone without signing in. */
export async function deleteAllSessions(): Promise<void> {
  for (const sessionKey of Object.keys(await loadSavedSessionKeys())) await deleteSession(sessionKey)
}

const isOfOrg = (sessionKey: string, { id }: Identified) => sessionKey.startsWith(`session_${id}_`)

export async function getSavedSessionKeyForOrg(org: Identified): Promise<string | undefined> {
  return Object.keys(await loadSavedSessionKeys()).find((key) => isOfOrg(key, org))
}

export const keepLeftSession = (sessionKey: string): Promise<void> =>
  storage
    .set(PersonStoreKeys.LeftSessionKey, sessionKey)
    .catch((error) => LogManager.warn('session', 'A login that was left could not be noted', { error }))

/** Not just any login to the church: several people may share the phone. */
export async function getLeftSessionKeyForOrg(org: Identified): Promise<string | undefined> {
  const key = await storage.get(PersonStoreKeys.LeftSessionKey)
  return key && isOfOrg(key, org) && key in (await loadSavedSessionKeys()) ? key : undefined
}
