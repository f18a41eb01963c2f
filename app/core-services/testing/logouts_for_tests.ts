import { registerSessionControl, runLogout } from '../app-state/session_control'
import { statusOf } from '../requests/request_errors'
import { keys } from '../tokens/keys'
import { SessionTokenProvider } from '../tokens/session_token_provider'

/** What a logout does to the tokens. */
export async function clearTokens(): Promise<void> {
  await SessionTokenProvider.clear()
  await keys.clear()
}

/** Logs out as the login manager does, of tokens alone, and notes why. */
export function watchLogouts(reasons: unknown[]): void {
  registerSessionControl({
    currentIds: () => ({ organizationId: null, personId: null }),
    loginCurrentPerson: async () => {},
    deleteSessionForCurrentUser: async () => {
      reasons.push('saved session deleted')
    },
    logoutCurrentPerson: () => runLogout(clearTokens),
    async errorLogoutCurrentPerson(error) {
      if (Number(statusOf(error)) >= 500) return false
      reasons.push(error)
      await runLogout(clearTokens)
      return true
    },
  })
}
