import { appEvents, IMPERSONATE_EVENT } from '../app-state/app_events'
import { sessionControl } from '../app-state/session_control'
import { LogManager } from '../monitoring/log_manager'
import { pathSegment } from '../requests/path_segment'
import {
  ImpersonationLoginError,
  ImpersonationSessionExpiredError,
  MaintenanceModeError,
} from '../requests/request_errors'
import { defaultTimeLimit, sendWithin } from '../requests/send'
import { churchAddress, normalizedSubdomain, requestChurchToken } from './church_host'
import { failWithRefusal } from './refused_answer'
import { checkResponseErrors, handleAuthError } from './response_checks'
import { readTokenDocument } from './token_answers'
import { TokenNotFoundError } from './token_errors'
import { isExpired, kindOfToken, storageIdOf, type TokenRecord } from './token_record'
import { tokenStore, useAuthState } from './token_store'

/** Seconds before the end at which a timer may still count on the token; other kinds have 300. */
export const IMPERSONATION_EXPIRATION_BUFFER = 30

// The errors hold no response: its address names the one-time login id.
function requireOk({ status, statusText, ok }: Response): void {
  if (status === 503) throw new MaintenanceModeError(statusText, undefined)
  if (!ok) throw new ImpersonationLoginError(`Failed to get impersonation token: HTTP ${status}`)
}

function csrfTokenOf(page: string): string {
  const [tag = ''] = /<meta\b[^>]*\b(?:name|property)="csrf-token"[^>]*>/i.exec(page) ?? []
  return /\bcontent="([^"]*)"/i.exec(tag)?.[1] ?? ''
}

/** Follows a one-time login link, which signs the church's web host in, and asks that host for the token. */
export async function getImpersonationToken(givenSubdomain: string, loginId: string): Promise<TokenRecord> {
  const subdomain = normalizedSubdomain(givenSubdomain)
  try {
    const address = churchAddress(subdomain, `/login/${pathSegment(loginId)}`)
    const page = await sendWithin(defaultTimeLimit, address, { credentials: 'include' })
    requireOk(page)
    if (new URL(page.url).pathname.startsWith('/login')) {
      throw new ImpersonationLoginError('Impersonation token invalid or expired')
    }
    const response = await requestChurchToken(subdomain, { 'X-CSRF-Token': csrfTokenOf(await page.text()) })
    requireOk(response)
    return await readTokenDocument(response)
  } catch (error) {
    LogManager.error(error, { message: 'Failed to create impersonation token', subdomain })
    throw new ImpersonationLoginError(`Failed to create impersonation: ${(error as Error).message}`, error)
  }
}

async function init(subdomain: string, loginId: string, organizationId?: string): Promise<TokenRecord> {
  try {
    appEvents.emit(IMPERSONATE_EVENT)
    await sessionControl().logoutCurrentPerson()
    const token = await getImpersonationToken(subdomain, loginId)
    // Without the church's id nobody would find the stored token again. It is stored once the session is known.
    const storageId = organizationId ? storageIdOf(organizationId, token.person?.id) : undefined
    await tokenStore.setAuth('impersonation', token, storageId)
    return token
  } catch (error) {
    LogManager.error(error, { message: 'Failed to initialize impersonation token', organizationId, subdomain })
    return handleAuthError(error)
  }
}

async function get(forceRefresh = false): Promise<string> {
  const { authToken } = tokenStore
  try {
    if (!authToken) throw new TokenNotFoundError(null, 'Impersonation token not found')
    if (forceRefresh || isExpired(authToken)) throw new ImpersonationSessionExpiredError()
    return authToken.access_token
  } catch (error) {
    LogManager.error(error, { message: 'Failed to get impersonation token request' })
    return handleAuthError(error)
  }
}

async function onResponse(response: Response, usedToken?: string): Promise<Response> {
  try {
    return await checkResponseErrors(response)
  } catch (error) {
    return failWithRefusal('useImpersonationToken', error, usedToken)
  }
}

const impersonationToken = { init, get, clear: () => tokenStore.clearAuth(), onResponse }

/** An administrator acting as a person. Never renewed. */
export const useImpersonationToken = () => impersonationToken

/** Undefined while no token is known. */
export function useIsImpersonating(): boolean | undefined {
  const { authToken } = useAuthState()
  return authToken && kindOfToken(authToken) === 'impersonation'
}
