import { createContext, type ReactNode, useCallback, useContext, useMemo, useReducer } from 'react'
import { firstScreenAhead } from '../app-state/first_screen_signal'
import { kwInitialRoutes } from '../app-state/initial_routes'
import { LogManager } from '../monitoring/log_manager'
import type { Resource } from '../requests/json_api'
import type { VerifiedContact } from './contact_verification'
import { AuthMountableRef } from './token_facade'

const defaults = {
  chat: {
    /** The chat screen that the chat button opens. */
    lastVisitedRoute: { screen: 'Conversations', params: {} as Record<string, unknown> },
  },
  checkIns: {
    currentEventId: null as string | null,
    currentHouseholdId: null as string | null,
  },
  /** What has been chosen and typed on the way through the sign-in screens, and guest mode. */
  auth: {
    selectedOrg: null as Resource | null,
    selectedCampus: null as Resource | null,
    selectedPerson: null as Resource | null,
    /** Where the code goes: to a phone, else to an e-mail address. Unset until a church has been chosen. */
    verifyUsingPhone: undefined as boolean | undefined,
    phoneNumber: '',
    noPhoneMatch: false,
    emailAddress: '',
    noEmailMatch: false,
    sixDigitCode: '',
    verifiedContact: null as VerifiedContact | null,
    /** The profile shown belongs to somebody else: another address is asked for. */
    pickSomeoneElse: false,
    isInGuestMode: false,
    hasSeenInitialScreen: false,
    /** A guest has to sign in now. */
    forceLogin: false,
    autoSubmitEmail: false,
  },
  appLaunch: {
    ready: false,
    loginInitialRoute: kwInitialRoutes.welcome as string,
  },
  postLogin: {
    /** Opened once the person is signed in. */
    postLoginUrl: '',
  },
}

export type Globals = typeof defaults
type GlobalScope = keyof Globals

export const SCOPES: { [Scope in GlobalScope]: Scope } = {
  chat: 'chat',
  checkIns: 'checkIns',
  auth: 'auth',
  appLaunch: 'appLaunch',
  postLogin: 'postLogin',
}

type GlobalsAction =
  | { type: 'set_value_for_key_in_scope'; scope: GlobalScope; key: string; value: unknown }
  | { type: 'set_value_for_scope'; scope: GlobalScope; value?: object | null }
  | { type: 'reset'; scope: GlobalScope }
  | { type: 'logout' }

function requireScope(scope: GlobalScope): void {
  if (!Object.hasOwn(defaults, scope)) {
    throw new Error(`Scope: ${scope} not found. Please add it to the GlobalsContext`)
  }
}

export function reducer(globals: Globals, action: GlobalsAction): Globals {
  if (action.type === 'logout') {
    const { appLaunch, postLogin } = globals
    return { ...defaults, appLaunch, postLogin }
  }
  const { scope } = action
  requireScope(scope)
  switch (action.type) {
    case 'set_value_for_key_in_scope':
      // Much of the app reads the globals, and is drawn anew whenever they are another object.
      if (Object.is(Reflect.get(globals[scope], action.key), action.value)) return globals
      return { ...globals, [scope]: { ...globals[scope], [action.key]: action.value } }
    case 'set_value_for_scope':
      return { ...globals, [scope]: action.value || {} }
    case 'reset':
      return { ...globals, [scope]: defaults[scope] }
  }
}

interface GlobalsValue {
  globals: Globals
  setGlobal: <Scope extends GlobalScope, Key extends keyof Globals[Scope] & string>(
    scope: Scope,
    key: Key,
    value: Globals[Scope][Key],
  ) => void
  getGlobal: <Scope extends GlobalScope, Key extends keyof Globals[Scope]>(
    scope: Scope,
    key: Key,
  ) => Globals[Scope][Key] | null
  /** Forgets all but what belongs to the launch and to the time after the next sign-in. */
  onLogout: () => void
  reset: (scope: GlobalScope) => void
}

export const GlobalsContext = createContext<GlobalsValue>({
  globals: defaults,
  setGlobal: () => null,
  getGlobal: () => null,
  onLogout: () => null,
  reset: () => null,
})

/** An app that opens right on its first screen has no launch to wait for. */
const atLaunch = (globals: Globals): Globals =>
  firstScreenAhead() ? { ...globals, appLaunch: { ...globals.appLaunch, ready: true } } : globals

/** Small things that many screens share and no store owns. They last as long as the app runs. */
export function GlobalsContextProvider({ children }: { children: ReactNode }) {
  const [globals, dispatch] = useReducer(reducer, defaults, atLaunch)

  const operations = useMemo<Pick<GlobalsValue, 'setGlobal' | 'onLogout' | 'reset'>>(
    () => ({
      setGlobal(scope, key, value) {
        requireScope(scope)
        LogManager.debug('GlobalsContext', `Setting global for ${scope}: ${key}`)
        dispatch({ type: 'set_value_for_key_in_scope', scope, key, value })
      },
      onLogout: () => dispatch({ type: 'logout' }),
      reset: (scope) => dispatch({ type: 'reset', scope }),
    }),
    [],
  )
  const value = useMemo<GlobalsValue>(
    () => ({ ...operations, globals, getGlobal: (scope, key) => globals[scope][key] }),
    [globals, operations],
  )

  return (
    <GlobalsContext value={value}>
      <AuthMountableRef />
      {children}
    </GlobalsContext>
  )
}

export const useGlobals = (): Globals => useContext(GlobalsContext).globals

export const useGlobalsFor = <Scope extends GlobalScope>(scope: Scope): Globals[Scope] => useGlobals()[scope]

/** The setter stays the same function, so effects can depend on it. */
export function useSetGlobalFor<Scope extends GlobalScope, Key extends keyof Globals[Scope] & string>(
  scope: Scope,
  key: Key,
): (value: Globals[Scope][Key]) => void {
  const { setGlobal } = useContext(GlobalsContext)
  return useCallback((value) => setGlobal(scope, key, value), [setGlobal, scope, key])
}
