import { emitMaintenance } from '../../app-state/app_events'
import { LogManager } from '../../monitoring/log_manager'
import { HttpError, LogoutError, throwOnRefreshTokenErrors } from '../../requests/request_errors'
import { normalizedSubdomain, requestChurchToken } from '../church_host'
import { getCredential, requestToken } from '../oauth'
import { ensureOk, getErrorDataFromResponse } from '../response_checks'
import { readOAuthToken, readTokenDocument } from '../token_answers'
import type { TokenRecord } from '../token_record'

/** Ends the repetitions of a request for a key: what logs the person out won't pass. */
export function stopAtLogout(error: unknown): void {
  if (error instanceof LogoutError) throw error
}

async function ensureHttpOk(response: Response, operation: string): Promise<void> {
  const { ok, status, url } = response
  if (ok) return
  if (status === 503) emitMaintenance(url)
  await throwOnRefreshTokenErrors(response)
  const body = await getErrorDataFromResponse(response)
  LogManager.warn(operation, 'Unexpected HTTP response getting a token', { body })
  throw new HttpError(`Keys - ${operation} - Unexpected HTTP response ${status}`, response)
}

export async function refreshAccessKey({ refresh_token = '' }: TokenRecord): Promise<TokenRecord> {
  const response = await requestToken({ grant_type: 'refresh_token', refresh_token })
  await ensureHttpOk(response, 'refreshAccessKey')
  return readOAuthToken(response)
}

export async function generateApplicationKey(): Promise<TokenRecord> {
  const response = await requestToken({ grant_type: 'client_credentials', scope: getCredential('scopes') })
  await ensureHttpOk(response, 'generateApplicationKey')
  return readOAuthToken(response)
}

export async function fetchGuestKey(givenSubdomain: string): Promise<TokenRecord> {
  const subdomain = normalizedSubdomain(givenSubdomain)
  const response = await ensureOk(await requestChurchToken(subdomain))
  return { ...(await readTokenDocument(response)), subdomain }
}
