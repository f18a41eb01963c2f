/** The session is about to start or end, or to change church. */
export const LOGIN_EVENT = 'loginEvent'
export const LOGOUT_EVENT = 'logoutEvent'
export const SET_INITIAL_ROUTE_EVENT = 'setInitalRouteEvent'
export const SET_POSTLOGIN_URL = 'setPostLoginUrl'
export const LOGGING_INTO_NEW_CHURCH = 'loggingIntoNewChurchEvent'
export const SWITCH_SESSION_EVENT = 'switchSessionEvent'
export const IMPERSONATE_EVENT = 'impersonateEvent'

/** What requests find out about tokens, the service and the network. */
export const APP_TOKEN_EXPIRED_EVENT = 'appTokenExpiredEvent'
export const EVENT_ACCESS_TOKEN_REFRESHED = 'ACCESS_TOKEN_REFRESHED'
export const EVENT_MAINTENANCE_MODE = 'MAINTENANCE_MODE'
export const EVENT_CONNECTION_LOST = 'CONNECTION_LOST'
export const SERVICE_ANSWERED = 'serviceAnswered'
export const FAILED_READS_RESET = 'failedReadsReset'
export const VEXO_LOGOUT_EVENT = 'vexoLogoutEvent'

/** Screens, links and web pages. */
export const ERROR_EVENT = 'errorEvent'
export const VISIT_DEEP_LINK_EVENT = 'visitDeepLinkEvent'
export const SCREEN_VISITED_EVENT = 'screenVisitedEvent'
export const BRIDGE_COMPONENT_EVENT = 'bridgeComponent'
export const EVENT_GROUP_MEMBER_REMOVED = 'eventGroupMemberRemoved'
export const EVENT_GROUP_REQUEST_DECIDED = 'eventGroupRequestDecided'
export const MY_RSVP_UPDATED = 'myRsvpUpdated'
export const MY_SCHEDULE_CHANGED = 'myScheduleChanged'
export const PLAN_ANSWER_ENDED = 'planAnswerEnded'

/** What each event hands to its listeners. */
export interface AppEventArguments {
  [LOGIN_EVENT]: []
  [LOGOUT_EVENT]: []
  [SET_INITIAL_ROUTE_EVENT]: [routeName: string]
  /** An empty text clears the address. */
  [SET_POSTLOGIN_URL]: [url: string]
  /** Without a session the person signs in anew. */
  [LOGGING_INTO_NEW_CHURCH]: [session?: Record<string, unknown>]
  [SWITCH_SESSION_EVENT]: [sessionKey: string]
  [IMPERSONATE_EVENT]: []
  [APP_TOKEN_EXPIRED_EVENT]: []
  [EVENT_ACCESS_TOKEN_REFRESHED]: []
  [EVENT_MAINTENANCE_MODE]: [originURL?: string]
  [EVENT_CONNECTION_LOST]: [detail?: unknown]
  [SERVICE_ANSWERED]: []
  [FAILED_READS_RESET]: []
  [VEXO_LOGOUT_EVENT]: []
  [ERROR_EVENT]: [error: unknown]
  /** Whether the link opens a screen of the app, and not a web page. */
  [VISIT_DEEP_LINK_EVENT]: [opensScreen: boolean]
  /** An address has opened a screen of the app. */
  [SCREEN_VISITED_EVENT]: []
  /** `data` is the JSON text that the page has sent. */
  [BRIDGE_COMPONENT_EVENT]: [message: { data: string; webViewId: string }]
  [EVENT_GROUP_MEMBER_REMOVED]: []
  /** On this phone: the live connection may be down. */
  [EVENT_GROUP_REQUEST_DECIDED]: [requestId: string]
  [MY_RSVP_UPDATED]: []
  /** What stands in the person's schedule. With the ids of the requests that they have answered. */
  [MY_SCHEDULE_CHANGED]: [answeredIds?: string[]]
  /** Well or not, after its last try. */
  [PLAN_ANSWER_ENDED]: []
}

export type AppEventName = keyof AppEventArguments
type Listener = (...args: never[]) => void

const listeners = new Map<AppEventName, Listener[]>()

export const appEvents = {
  /** Returns the function that removes the listener again. */
  on<Name extends AppEventName>(name: Name, listener: (...args: AppEventArguments[Name]) => void): () => void {
    const entry: Listener = (...args) => listener(...(args as unknown as AppEventArguments[Name]))
    listeners.set(name, [...(listeners.get(name) ?? []), entry])
    return () => {
      listeners.set(
        name,
        (listeners.get(name) ?? []).filter((other) => other !== entry),
      )
    }
  },

  /** Every listener hears the event, in the order of registration, even when one before it fails. */
  emit<Name extends AppEventName>(name: Name, ...args: AppEventArguments[Name]): void {
    const failures: unknown[] = []
    for (const listener of listeners.get(name) ?? []) {
      try {
        listener(...(args as never[]))
      } catch (error) {
        failures.push(error)
      }
    }
    if (failures.length > 0) throw failures[0]
  },
}

export const emitMaintenance = (originURL?: string) => appEvents.emit(EVENT_MAINTENANCE_MODE, originURL)
export const emitConnectionLost = (detail?: unknown) => appEvents.emit(EVENT_CONNECTION_LOST, detail)
export const disconnectVexoOnLogout = () => appEvents.emit(VEXO_LOGOUT_EVENT)
