import { storage } from '@/platform/storage/storage'
import { Alert } from '@/platform/windows/alert'
import { appEvents, LOGGING_INTO_NEW_CHURCH } from '../app-state/app_events'
import { kwInitialRoutes } from '../app-state/initial_routes'
import { createQueue } from '../app-state/queue'
import { sessionGeneration } from '../app-state/session_control'
import { LogManager } from '../monitoring/log_manager'
import type { Resource } from '../requests/json_api'
import { isPassingFailure } from '../requests/passing_failure'
import { unlessOver } from '../requests/patience'
import { SessionSwitchError } from '../requests/request_errors'
import { LoginManager } from './login_manager'
import { PersonStore } from './person_store'
import { PersonStoreKeys } from './person_store_keys'
import { keepLeftSession, makeSessionKey } from './saved_sessions'
import { resumeSession } from './session_data'

interface LeftSession {
  sessionKey: string
  activeApps: Resource[] | null
}

function currentSession(): LeftSession | undefined {
  const { isLoggedIn, organization, person, activeApps } = PersonStore
  if (!isLoggedIn || !organization || !person) return undefined
  return { sessionKey: makeSessionKey(organization, person), activeApps }
}

async function leaveFor(sessionKey: string) {
  const session = await LoginManager.loadSession(sessionKey)
  const left = currentSession()
  appEvents.emit(LOGGING_INTO_NEW_CHURCH, { ...session, switchingSession: true })
  await LoginManager.logoutCurrentPerson()
  return { ...session, left }
}

/** For the change of church that is under way. */
let patience = new AbortController()

/** Goes on with the former church. */
export const stopSwitching = () => patience.abort()

async function enter(
  sessionKey: string,
  { storedKey, org, campus, person, left }: Awaited<ReturnType<typeof leaveFor>>,
  signal: AbortSignal,
): Promise<void> {
  const generation = sessionGeneration()
  try {
    await unlessOver(signal, LoginManager.setSession({ key: storedKey, org, campus, person }))
    const { name: organizationName } = org.attributes as { name?: string }
    LogManager.info('session', 'Switched to organization', { organizationName, organizationId: org.id })
  } catch (error) {
    // A logout has overtaken the switch: the failure says nothing about this church's login.
    if (generation !== sessionGeneration()) return
    LogManager.error(new SessionSwitchError('Failed to switch session', error), { sessionKey, error })
    if (isPassingFailure(error) && (await comeBackTo(left))) {
      if (signal.aborted) return
      Alert.alert('Oops!', 'There was an error switching to the selected church. Please try again.')
      return
    }
    // A guest who has given up had no login to go on with.
    if (left || !signal.aborted)
      Alert.alert('Oops!', 'There was an error switching to the selected church. Please log in again.')
    await (isPassingFailure(error) ? keepLeftSession(sessionKey) : forget(sessionKey))
    // The former church has been left, so nobody is signed in now.
    await LoginManager.logoutCurrentPerson()
  }
}

/** An outage must cost nobody their login. Resolves to whether the former church's goes on. */
async function comeBackTo(left: LeftSession | undefined): Promise<boolean> {
  if (!left) return false
  try {
    const { storedKey, ...records } = await LoginManager.loadSession(left.sessionKey)
    // What the other church has answered so far must not show in this one.
    await LoginManager.logoutCurrentPerson(kwInitialRoutes.loggedOut, false)
    await resumeSession({ ...records, key: storedKey, activeApps: left.activeApps })
    return true
  } catch (error) {
    LogManager.error(error, {
      message: 'The former church could not be returned to',
      sessionKey: left.sessionKey,
    })
    return false
  }
}

async function forget(sessionKey: string): Promise<void> {
  try {
    await LoginManager.deleteSession(sessionKey)
  } catch (error) {
    LogManager.error(error, { message: 'A session that failed could not be deleted', sessionKey })
  }
}

/** The former church is left first. Whoever closes the app before the next one is there finds that at the next start. */
async function change(sessionKey: string): Promise<void> {
  const report = (error: unknown) => LogManager.warn('session', 'A change of church could not be noted', { error })
  await storage.set(PersonStoreKeys.EnteredSessionKey, sessionKey).catch(report)
  await leaveAndEnter(sessionKey)
  await storage.remove(PersonStoreKeys.EnteredSessionKey).catch(report)
}

async function leaveAndEnter(sessionKey: string): Promise<void> {
  LogManager.info('session', 'Switching session')
  // Leaving may take long, too.
  patience = new AbortController()
  const { signal } = patience
  let session: Awaited<ReturnType<typeof leaveFor>>
  try {
    session = await leaveFor(sessionKey)
  } catch (error) {
    LogManager.error(new SessionSwitchError('Failed to load session to switch to', error), { sessionKey, error })
    return
  }
  await enter(sessionKey, session, signal)
}

const inTurn = createQueue()
const running = new Map<string, Promise<void>>()

/** Then a login that begins isn't a new one. */
export const isSwitchingSession = (): boolean => running.size > 0

/**
 * Changes to another church that the person is signed in to. Never fails: the person is told what went wrong.
 *
 * Two switches at once would mix their churches, so a second one waits; to the same church it is the same one.
 */
export function switchToSession(sessionKey: string): Promise<void> {
  const pending = running.get(sessionKey)
  if (pending) return pending
  const result = inTurn(() => change(sessionKey)).finally(() => running.delete(sessionKey))
  running.set(sessionKey, result)
  return result
}
