import { deviceInfo } from '@/platform/device/device_info'
import { Alert } from '@/platform/windows/alert'
import { appEvents, LOGIN_EVENT } from '../app-state/app_events'
import { inSession } from '../app-state/late_answers'
import { logoutAfterRefusal } from '../app-state/session_control'
import { addressForLog } from '../monitoring/address_for_log'
import { Configs } from '../monitoring/config_manager'
import { LogManager } from '../monitoring/log_manager'
import type { Document, Resource } from '../requests/json_api'
import { combineResults, getAllHandler } from '../requests/pages'
import { sendPatiently } from '../requests/patience'
import { type Answer, parseAnswer, readAnswer } from '../requests/read_answer'
import { LogoutError, PersonNotFoundError, ResponseError, TokenRevokedError } from '../requests/request_errors'
import { type RequestOptions, send } from '../requests/send'
import { Uri } from '../requests/uri'
import { INVALID_ACCESS_KEY_TOKEN, INVALID_APPLICATION_KEY_TOKEN, keys } from '../tokens/keys'
import { ensureOk } from '../tokens/response_checks'
import { SessionTokenProvider } from '../tokens/session_token_provider'
import { sendWithSessionToken } from './session_token_road'

const usesSessionTokens = () => Configs.is_auth_v2_enabled === true
const usesGlobalSessionTokens = () => usesSessionTokens() && Configs.is_app_v2_enabled === true

const signingHeaders = (token: string) => ({
  Authorization: `Bearer ${token}`,
  'x-kirkway-build': deviceInfo.buildNumber,
})

const withToken = (options: RequestOptions, token: string): RequestOptions => ({
  ...options,
  headers: { ...signingHeaders(token), ...options.headers },
})

const logData = (address: string, options: RequestOptions) => ({
  uri: addressForLog(address),
  method: options.method ?? 'GET',
})

/** Callers take it for an answer of the service. */
const unauthorized = (detail: string) =>
  new Response(JSON.stringify({ errors: [{ detail }] }), {
    status: 401,
    statusText: 'Unauthorized',
    headers: { 'Content-Type': 'application/json' },
  })

async function sendWithAccessKey(address: string, options: RequestOptions): Promise<Response> {
  const data = logData(address, options)
  let token: string
  try {
    token = await keys.getAccessKey('request.signed', address)
  } catch (error) {
    LogManager.error('Request signing failed', { ...data, error: (error as Error)?.message })
    throw error
  }
  if (token === INVALID_ACCESS_KEY_TOKEN) {
    LogManager.warn('request', 'Failed to generate access key token', data)
    throw unauthorized('Invalid access key token')
  }
  LogManager.debug('auth', 'Request authentication state', { hasToken: !!token, ...data })
  return Request.logoutOnResponseErrors(await send(address, withToken(options, token)))
}

async function sendWithApplicationKey(address: string, options: RequestOptions): Promise<Response> {
  const token = await keys.getApplicationKey()
  if (token === INVALID_APPLICATION_KEY_TOKEN) {
    LogManager.error('Invalid application key token', logData(address, options))
    throw unauthorized('Invalid application key token')
  }
  return send(address, withToken(options, token ?? ''))
}

async function currentToken(source: string, path?: string): Promise<string> {
  if (usesSessionTokens()) return SessionTokenProvider.get()
  const token = await keys.getAccessKey(source, path)
  if (token === INVALID_ACCESS_KEY_TOKEN) throw new Error('Invalid access key token')
  return token
}

const fullAddress = (pathOrAddress: string) =>
  pathOrAddress.startsWith('http') ? pathOrAddress : Uri.api(pathOrAddress)

/** The service wants its filters' brackets plain. All other escapes belong to the values and stay. */
const withPlainBrackets = (address: string) => address.replace(/%5B/gi, '[').replace(/%5D/gi, ']')

function write(method: string, path: string, body: unknown, options: RequestOptions): Promise<Answer> {
  const withBody = body ? { ...options, method, body: JSON.stringify(body) } : { ...options, method }
  return inSession(async () => {
    const response = await ensureOk(await Request.signed(fullAddress(path), withBody))
    const text = await response.text()
    // A word or a blank says no more than an empty answer.
    return /^[\w\s]*$/.test(text) ? '' : parseAnswer(text)
  })
}

/** Signed exchange with the service. A path becomes an address of the current network environment. */
export const Request = {
  sessionLogoutAlertShown: false,

  send,
  ensureOk,
  getAllHandler,
  combineResults,

  async get(path: string, options: RequestOptions = {}): Promise<Answer> {
    const address = withPlainBrackets(fullAddress(path))
    const response = await ensureOk(await Request.signed(address, { ...options, method: 'GET' }))
    return readAnswer(response)
  },

  /** Reads all pages of a list into one document. */
  async getAll(
    path: string,
    callback: (document: Document<Resource[]>) => void = () => {},
    options: RequestOptions = {},
  ): Promise<Document<Resource[]>> {
    const document = await getAllHandler({ api: Request })(await Request.get(path, options))
    callback(document)
    return document
  },

  post: (path: string, body?: unknown, options: RequestOptions = {}) => write('POST', path, body, options),
  patch: (path: string, body?: unknown, options: RequestOptions = {}) => write('PATCH', path, body, options),
  delete: (path: string, options: RequestOptions = {}) => write('DELETE', path, undefined, options),

  /** The signing headers alone, for requests that another facility sends. */
  async headers(): Promise<Record<string, string>> {
    return signingHeaders(await currentToken('request.headers'))
  },

  /** A request in the name of the session. */
  signed: (address: string, options: RequestOptions = {}): Promise<Response> =>
    sendPatiently(options, (own) =>
      usesSessionTokens() ? sendWithSessionToken('Request.signed', address, own) : sendWithAccessKey(address, own),
    ),

  /** A request outside any organization. */
  signedGlobal: (address: string, options: RequestOptions = {}): Promise<Response> =>
    sendPatiently(options, (own) =>
      usesGlobalSessionTokens()
        ? sendWithSessionToken('Request.signedGlobal', address, own)
        : sendWithApplicationKey(address, own),
    ),

  /** Logs the person out when an answer to a request with an access key says that the login is over. */
  async logoutOnResponseErrors<Refused extends Response | ResponseError>(answer: Refused): Promise<Refused> {
    if (answer.status !== 401) return answer
    const refused = answer instanceof ResponseError ? answer : new ResponseError(answer as Response)
    try {
      await TokenRevokedError.throwOn(refused)
      await PersonNotFoundError.throwOn(refused)
      Request.sessionLogoutAlertShown = false
    } catch (error) {
      if (error instanceof LogoutError && !Request.sessionLogoutAlertShown) {
        Request.sessionLogoutAlertShown = true
        LogManager.error(error, { message: 'LogoutError encountered in request logoutOnResponseErrors' })
        if (await logoutAfterRefusal(error)) {
          Alert.alert('Login', error.alert, [{ text: 'Log in', isPreferred: true }])
        }
      }
    }
    return answer
  },

  /** The address that logs a web view in and sends it on to a path of the church's web site. */
  async signedLogin(path: string): Promise<string> {
    const token = await currentToken('request.signedLogin', path)
    return Uri.api(`/login?token=${token}&redirect=${encodeURIComponent(path)}`)
  },
}

// A new login may be revoked in its turn.
appEvents.on(LOGIN_EVENT, () => {
  Request.sessionLogoutAlertShown = false
})
