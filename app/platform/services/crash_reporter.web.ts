import type { CrashEvent, CrashReporter, CrashReporterOptions } from './crash_reporter_types'
import { recorderFor } from './recorded_calls'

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

/** A browser reports to nobody: it records what it is told. */
export const crashReporter: CrashReporter = {
  start(given) {
    options = given
    record('start', { ...given, integrations: given.integrations.length, beforeSend: undefined })
  },
  // Only a build for tests keeps the record.
  isConnected: () => globalThis.kirkwayTest !== undefined,
  addBreadcrumb: (entry) => record('addBreadcrumb', entry),
  captureException: (error, extra) => capture(error.name, error.message, extra),
  captureMessage: (message, extra) => capture('Message', message, extra),
  captureFeedback: (feedback) => record('captureFeedback', feedback),
  setTag(key, value) {
    tags[key] = value
    record('setTag', key, value)
  },
  setUser: (user) => record('setUser', user),
  withScope(callback) {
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
  allowScreenshots: (allowed) => record('allowScreenshots', allowed),
  crash: () => record('crash'),
  navigationIntegration: () => ({ registerNavigationContainer: () => record('registerNavigationContainer') }),
  httpClientIntegration: (settings) => settings,
}
