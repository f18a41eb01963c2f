import type { ReactNode } from 'react'
import { recorderFor } from './recorded_calls'

export type CrashLevel = 'debug' | 'info' | 'warning' | 'error' | 'fatal'

export interface CrashEvent {
  event_id: string
  level: CrashLevel
  exception: { values: Array<{ type: string; value: string }> }
  tags: Record<string, string | number | boolean>
  extra?: Record<string, unknown> | undefined
  contexts?: { response?: { status_code?: number } }
}

export interface CrashScope {
  setTag(key: string, value: string | number | boolean): void
  setLevel(level: CrashLevel): void
}

export interface CrashReporterOptions {
  enabled: boolean
  dsn: string
  tracesSampleRate: number
  attachScreenshot: boolean
  enableAutoPerformanceTracing: boolean
  /** In seconds. */
  appHangTimeoutInterval: number
  enableUserInteractionTracing: boolean
  integrations: unknown[]
  /** May change the event. Null keeps it from being sent. */
  beforeSend(event: CrashEvent): CrashEvent | null
}

const record = recorderFor('crash reporter')

let options: CrashReporterOptions | undefined
const tags: CrashEvent['tags'] = {}
const scopes: Array<Pick<CrashEvent, 'tags' | 'level'>> = []

function capture(type: string, value: string, extra: CrashEvent['extra']): string {
  const event: CrashEvent = {
    event_id: Math.random().toString(16).slice(2).padEnd(32, '0'),
    level: scopes.at(-1)?.level ?? 'error',
    exception: { values: [{ type, value }] },
    tags: Object.assign({}, tags, ...scopes.map((scope) => scope.tags)),
    extra,
  }
  const sent = options?.beforeSend(event)
  if (sent) record('event', sent)
  return event.event_id
}

/** Stands in for the service's SDK until the first phone build. */
export const crashReporter = {
  start(given: CrashReporterOptions) {
    options = given
    record('start', { ...given, integrations: given.integrations.length, beforeSend: undefined })
  },
  addBreadcrumb: (entry: { category: string; message: string; level: CrashLevel; data?: unknown }) =>
    record('addBreadcrumb', entry),
  /** Both return the id of the event. */
  captureException: (error: Error, extra?: CrashEvent['extra']) => capture(error.name, error.message, extra),
  captureMessage: (message: string, extra?: CrashEvent['extra']) => capture('Message', message, extra),
  captureFeedback: (feedback: { event_id: string; name: string; email: string; comments: string }) =>
    record('captureFeedback', feedback),
  setTag(key: string, value: string) {
    tags[key] = value
    record('setTag', key, value)
  },
  setUser: (user: { id: string; name?: string | undefined; email?: string | undefined }) => record('setUser', user),
  /** What the callback sets on the scope holds for the events that it captures. */
  withScope(callback: (scope: CrashScope) => void) {
    const own: (typeof scopes)[number] = { tags: {}, level: 'error' }
    scopes.push(own)
    try {
      callback({
        setTag(key, value) {
          own.tags[key] = value
        },
        setLevel(level) {
          own.level = level
        },
      })
    } finally {
      scopes.pop()
    }
  },
  /** Off while a form with card or bank data is open. */
  allowScreenshots: (allowed: boolean) => record('allowScreenshots', allowed),
  /** Ends the app. */
  crash: () => record('crash'),
  navigationIntegration: () => ({
    registerNavigationContainer: (_reference: unknown) => record('registerNavigationContainer'),
  }),
  httpClientIntegration: (settings: { failedRequestStatusCodes: number[]; failedRequestTargets: string[] }) => settings,
}

/** Names each touch in the reports by the accessibility label of what was touched. */
export const CrashTouchBoundary = ({ children }: { labelName: string; children: ReactNode }) => children
