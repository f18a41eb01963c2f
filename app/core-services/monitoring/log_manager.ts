import { deviceInfo } from '@/platform/device/device_info'
import { crashReporter } from '@/platform/services/crash_reporter'
import type { CrashLevel, CrashScope } from '@/platform/services/crash_reporter_types'
import { userMonitoring } from '@/platform/services/user_monitoring'
import { storage } from '@/platform/storage/storage'
import { Alert } from '@/platform/windows/alert'
import { appEvents, ERROR_EVENT } from '../app-state/app_events'
import { isMap } from '../app-state/records'
import { AnalyticsManager } from './analytics_manager'
import { Configs } from './configs'
import { copyForLog } from './copy_for_log'
import { startCrashReporter } from './crash_reporter'

export { ERROR_EVENT }

type LogData = unknown
type ErrorInfo = Record<string, unknown>

/** From the least to the most serious. */
const levels = ['debug', 'info', 'warn', 'error'] as const
type LogLevel = (typeof levels)[number]

const crashLevels: Record<LogLevel, CrashLevel> = { debug: 'debug', info: 'info', warn: 'warning', error: 'error' }

const MONITOR_MIN_LEVEL = { crashReporter: 'info', userMonitoring: 'debug' } as const satisfies Record<string, LogLevel>

/** Logging must never fail into its caller. */
function guarded(operation: string, work: () => void): void {
  try {
    work()
  } catch (failure) {
    AnalyticsManager.logError(`Log manager - ${operation}`, { error_data: failure })
  }
}

function normalizeError(given: unknown, errorInfo: unknown) {
  if (typeof given === 'string') return { error: new Error(given), message: given, info: errorInfo }
  if (given instanceof Error) return { error: given, message: given.message, info: errorInfo }
  const message = `Unknown error: ${typeof given}`
  const info = { ...(isMap(errorInfo) ? errorInfo : {}), error: given }
  return { error: new Error(message), message, info }
}

function readStored(key: string, use: (value: Record<string, unknown>) => void): void {
  storage
    .get(key)
    .then((text) => {
      const value = text && JSON.parse(text)
      if (value) use(value)
    })
    .catch(() => {})
}

/** The one way to log. Feeds the crash reporter and the monitoring, as the remote configuration allows. */
export const LogManager = {
  /** Set once the monitoring provider is built; remote entries wait for it. */
  isDdInitialized: false,
  /** The event that user feedback belongs to. */
  lastAppCrashEventId: undefined as string | undefined,
  buildNumber: Number(deviceInfo.buildNumber),
  /** Follows the church's feature "ENABLE_debug_mode". */
  debugEnabled: false,

  init(): void {
    if (Configs.is_sentry_enabled) LogManager.startSentry()
  },

  startSentry(): void {
    startCrashReporter((eventId) => {
      LogManager.lastAppCrashEventId = eventId
    })
  },

  /** Who used the app last, for reports that come before the session is restored. */
  preloadStoredData(): void {
    readStored('@PersonStore:person', ({ id }) => LogManager.setUser(String(id)))
    readStored('@PersonStore:lastLoggedInOrg', ({ id }) => LogManager.addMetadata('org', id))
    readStored('@savedSessionsv2', (sessions) =>
      LogManager.addMetadata('active_sessions', Object.keys(sessions).length),
    )
  },

  setUser(id: string, name?: string, email?: string): void {
    guarded('setUser', () => {
      if (Configs.is_sentry_enabled) crashReporter.setUser({ id, name, email })
      if (!Configs.is_datadog_enabled) return
      userMonitoring.setUser({ id, name, email })
      userMonitoring.setAttribute('current_person_account_center_id', id)
    })
  },

  addMetadata(key: string, value: unknown): void {
    guarded('addMetadata', () => {
      const asTag = (entry: unknown) => (typeof entry === 'string' ? entry : JSON.stringify(entry))
      if (typeof value === 'object') {
        for (const [name, entry] of Object.entries(value as object))
          crashReporter.setTag(`${key}.${name}`, asTag(entry))
      } else {
        crashReporter.setTag(key, asTag(value))
      }
      userMonitoring.setAttribute(key, value)
    })
  },

  debug(category: string, message: string, data?: LogData): void {
    guarded('debug', () => LogManager.dispatchLog('debug', category, message, data))
  },

  info(category: string, message: string, data?: LogData): void {
    guarded('info', () => LogManager.dispatchLog('info', category, message, data))
  },

  log(category: string, message: string, data?: LogData): void {
    LogManager.info(category, message, data)
  },

  warn(category: string, message: string, data?: LogData): void {
    guarded('warn', () => LogManager.dispatchLog('warn', category, message, data))
  },

  shouldLog: (service: keyof typeof MONITOR_MIN_LEVEL, level: LogLevel): boolean =>
    levels.indexOf(level) >= levels.indexOf(MONITOR_MIN_LEVEL[service]),

  dispatchLog(level: LogLevel, category: string, message: string, data?: LogData): void {
    if (Configs.is_sentry_enabled && LogManager.shouldLog('crashReporter', level)) {
      crashReporter.addBreadcrumb({ category, message, level: crashLevels[level], data: copyForLog(data) })
    }
    if (
      Configs.is_datadog_enabled &&
      LogManager.isDdInitialized &&
      LogManager.buildNumber >= Configs.datadog_log_minimum_build &&
      LogManager.shouldLog('userMonitoring', level)
    ) {
      userMonitoring.log(level, `[${category}] ${message}`, copyForLog(data))
    }
  },

  /** Takes an error, a message or whatever was thrown. */
  error(given: unknown, errorInfo?: ErrorInfo): void {
    guarded('error', () => {
      const { error, message, info } = normalizeError(given, errorInfo)
      const extra = isMap(info) ? (copyForLog(info) as ErrorInfo) : undefined
      if (Configs.is_sentry_enabled) {
        if (given instanceof Error) crashReporter.captureException(error, extra)
        else crashReporter.captureMessage(message, extra)
      }
      if (!Configs.is_datadog_enabled) return
      userMonitoring.log('error', message, copyForLog({ error, errorInfo: info }))
      userMonitoring.addError(message, 'custom', error.stack ?? '', { ...extra, errorName: error.name })
    })
  },

  /** An error that counts as one only in churches that look for a fault. */
  debugError(category: string, error: Error): void {
    if (LogManager.debugEnabled) LogManager.error(error, { category })
    else LogManager.debug(category, error.message, { error })
  },

  /** Whether the feedback is on its way. */
  captureFeedback({ name, email, comments }: { name: string; email: string; comments: string }): boolean {
    let isSent = false
    guarded('captureFeedback', () => {
      const eventId =
        LogManager.lastAppCrashEventId ??
        crashReporter.captureException(new Error('User feedback captured without an event'))
      crashReporter.captureFeedback({ event_id: eventId, name, email, comments })
      isSent = crashReporter.isConnected()
    })
    return isSent
  },

  remoteDebugLog(source: string, message: string, data?: LogData): void {
    guarded('remoteDebugLog', () => {
      if (!Configs.is_remote_debug_enabled || !Configs.is_datadog_enabled) return
      userMonitoring.log('debug', `${source}: ${message}`, copyForLog(data))
    })
  },

  /** What the callback sets on the scope holds for the errors that it logs. */
  withScope(callback: (scope: CrashScope) => void): void {
    guarded('withScope', () => crashReporter.withScope(callback))
  },

  triggerCrash(): void {
    Alert.alert('Triggering crash', 'What kind of crash would you like to trigger?', [
      { text: 'App-level crash', onPress: () => crashReporter.crash() },
      {
        text: 'Screen-level crash',
        onPress: () => appEvents.emit(ERROR_EVENT, new Error('Manual app crash triggered')),
      },
      { text: 'Cancel', style: 'cancel' },
    ])
  },
}
