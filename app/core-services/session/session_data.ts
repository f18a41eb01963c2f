import { compareStructural, runInAction } from 'mobx'
import { logoutIsOver, runLogout, sessionControl, sessionGeneration } from '../app-state/session_control'
import { sessionParticipants } from '../app-state/session_participants'
import { LogManager } from '../monitoring/log_manager'
import type { Resource } from '../requests/json_api'
import { persistentWork } from '../requests/persistent_work'
import { unlessGone } from '../requests/request_errors'
import { SessionTokenProvider } from '../tokens/session_token_provider'
import { TokenNotFoundError } from '../tokens/token_errors'
import { kindOfToken, type TokenRecord } from '../tokens/token_record'
import { runLogoutSteps } from './logout_steps'
import type { PersonRecord } from './person_record'
import { PersonStore } from './person_store'
import { clearStartupCache } from './restore/startup_cache'
import { type CampusRecord, loadActiveApps, loadCampus, loadOrganization, loadPerson } from './session_loaders'
import { endWebSession } from './web_session'

interface SessionData {
  /** The session's token, not its storage key. */
  key: TokenRecord | null | undefined
  org?: Resource | null
  person?: PersonRecord | null
}

async function makeTokenCurrent({ key, org, person }: SessionData): Promise<void> {
  const { organizationId, personId } = PersonStore
  const ids = { org: org?.id, person: person?.id }
  LogManager.info('Auth v2', 'Rehydrating session token', {
    ...ids,
    storedOrg: organizationId,
    storedPerson: personId,
  })
  try {
    if (!key) throw new TokenNotFoundError(undefined, 'The session has no token')
    await SessionTokenProvider.rehydrate(ids.org ?? organizationId, ids.person ?? personId, key)
  } catch (error) {
    LogManager.warn('Auth v2', 'Unable to rehydrate session token', { args: ids, error })
    throw error
  }
}

/** One that the church has removed ends no sign-in here: the check of the campus explains it, and leads on. */
const loadCampusUnlessGone = (campus: CampusRecord): Promise<CampusRecord> =>
  loadCampus(campus.id).catch((failure) => {
    unlessGone(failure)
    return campus
  })

async function loadRecords() {
  const { organization, activeApps, campus, person } = PersonStore
  const [newOrganization, newActiveApps, newCampus, newPerson] = await Promise.all([
    organization ? loadOrganization() : organization,
    organization ? loadActiveApps() : activeApps,
    campus && person ? loadCampusUnlessGone(campus) : campus,
    person ? loadPerson(person.id) : person,
  ])
  return { organization: newOrganization, activeApps: newActiveApps, campus: newCampus, person: newPerson }
}

function requireSameSession(generation: number): void {
  if (generation !== sessionGeneration()) throw new Error('The session has ended while it was being loaded')
}

/**
 * Makes a token the current one, and reads anew what is known of its session. Fails if any of it does. Nobody counts as
 * signed in before `isReady`.
 */
export async function updateStoredSessionData(session: SessionData, isReady?: Promise<void>): Promise<void> {
  const generation = sessionGeneration()
  await makeTokenCurrent(session)
  const published = PersonStore.organization ? sessionParticipants.readPublishing() : undefined
  const [records, showPublished] = await Promise.all([loadRecords(), published, isReady])
  requireSameSession(generation)
  runInAction(() => Object.assign(PersonStore, records))
  if (PersonStore.person) await sessionControl().loginCurrentPerson()
  else PersonStore.saveLastLoggedInData()
  showPublished?.()
}

/**
 * Reads anew what the church and the person may have changed since the session began. What has come from elsewhere
 * meanwhile, such as a profile that was just saved, is newer and stays.
 */
export async function refreshSession(): Promise<void> {
  const { organization, activeApps, campus, person } = PersonStore
  if (!organization) return
  const before = { organization, activeApps, campus, person }
  const generation = sessionGeneration()
  const bootPublishing = async () => (await sessionParticipants.readPublishing())()
  const [records] = await Promise.all([loadRecords(), bootPublishing()])
  requireSameSession(generation)
  const changed = (Object.keys(records) as (keyof typeof records)[]).filter(
    (name) => PersonStore[name] === before[name] && !compareStructural(records[name], before[name]),
  )
  if (changed.length === 0) return
  runInAction(() => Object.assign(PersonStore, Object.fromEntries(changed.map((name) => [name, records[name]]))))
  if (PersonStore.isLoggedIn) await sessionControl().loginCurrentPerson()
  else PersonStore.saveLastLoggedInData()
}

interface NewSession extends SessionData {
  campus: CampusRecord | null | undefined
  org: Resource | null
  /** Nobody in guest mode. */
  person: PersonRecord | null
}

/**
 * A guest may enter another church, or sign in, without a logout. What was read before must not show there, nor be
 * there at the next start.
 */
async function leaveFormerSession(org: Resource | null, person: PersonRecord | null): Promise<void> {
  const { organizationId, personId } = PersonStore
  if (!organizationId || (organizationId === org?.id && personId === (person?.id ?? null))) return
  clearStartupCache()
  const left = ['publishing', 'queryCache', 'chatCache']
  // A guest who signs in goes on listening.
  if (personId || organizationId !== org?.id) left.push('listeningPosition', 'sermon')
  await runLogout(() => runLogoutSteps((step) => left.includes(step)))
}

/** Begins a session with what the sign-in, or a saved session, knows about it. */
export async function setSession({ key, person, campus, org }: NewSession): Promise<void> {
  await logoutIsOver()
  await leaveFormerSession(org, person)
  // The logout before may not have got that far. An impersonation has just signed the web host in as its person.
  const isSignedOut = key && kindOfToken(key) !== 'impersonation' ? endWebSession() : undefined
  if (!campus) LogManager.info('session', 'Setting session with an invalid campus', new Error('No campus'))
  runInAction(() => {
    PersonStore.campus = campus ?? null
    PersonStore.person = person
    PersonStore.organization = org
  })
  await updateStoredSessionData({ key, org, person }, isSignedOut)
}

/**
 * Goes on with a saved session. Its records are those of then: nothing that the service doesn't answer now can end the
 * login.
 */
export async function resumeSession({
  activeApps = null,
  ...session
}: NewSession & { activeApps?: Resource[] | null }): Promise<void> {
  await logoutIsOver()
  const generation = sessionGeneration()
  const { key, org: organization, campus = null, person } = session
  await makeTokenCurrent({ key, org: organization, person })
  requireSameSession(generation)
  runInAction(() => Object.assign(PersonStore, { organization, campus, person, activeApps }))
  await sessionControl().loginCurrentPerson()
  // Nobody else would ask again before the next return to the app.
  persistentWork(async () => generation === sessionGeneration() && refreshSession()).run()
}
