// What can be done with a saved login, and the questions that come first.
import { appEvents, SWITCH_SESSION_EVENT } from '@/core-services/app-state/app_events'
import { kwInitialRoutes } from '@/core-services/app-state/initial_routes'
import type { AppNavigation } from '@/core-services/app-state/routes'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { track } from '@/core-services/monitoring/product_analytics'
import { LoginManager } from '@/core-services/session/login_manager'
import { PersonStore } from '@/core-services/session/person_store'
import type { SavedSession } from '@/core-services/session/saved_sessions'
import { Alert } from '@/platform/windows/alert'
import { inOneSentence } from '@/ui-foundation/in_one_sentence'
import { offerActions } from '@/ui-foundation/offer_actions'

const record = (action: string) => track('Me | My organizations', action)

const logFailure = (error: unknown) => LogManager.error(error, { message: 'A saved session could not be ended' })

const confirm = (title: string, message: string, yes: string, onPress: () => void) =>
  Alert.alert(title, message, [
    { text: 'Never mind', style: 'cancel' },
    { text: yes, onPress },
  ])

/** Without its token. None when it can't be read. */
export const readSession = (sessionKey: string): Promise<SavedSession | undefined> =>
  LoginManager.loadSession(sessionKey).then(
    ({ org, campus, person }) => ({ org, campus, person }),
    () => undefined,
  )

async function savedSessions(): Promise<SavedSession[]> {
  const keys = Object.keys(await LoginManager.availableSavedSession().catch(() => ({})))
  return (await Promise.all(keys.map(readSession))).flatMap((session) => session ?? [])
}

const isInUse = ({ org, person }: SavedSession) =>
  org.id === PersonStore.organizationId && person.id === PersonStore.personId

/** Says whose, since a phone may be borrowed or shared. */
function loginsGoOn(sessions: SavedSession[]): string {
  const logins = sessions.map(({ org, person }) => `${person.attributes['name']} at ${org.attributes['name']}`)
  const stay = logins.length === 1 ? 'stays' : 'stay'
  return logins.length > 0 ? `${inOneSentence(logins)} ${stay} logged in on this phone.` : ''
}

const readChurch = async (sessionKey: string) => (await readSession(sessionKey))?.org.attributes

/** A guest may have no login to be told about. */
export async function searchForChurch(isGuest: boolean): Promise<void> {
  const remark = loginsGoOn(await savedSessions())
  if (isGuest && !remark) {
    record('Add organization')
    LoginManager.startANewAccount()
    return
  }
  confirm('Find another church?', remark, 'Search', () => {
    record('Add organization')
    LoginManager.leaveCurrentChurch(kwInitialRoutes.findChurch).catch(logFailure)
  })
}

/** For the login that is in use. */
export const offerLogout = (sessionKey: string, navigation: AppNavigation) =>
  offerActions([
    { label: 'Delete your login data', destructive: true, action: () => deleteLoginDataAlert(sessionKey, navigation) },
    { label: 'Log out', action: logoutAlert },
  ])

/** For a login that isn't in use. */
export const offerSwitch = (sessionKey: string, onRemoved: () => void) =>
  offerActions([
    { label: 'Remove saved account', destructive: true, action: () => removeAccountAlert(sessionKey, onRemoved) },
    { label: 'Switch to this account', action: () => switchChurchAlert(sessionKey) },
  ])

async function deleteLoginDataAlert(sessionKey: string, navigation: AppNavigation): Promise<void> {
  const church = await readChurch(sessionKey)
  if (!church) return
  const { name, contact_email } = church
  const question = `Are you sure you would like to log out from ${name} and delete your Kirkway login data for ${name}? This also logs out your other phones.`
  const where = contact_email ? ` at ${contact_email}` : ''
  const caution = `${name} may still have information about your activity, please contact them${where} if you would like to have this information removed.`
  confirm('Delete your login data', `${question}\n\n    ${caution}`, 'Yes, delete it', () => {
    record('Delete login data')
    LogManager.info('session', 'Deleted login data')
    navigation.navigate('DeleteUserAccount', { sessionKey })
  })
}

async function logoutAlert(): Promise<void> {
  const remark = loginsGoOn((await savedSessions()).filter((session) => !isInUse(session)))
  const question = `Are you sure you want to log out? ${remark}`.trim()
  confirm('Log out', question, 'Yes, log out', () => {
    record('Log out')
    LogManager.info('session', 'Logged out from church switcher list')
    LoginManager.endCurrentLogin(kwInitialRoutes.findChurch).catch(logFailure)
  })
}

async function removeAccountAlert(sessionKey: string, onRemoved: () => void): Promise<void> {
  const session = await readSession(sessionKey)
  if (!session) return
  const { org, person } = session
  const question = `Are you sure you would like to remove ${org.attributes['name']} from your list of saved accounts? ${person.attributes['name']} will need a code to log in again.`
  confirm('Remove saved account', question, 'Yes, remove it', () => {
    record('Remove saved account')
    LogManager.info('session', 'Deleted session')
    LoginManager.deleteSession(sessionKey).then(onRemoved, logFailure)
  })
}

async function switchChurchAlert(sessionKey: string): Promise<void> {
  const church = await readChurch(sessionKey)
  if (!church) return
  const remark = loginsGoOn((await savedSessions()).filter(isInUse))
  const question = `Do you want to log out and switch to ${church['name']}? ${remark}`.trim()
  confirm('Switch accounts', question, 'Yes, switch', () => {
    record('Switch account')
    appEvents.emit(SWITCH_SESSION_EVENT, sessionKey)
  })
}
