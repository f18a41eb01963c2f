import { crashReporter } from '@/platform/services/crash_reporter'
import type { CrashEvent } from '@/platform/services/crash_reporter_types'
import { crashReporterAddress } from '../app-state/settings'
import { AnalyticsManager } from './analytics_manager'

/** Reports name the screens by it, once the navigation container is registered with it. */
export const routingInstrumentation = crashReporter.navigationIntegration()

const networkFailure = /Network request failed|Invalid HTTP response/i

/** Failures of the network are counted, not reported. */
function filterEvent(event: CrashEvent, onAppCrash: (eventId: string) => void): CrashEvent | null {
  if (networkFailure.test(event.exception?.values?.[0]?.value ?? '')) {
    AnalyticsManager.logError('Network error', { ...event })
    return null
  }
  const statusCode = event.contexts?.response?.status_code
  const tagged = statusCode ? { ...event, tags: { ...event.tags, 'http.status_code': statusCode } } : event
  if (tagged.tags && 'in_app_crash' in tagged.tags) onAppCrash(tagged.event_id)
  return tagged
}

export function startCrashReporter(onAppCrash: (eventId: string) => void): void {
  crashReporter.start({
    enabled: true,
    dsn: crashReporterAddress,
    tracesSampleRate: 0.1,
    attachScreenshot: true,
    enableAutoPerformanceTracing: false,
    appHangTimeoutInterval: 3,
    integrations: [
      routingInstrumentation,
      crashReporter.httpClientIntegration({ failedRequestStatusCodes: [429, 409, 500], failedRequestTargets: [] }),
    ],
    beforeSend: (event) => filterEvent(event, onAppCrash),
  })
}
