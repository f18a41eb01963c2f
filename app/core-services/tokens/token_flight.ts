import { handleAuthError } from './response_checks'
import { tokenStore } from './token_store'

const heldToken = () => tokenStore.authToken?.access_token

/**
 * Whoever asks for the session's token while it is being obtained gets the same result. Another session's requests
 * don't: they would carry the token of the former one.
 */
export function createTokenFlight(logFailure: (error: unknown) => void) {
  let pending: { token: string | undefined; result: Promise<string> } | undefined

  return (obtain: () => Promise<string>): Promise<string> => {
    const token = heldToken()
    if (pending && pending.token === token) return pending.result
    const result = obtain()
      // Before the failure is dealt with: a logout may ask for a token itself, and would wait for its own end.
      .finally(() => {
        if (pending?.result === result) pending = undefined
      })
      .catch((error) => {
        logFailure(error)
        // The end of a former session's token must not end the present session.
        if (token !== heldToken()) throw error
        return handleAuthError(error)
      })
    pending = { token, result }
    return result
  }
}
