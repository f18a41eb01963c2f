import { until } from './until'

const browserStore = jest.requireActual('@/platform/storage/browser_store')

/**
 * Starts the app anew with the providers of the session, as a reload does: storage stays, all that was in memory is
 * gone. Resolves when the first screen shows.
 */
export async function startApp() {
  jest.resetModules()
  jest.doMock('@/platform/storage/browser_store', () => browserStore)
  const { createElement, Suspense, useContext } = await import('react')
  const { createRoot } = await import('test-renderer')
  const { GlobalsContextProvider, useGlobals } = await import('../session/globals_context')
  const { SessionContextProvider, SessionContext } = await import('../session/session_context')
  const { useToken } = await import('../session/token_facade')

  const useScreen = () => ({ ...useGlobals(), ...useContext(SessionContext), signIn: useToken('access').init })
  let shown: ReturnType<typeof useScreen> | undefined
  function Screen() {
    shown = useScreen()
    return null
  }

  const root = createRoot()
  const session = createElement(SessionContextProvider, null, createElement(Screen))
  root.render(createElement(GlobalsContextProvider, null, createElement(Suspense, null, session)))
  await until(() => shown)
  return {
    ...(await import('@/platform/windows/alert')),
    ...(await import('../app-state/app_events')),
    ...(await import('../session/logout_steps')),
    ...(await import('../query-cache/query_client')),
    ...(await import('../signed-requests/request')),
    ...(await import('../session/contact_verification')),
    ...(await import('../session/login_manager')),
    ...(await import('../session/person_store')),
    ...(await import('../session/session_switch')),
    /** What the screens see of the session and of the globals. */
    screen: () => shown as ReturnType<typeof useScreen>,
    close: () => root.unmount(),
  }
}

export type RunningApp = Awaited<ReturnType<typeof startApp>>
