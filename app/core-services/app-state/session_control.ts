/**
 * What the login manager does for modules that it is built upon: they call through here, it fills this in when it
 * loads.
 */
interface SessionControl {
  /** The signed-in person and church, as far as known. */
  currentIds: () => { organizationId: string | null; personId: string | null }
  loginCurrentPerson: () => Promise<void>
  logoutCurrentPerson: (initialRoute?: string, deregisterPushToken?: boolean) => Promise<void>
  /** Resolves to whether the person was logged out: an outage of the service keeps the login. */
  errorLogoutCurrentPerson: (error: unknown) => Promise<boolean>
  deleteSessionForCurrentUser: () => Promise<void>
}

let control: SessionControl | undefined

export function registerSessionControl(filled: SessionControl): void {
  control = filled
}

export function sessionControl(): SessionControl {
  if (!control) throw new Error('The login manager has not been loaded')
  return control
}

let runningLogout: Promise<void> | undefined
let generation = 0

export const isLoggingOut = () => runningLogout !== undefined

/** For whoever begins a session: it would be wiped with the former one. */
export const logoutIsOver = async (): Promise<void> => runningLogout

/** Another number means that the session has ended in the meantime: what comes late belongs to the former one. */
export const sessionGeneration = () => generation

/**
 * Runs a logout, or waits for the one that runs already. The work itself must not come through here again: it would
 * wait for its own end.
 */
export function runLogout(work: () => Promise<void>): Promise<void> {
  if (runningLogout) return runningLogout
  let follow: (outcome: Promise<void>) => void = () => {}
  const logout = new Promise<void>((resolve) => {
    follow = resolve
  })
  // Known before the work begins: its first steps may already meet someone who asks.
  runningLogout = logout
  generation += 1
  follow(
    work().finally(() => {
      generation += 1
      runningLogout = undefined
    }),
  )
  return logout
}

let deletions = 0

/** While a login is being deleted its refusals are no news: whoever deletes it ends the session. */
export async function whileDeletingLogin<Result>(work: () => Promise<Result>): Promise<Result> {
  deletions += 1
  try {
    return await work()
  } finally {
    deletions -= 1
  }
}

/**
 * For refused requests only. A running logout may itself wait for a request, so this must never wait for it.
 * Resolves to whether the person was logged out because of this error.
 */
export async function logoutAfterRefusal(error: unknown): Promise<boolean> {
  if (isLoggingOut() || deletions > 0) return false
  return sessionControl().errorLogoutCurrentPerson(error)
}
