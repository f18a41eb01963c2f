import { sessionGeneration } from '../app-state/session_control'
import { addressForLog } from '../monitoring/address_for_log'
import { LogManager } from '../monitoring/log_manager'
import { statusOf } from '../requests/request_errors'
import { type RequestOptions, send } from '../requests/send'
import { isRetryableError, retryV2 } from '../tokens/retry_v2'
import { SessionTokenProvider } from '../tokens/session_token_provider'

const bearerOf = (options: RequestOptions) => options.headers?.Authorization?.replace('Bearer ', '')

/**
 * Signs a request with the token of the session (or of the app, outside any organization), sends it, and repeats it
 * once where that can help and does no harm.
 */
export function sendWithSessionToken(caller: string, address: string, options: RequestOptions): Promise<Response> {
  const isRead = (options.method ?? 'GET').toUpperCase() === 'GET'
  const generation = sessionGeneration()
  let mayHaveActed = false
  let usedToken: string | undefined
  let failure: unknown

  async function attempt(refresh: boolean): Promise<Response> {
    // After a church switch the repetition would ask the new church for the former one's records.
    if (failure && generation !== sessionGeneration()) throw failure
    mayHaveActed = false
    try {
      const [signedAddress, signed] = await SessionTokenProvider.onRequest(address, options, refresh, usedToken)
      usedToken = bearerOf(signed)
      mayHaveActed = true
      return await SessionTokenProvider.onResponse(await send(signedAddress, signed), usedToken)
    } catch (error) {
      failure = error
      throw error
    }
  }

  return retryV2(attempt, {
    retries: 1,
    tokenProvider: SessionTokenProvider,
    // A write whose answer got lost may have been done: sent again, it would be done twice.
    shouldRetry: (error) => isRetryableError(error) && (isRead || !mayHaveActed || statusOf(error) === 429),
    onRetry: (error, attemptNumber) =>
      LogManager.warn(caller, `Request attempt ${attemptNumber} failed`, {
        args: { uri: addressForLog(address) },
        error,
      }),
  })
}
