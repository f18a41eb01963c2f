/*
 * Keeps the settings for request logging and overrides in memory, stores them whenever a setter
 * runs, and composes the log lines. `load` and the setters meet in `take`, which copies a record
 * onto the fields; `data` goes the other way and is what gets written. `domain` limits which
 * addresses are logged and is not part of the stored record.
 */
import { readRecord, writeRecord } from '../stored_record'
import type { Override } from './overrides'
import { DEFAULT_LOG_SETTINGS, type LogSettings, type RequestSettings, requestSettingsOf } from './request_settings'

const STORAGE_KEY = 'devsettings.request.filters'

/** A query may hold a token. */
const withoutQuery = (url: string) => url.replace(/[?#].*/s, '')

/**
 * Local time with milliseconds. `padStart` keeps 42 ms from reading as .42: it gives 09:05:03.042.
 */
function timeOfDay(date: Date) {
  const clock = new Intl.DateTimeFormat('en-GB', { timeStyle: 'medium' }).format(date)
  return `${clock}.${String(date.getMilliseconds()).padStart(3, '0')}`
}

/** Only the method: headers hold tokens, too. */
type LoggedRequest = { method?: string | undefined }

const lineFor = (url: string, request?: LoggedRequest) => `${withoutQuery(url)} ${request?.method ?? 'GET'}`

/** How requests are to be logged and overridden. No request of the app consults it. */
export class RequestSettingsStore {
  domain = ''
  overridesEnabled = false
  loggingEnabled = false
  filters: Override[] = []
  logSettings = DEFAULT_LOG_SETTINGS

  /**
   * The record calls `settings` what the class calls `logSettings`; `take` turns the name back, so
   * the two must change together.
   */
  get data(): RequestSettings {
    const { overridesEnabled, filters, loggingEnabled, logSettings } = this
    return { overridesEnabled, filters, loggingEnabled, settings: logSettings }
  }

  /**
   * A record that can't be read or has the wrong shape leaves the fields as they are. With nothing
   * stored, `{}` goes through the same check and yields the defaults.
   */
  async load() {
    const stored = requestSettingsOf(await readRecord(STORAGE_KEY, {}))
    if (stored) this.take(stored)
  }

  /** Does nothing: requests are left as they are. */
  init(_domain?: string) {}

  setFilters(filters: Override[]) {
    this.store({ filters })
  }

  enableOverrides() {
    this.store({ overridesEnabled: true })
  }

  disableOverrides() {
    this.store({ overridesEnabled: false })
  }

  enableLogging() {
    this.store({ loggingEnabled: true })
  }

  disableLogging() {
    this.store({ loggingEnabled: false })
  }

  setLogSettings(changes: Partial<LogSettings>) {
    this.store({ settings: { ...this.logSettings, ...changes } })
  }

  /**
   * `domain` is matched as a substring of the full address, so a part of the host name is enough.
   * `loggingEnabled` and `initial` are not consulted here.
   */
  logInitial(url: string, start: Date, request?: LoggedRequest) {
    if (!url.includes(this.domain)) return
    const ending = this.logSettings.startTime ? ` started at ${timeOfDay(start)}` : ''
    console.log(lineFor(url, request) + ending)
  }

  async logFinished(url: string, start: Date, request: LoggedRequest | undefined, response: Response) {
    if (!url.includes(this.domain)) return
    const { duration, responses } = this.logSettings
    // Computed before the body is read below, so that the time for parsing doesn't count towards
    // the duration.
    const ending = duration ? ` finished in ${Date.now() - start.getTime()}ms` : ''
    const body = responses ? await jsonOf(response) : undefined
    const line = `${lineFor(url, request)} ${response.status}${ending}`
    // Undefined stands for no body and adds no argument; a body of JSON `null` is still printed.
    console.log(line, ...(body === undefined ? [] : [body]))
  }

  private take({ settings, ...others }: RequestSettings) {
    Object.assign(this, others, { logSettings: settings })
  }

  /**
   * Merging into `data` first means that a change of one setting writes the full record. The
   * fields change before the write starts, so code that reads them right after a setter sees the
   * new value.
   */
  private store(changes: Partial<RequestSettings>) {
    this.take({ ...this.data, ...changes })
    writeRecord(STORAGE_KEY, this.data)
  }
}

/** Reads a copy, so that the body is still there for whoever asked. */
async function jsonOf(response: Response): Promise<unknown> {
  try {
    return await response.clone().json()
  } catch {
    // The body isn't JSON, or it was read before, in which case `clone` throws.
    return undefined
  }
}

/**
 * The one instance that set-up and the settings screens share. The class is exported as well, so
 * that a test can start from a fresh store.
 */
export const RequestManager = new RequestSettingsStore()

/** Does nothing, like `init`. */
export function useRequestManager(_domain = '') {}
