import { reaction } from 'mobx'
import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useEffectEvent,
  useMemo,
  useState,
} from 'react'
import { appEvents, LOGOUT_EVENT, SET_INITIAL_ROUTE_EVENT, SWITCH_SESSION_EVENT } from '../app-state/app_events'
import { closeSheetsThen } from '../app-state/close_sheets'
import { LogManager } from '../monitoring/log_manager'
import type { Resource } from '../requests/json_api'
import { changeStoredValue, useAsyncStorage } from '../stored-values/use_async_storage'
import { GlobalsContext, useSetGlobalFor } from './globals_context'
import type { PersonRecord } from './person_record'
import { PersonStore } from './person_store'
import { PersonStoreKeys } from './person_store_keys'
import { earlyRestore } from './restore/early_restore'
import { fillLastSession, fillSession, readStoredSession, soundRecord } from './restore/stored_session'
import { useRestore } from './restore/use_restore'
import type { CampusRecord } from './session_loaders'
import { switchToSession } from './session_switch'

export { LOGGING_INTO_NEW_CHURCH, SWITCH_SESSION_EVENT } from '../app-state/app_events'

interface SessionValue {
  currentPerson: PersonRecord | null
  currentCampus: CampusRecord | null
  currentOrganization: Resource | null
  /** These two outlive a logout. */
  lastCampus: CampusRecord | null
  lastOrganization: Resource | null
  switchingSession: boolean
}

const { PersonStorePersonKey, PersonStoreOrganizationKey, PersonStoreCampusKey } = PersonStoreKeys
const { LastLoggedInOrgKey, LastLoggedInCampusKey } = PersonStoreKeys

function useStoredRecord<Record extends Resource>(key: string) {
  const [stored] = useAsyncStorage<Record | null>(key, null, true)
  // Where nothing is known, nothing is written: a record that can't be read at this start stays for the next.
  const store = useCallback(
    (record: Record | null) => changeStoredValue(key, (held) => record ?? (held && null)),
    [key],
  )
  return [soundRecord(stored) as Record | null, store] as const
}

/** Who uses the app: fills the store from storage when it mounts, and from then on storage from the store. */
export function useObservableSession(isFilled = false) {
  const [currentPerson, setPerson] = useStoredRecord<PersonRecord>(PersonStorePersonKey)
  const [currentOrganization, setOrganization] = useStoredRecord<Resource>(PersonStoreOrganizationKey)
  const [currentCampus, setCampus] = useStoredRecord<CampusRecord>(PersonStoreCampusKey)

  const fillStore = useEffectEvent(() => {
    if (!isFilled) fillSession(currentPerson, currentOrganization, currentCampus)
  })

  useEffect(() => {
    fillStore()
    return reaction(
      () => ({ person: PersonStore.person, organization: PersonStore.organization, campus: PersonStore.campus }),
      ({ person, organization, campus }) => {
        if (person) LogManager.setUser(person.id)
        if (organization) LogManager.addMetadata('org', organization.id)
        if (campus) LogManager.addMetadata('campus', campus.id)
        setPerson(person)
        setOrganization(organization)
        setCampus(campus)
      },
      { fireImmediately: true },
    )
  }, [setPerson, setOrganization, setCampus])

  return { currentPerson, currentOrganization, currentCampus }
}

/** The church and campus that were used last. The store and the storage keep them beyond a logout. */
export function useObservableLastSession(isFilled = false) {
  const [lastOrganization, setOrganization] = useStoredRecord<Resource>(LastLoggedInOrgKey)
  const [lastCampus, setCampus] = useStoredRecord<CampusRecord>(LastLoggedInCampusKey)

  const fillStore = useEffectEvent(() => {
    if (!isFilled) fillLastSession(lastOrganization, lastCampus)
  })

  useEffect(() => {
    fillStore()
    return reaction(
      () => ({ organization: PersonStore.lastLoggedInOrg, campus: PersonStore.lastLoggedInCampus }),
      ({ organization, campus }) => {
        if (organization && campus) {
          const ids = { lastLoggedInOrg: organization.id, lastLoggedInCampus: campus.id }
          LogManager.info('startup', 'Loaded previous login data', ids)
        }
        setOrganization(organization)
        setCampus(campus)
      },
      { fireImmediately: true },
    )
  }, [setOrganization, setCampus])

  return { lastOrganization, lastCampus }
}

export const SessionContext = createContext<SessionValue | null>(null)

/**
 * Restores the session of the app's last run, then shows its children. Changes the church when another area asks for
 * it by an event.
 */
export function SessionContextProvider({ children }: { children: ReactNode }) {
  readStoredSession()
  const [early] = useState(earlyRestore)
  const session = useObservableSession(!!early)
  const lastSession = useObservableLastSession(!!early)
  const { onLogout } = useContext(GlobalsContext)
  const setInitialRoute = useSetGlobalFor('appLaunch', 'loginInitialRoute')
  const setReady = useSetGlobalFor('appLaunch', 'ready')
  const isRestored = useRestore(() => setReady(true))
  const [switches, setSwitches] = useState(0)

  useEffect(() => appEvents.on(SET_INITIAL_ROUTE_EVENT, setInitialRoute), [setInitialRoute])
  useEffect(() => appEvents.on(LOGOUT_EVENT, onLogout), [onLogout])

  useEffect(
    () =>
      appEvents.on(SWITCH_SESSION_EVENT, (sessionKey) =>
        closeSheetsThen(() => {
          setSwitches((count) => count + 1)
          switchToSession(sessionKey).finally(() => setSwitches((count) => count - 1))
        }),
      ),
    [],
  )

  const switchingSession = switches > 0
  const { currentPerson, currentCampus, currentOrganization } = session
  const { lastCampus, lastOrganization } = lastSession
  const value = useMemo(
    () => ({ currentPerson, currentCampus, currentOrganization, lastCampus, lastOrganization, switchingSession }),
    [currentPerson, currentCampus, currentOrganization, lastCampus, lastOrganization, switchingSession],
  )
  return <SessionContext value={value}>{isRestored && children}</SessionContext>
}

function useSession(hookName: string): SessionValue {
  const session = useContext(SessionContext)
  if (!session) throw new Error(`${hookName} must be used within SessionContextProvider`)
  return session
}

/** Always the same one, so that effects which depend on it rest. */
const nobody = {}

export const useCurrentPerson = (): Partial<PersonRecord> => useSession('useCurrentPerson').currentPerson ?? nobody
export const useCurrentCampus = (): Partial<CampusRecord> => useSession('useCurrentCampus').currentCampus ?? nobody
export const useCurrentOrganization = (): Partial<Resource> =>
  useSession('useCurrentOrganization').currentOrganization ?? nobody
export const useLastCampus = () => useSession('useLastCampus').lastCampus
export const useLastOrganization = () => useSession('useLastOrganization').lastOrganization
