import { refreshRefusals, refusalHints } from 'service-contract'
import { addressForLog } from '../monitoring/address_for_log'
import { LogManager } from '../monitoring/log_manager'
import { ResponseError } from './response_error'

/** The base of every way in which authentication can fail. */
export class AuthError extends Error {
  readonly result: unknown
  /** Whether the request that failed may be sent again. */
  readonly retryable: boolean
  /** "warn" for failures that are expected in normal use. */
  readonly logLevel: 'error' | 'warn' = 'error'

  constructor(message: string, result?: unknown, retryable = false) {
    super(`[AUTH] ${message}`)
    this.result = result
    this.retryable = retryable
  }
}

/** Tells about errors of this file only: `isRetryable` of the request errors has its own classes. */
export const isRetryableAuthError = (error: unknown) => error instanceof AuthError && error.retryable

/** After these the person is logged out and reads `alert`. */
export class LogoutError extends AuthError {
  readonly alert: string
  readonly context: string | undefined

  constructor(name: string, alert: string, { context, result }: { context?: string; result?: unknown } = {}) {
    super(`Logout initiated by ${name}${context ? `: ${context}` : ''}`, result)
    this.name = name
    this.alert = alert
    this.context = context
  }
}

interface Refusal {
  hint?: string
  code?: string
  description?: string
}

async function is401WithError(refused: ResponseError, { hint, code, description }: Refusal): Promise<boolean> {
  if (refused.status !== 401) return false
  if (hint && (await refused.errors()).toLowerCase().includes(hint)) return true
  if (!code) return false
  const body = await refused.json()
  return body?.error === code && (description === undefined || body.error_description === description)
}

export class TokenExpiredError extends AuthError {
  constructor(message: string, result?: unknown) {
    super(message, result, true)
    this.name = 'TokenExpiredError'
  }

  static async throwOn(refused: ResponseError): Promise<void> {
    if (await is401WithError(refused, { hint: refusalHints.expired })) {
      throw new TokenExpiredError('Authentication token is invalid or expired', refused.response)
    }
  }
}

export class NoAccessError extends AuthError {
  constructor(message: string, result?: unknown) {
    super(message, result)
    this.name = 'NoAccessError'
  }

  static async throwOn(refused: ResponseError): Promise<void> {
    if (await is401WithError(refused, { hint: refusalHints.noAccess })) {
      throw new NoAccessError('User does not have access to this resource', refused.response)
    }
  }
}

export class UnderAgeUserError extends AuthError {
  static readonly status = 451

  constructor(result?: unknown) {
    super('Unable to login due to age restrictions', result)
    this.name = 'UnderAgeUserError'
  }

  static throwOn(response: Response): void {
    if (response.status === UnderAgeUserError.status) throw new UnderAgeUserError(response)
  }
}

async function appTokenRefusal(response: Response, code: string): Promise<string | undefined> {
  if (response.status !== 400 && response.status !== 401) return undefined
  const body = await new ResponseError(response).json()
  return body?.error === code ? body.error_description || body.error : undefined
}

export class AppTokenValidationError extends AuthError {
  constructor(message: string, result?: unknown) {
    super(message, result)
    this.name = 'AppTokenValidationError'
  }

  static async throwOn(response: Response): Promise<void> {
    const message = await appTokenRefusal(response, 'invalid_scope')
    if (message) throw new AppTokenValidationError(message, response)
  }
}

export class AppTokenRevokedError extends AuthError {
  constructor(message: string, result?: unknown) {
    super(message, result)
    this.name = 'AppTokenRevokedError'
  }

  static async throwOn(response: Response): Promise<void> {
    const message = await appTokenRefusal(response, 'invalid_client')
    if (message) throw new AppTokenRevokedError(message, response)
  }
}

export class AppTokenExpiredError extends AuthError {
  constructor(message: string, result?: unknown) {
    super(message, result, true)
    this.name = 'AppTokenExpiredError'
  }
}

export class FailedToRetrieveAppTokenError extends AuthError {
  constructor(message: string, result?: unknown) {
    super(message, result, true)
    this.name = 'FailedToRetrieveAppTokenError'
  }
}

export class ImpersonationLoginError extends AuthError {
  constructor(message: string, result?: unknown) {
    super(message, result)
    this.name = 'ImpersonationLoginError'
  }
}

export class AppStartupError extends AuthError {
  constructor(message: string, result?: unknown) {
    super(message, result)
    this.name = 'AppStartupError'
  }
}

export class SessionSwitchError extends AuthError {
  constructor(message: string, result?: unknown) {
    super(message, result)
    this.name = 'SessionSwitchError'
  }
}

const LOGIN_CHANGED =
  'Your login information has changed or your account was logged out for security reasons. Please log in again.'

export class TokenRevokedError extends LogoutError {
  constructor(result?: unknown) {
    super('TokenRevokedError', LOGIN_CHANGED, { result })
  }

  static async throwOn(refused: ResponseError): Promise<void> {
    const { error: code, error_description: description } = refreshRefusals.revoked
    if (await is401WithError(refused, { hint: refusalHints.revoked, code, description })) {
      throw new TokenRevokedError(refused.response)
    }
  }
}

export class RefreshTokenExpiredError extends LogoutError {
  /** 90 days in seconds. */
  static readonly removalThreshold = 7_776_000

  constructor(result?: unknown) {
    super(
      'RefreshTokenExpiredError',
      "It looks like you haven't used Kirkway in the last 90 days. For security, we need you to log in again.",
      { result },
    )
  }

  static async throwOn(refused: ResponseError, { created_at }: { created_at: number }): Promise<void> {
    const isOld = Math.floor(Date.now() / 1000) - created_at > RefreshTokenExpiredError.removalThreshold
    if (isOld && (await is401WithError(refused, { code: refreshRefusals.revoked.error }))) {
      throw new RefreshTokenExpiredError(refused.response)
    }
  }
}

export class PersonNotFoundError extends LogoutError {
  override readonly logLevel = 'warn'

  constructor(context: string, result?: unknown) {
    const alert = 'Your login information is no longer valid. Please log in again.'
    super('PersonNotFoundError', alert, { context, result })
  }

  static async throwOn(refused: ResponseError): Promise<void> {
    const { error: code, error_description: description } = refreshRefusals.personGone
    if (await is401WithError(refused, { hint: refusalHints.personGone, code, description })) {
      throw new PersonNotFoundError('Person record no longer exists', refused.response)
    }
  }
}

const guestFailures: Record<number, string> = {
  400: 'Guest session failed: Malformed request or invalid guest data',
  401: 'Guest session failed: Unauthorized access',
  404: 'Guest session failed: Organization not found or guest session expired',
  422: 'Guest session failed: Validation failure or invalid authenticity token',
}

export class GuestTokenError extends LogoutError {
  constructor(context: string, result?: unknown) {
    super('GuestTokenError', 'Unable to access the organization.', { context, result })
  }

  static throwOn(response: Response, subdomain: string): void {
    const { ok, status, statusText, url } = response
    if (ok) return
    const known = guestFailures[status]
    LogManager.error(known ?? 'Guest session failed: Unexpected HTTP error', {
      subdomain,
      status,
      url: addressForLog(url),
      ...(known ? {} : { statusText }),
    })
    throw new GuestTokenError('Unable to access the organization. Please try again.', response)
  }
}

export class GuestSubdomainNotFoundError extends LogoutError {
  static readonly urlMissingOrg = 'missing_organization'

  constructor(context: string) {
    super(
      'GuestSubdomainNotFoundError',
      'Kirkway is no longer available for this campus or your church. Please contact your church for help.',
      { context },
    )
  }

  static throwOn({ status, url }: Response): void {
    if (status === 406 && url.includes(GuestSubdomainNotFoundError.urlMissingOrg)) {
      throw new GuestSubdomainNotFoundError(url)
    }
  }
}

export class InvalidTokenError extends LogoutError {
  constructor(result: unknown, context: string) {
    const alert = 'Your login information has failed to be validated. Please log in again.'
    super('InvalidTokenError', alert, { context, result })
  }
}

export class TokenKeyNotFoundError extends LogoutError {
  constructor(context: string) {
    super('TokenKeyNotFoundError', 'Your session could not be validated. Please log in again.', { context })
  }
}

export class TokenMetadataMissingError extends LogoutError {
  constructor() {
    super('TokenMetadataMissingError', 'Your guest session information is incomplete. Please log in again.')
  }
}

export class FailedToRefreshTokenError extends LogoutError {
  constructor(result: unknown, context: string) {
    super('FailedToRefreshTokenError', LOGIN_CHANGED, { context, result })
  }
}

export class ImpersonationSessionExpiredError extends LogoutError {
  constructor() {
    super('ImpersonationSessionExpiredError', 'Your session has expired. Please log in again.')
  }
}

export async function throwOnAppTokenErrors(response: Response): Promise<void> {
  await AppTokenValidationError.throwOn(response)
  await AppTokenRevokedError.throwOn(response)
}

export async function throwOnRefreshTokenErrors(response: Response, token?: { created_at: number }): Promise<void> {
  const refused = new ResponseError(response)
  if (token) await RefreshTokenExpiredError.throwOn(refused, token)
  await TokenRevokedError.throwOn(refused)
  await PersonNotFoundError.throwOn(refused)
}
