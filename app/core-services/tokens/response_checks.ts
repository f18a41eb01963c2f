import { Alert } from '@/platform/windows/alert'
import { APP_TOKEN_EXPIRED_EVENT, appEvents, emitMaintenance } from '../app-state/app_events'
import { logoutAfterRefusal } from '../app-state/session_control'
import { addressForLog } from '../monitoring/address_for_log'
import { Configs } from '../monitoring/config_manager'
import { LogManager } from '../monitoring/log_manager'
import { UnreadableAnswerError } from '../requests/read_answer'
import {
  AppTokenExpiredError,
  HttpError,
  ImpersonationLoginError,
  LogoutError,
  MaintenanceModeError,
  NetworkError,
  NoAccessError,
  PersonNotFoundError,
  ResponseError,
  TokenExpiredError,
  TokenRevokedError,
  UnderAgeUserError,
} from '../requests/request_errors'
import { FailedToSaveRefreshTokenError, GetTokenError } from './token_errors'

/** The body of a response for the log. The response stays unread, and this never fails. */
export async function getErrorDataFromResponse(response: Response): Promise<unknown> {
  try {
    const text = await response.clone().text()
    try {
      return JSON.parse(text)
    } catch {
      const { status, statusText, url } = response
      return { status, statusText, url: addressForLog(url), text }
    }
  } catch {
    return response
  }
}

/** A hotel's login page comes with status 200, too. Then the service has neither been asked nor done anything. */
async function ensureOwnAnswer(response: Response): Promise<Response> {
  if (response.headers.get('Content-Type')?.includes('json')) return response
  // A word or a blank is one of the service's, where nobody reads the answer.
  if (/^\s*</.test(await response.clone().text())) throw new UnreadableAnswerError()
  return response
}

/** Passes a 2xx answer of the service and rejects any other. */
export async function ensureOk(response: Response): Promise<Response> {
  const { status, statusText, url } = response
  if (status >= 200 && status <= 299) return ensureOwnAnswer(response)
  // With session tokens `handleAuthError` has told already.
  if (Configs.is_auth_v2_enabled !== true && status === 503) emitMaintenance(url)
  const body = (await getErrorDataFromResponse(response)) as { errors?: unknown } | null
  LogManager.warn('request', 'Unexpected error response in ensureOk', {
    errorResponse: body?.errors ?? body,
    status,
    statusText,
    url: addressForLog(url),
  })
  throw new ResponseError(response)
}

/** Turns a refused response into the error that tells what to do about it. The first check that fires wins. */
export async function checkResponseErrors(answer: Response | ResponseError): Promise<Response> {
  const refused = answer instanceof ResponseError ? answer : new ResponseError(answer)
  const { response, status, statusText, url } = refused
  NetworkError.throwOn(refused)
  if (status < 400 || status > 599) return response

  await TokenExpiredError.throwOn(refused)
  await TokenRevokedError.throwOn(refused)
  await PersonNotFoundError.throwOn(refused)
  UnderAgeUserError.throwOn(response)
  MaintenanceModeError.throwOn(response)
  await NoAccessError.throwOn(refused)

  LogManager.warn('Auth v2', 'Unexpected error response', {
    args: { status, statusText, type: response.type, url: addressForLog(url), errorHints: await refused.errors() },
  })
  throw new HttpError(`HTTP ${status} for ${addressForLog(url)}`, response)
}

const ALERT_PAUSE = 3000
let lastLogoutAlert = Number.NEGATIVE_INFINITY

function showLogoutAlert(text: string): void {
  if (Date.now() - lastLogoutAlert < ALERT_PAUSE) return
  lastLogoutAlert = Date.now()
  Alert.alert(text)
}

/** Does what an error demands, then throws it on. */
export async function handleAuthError(error: unknown): Promise<never> {
  if (error instanceof AppTokenExpiredError) {
    appEvents.emit(APP_TOKEN_EXPIRED_EVENT)
  } else if (error instanceof LogoutError) {
    const isLoggedOut = await logoutAfterRefusal(error).catch((failure) => LogManager.error(failure))
    if (isLoggedOut) showLogoutAlert(error.alert)
  } else if (error instanceof MaintenanceModeError) {
    emitMaintenance((error.result as Response | undefined)?.url)
  } else if (error instanceof GetTokenError) {
    throw new Error(`Failed to recover refresh token: ${error.message}`)
  } else if (error instanceof FailedToSaveRefreshTokenError) {
    throw new Error(`Failed to save refresh token: ${error.message}`)
  } else if (error instanceof ImpersonationLoginError) {
    Alert.alert('We were unable to log you in at this time. Please try again.')
  }
  throw error
}
