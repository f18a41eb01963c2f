export type LoginStatus =
  /** Not known yet, or a failed validation is being dealt with. */
  | 'undetermined'
  /** Nothing could be found out so far: no network, or an outage. */
  | 'waitingToAskAgain'
  | 'needToLogin'
  | 'loggedIn'
  /** The sign-in screens go for a moment, to begin on another one. */
  | 'needToRestart'
  | 'switchingSession'

interface LoginSituation {
  status: LoginStatus
  isSwitching: boolean
  loggedIn: boolean
  isGuest: boolean
  hasOrganization: boolean
  forceLogin: boolean
}

/** What the whole app shows: the signed-in screens, those of the sign-in, a loader or nothing yet. */
export function chooseLoginView(situation: LoginSituation): 'loader' | 'app' | 'nothing' | 'signIn' {
  const { status, isSwitching, loggedIn, isGuest, hasOrganization, forceLogin } = situation
  if (isSwitching || status === 'switchingSession') return 'loader'
  if (loggedIn && status === 'loggedIn') return 'app'
  if (isGuest && hasOrganization && !forceLogin) return 'app'
  if (status === 'waitingToAskAgain') return 'loader'
  return status === 'undetermined' || status === 'needToRestart' ? 'nothing' : 'signIn'
}
