import * as Sentry from '@sentry/react-native'
import { operatingSystem } from '../device/operating_system'
import type { CrashEvent, CrashReporter } from './crash_reporter_types'

type Integration = ReturnType<typeof Sentry.httpClientIntegration>

let isConnected = false
let allowsScreenshots = true

export const crashReporter: CrashReporter = {
  start({ integrations, attachScreenshot, beforeSend, ...options }) {
    if (!options.enabled || !options.dsn) return
    // With the option itself the native side would take pictures too, and it doesn't ask `beforeScreenshot`. An iPhone's
    // hide all texts; Android's would show whoever reads the reports a private message.
    const takesPictures = attachScreenshot && operatingSystem === 'ios'
    Sentry.init({
      ...options,
      integrations: [...(integrations as Integration[]), ...(takesPictures ? [Sentry.screenshotIntegration()] : [])],
      beforeSend: (event) => beforeSend(event as CrashEvent) as Sentry.ErrorEvent | null,
      beforeScreenshot: () => allowsScreenshots,
      // The SDK's own notes on requests hold whole addresses, signed ones too. Those on the console hold whole errors: React
      // writes there what a screen has failed with, and that has the service's answer in it.
      beforeBreadcrumb: (entry) => (entry.type === 'http' || entry.category === 'console' ? null : entry),
      // An iPhone's native side makes notes that nothing here sees: of requests, and of each screen with its title, which
      // may be the name of whoever the person writes to.
      enableNetworkBreadcrumbs: false,
      enableAutoBreadcrumbTracking: false,
    })
    isConnected = true
  },
  isConnected: () => isConnected,
  addBreadcrumb: ({ data, ...entry }) =>
    Sentry.addBreadcrumb({ ...entry, ...(data != null && { data: typeof data === 'object' ? data : { data } }) }),
  captureException: (error, extra = {}) => Sentry.captureException(error, { extra }),
  captureMessage: (message, extra = {}) => Sentry.captureMessage(message, { extra }),
  captureFeedback({ event_id, name, email, comments }) {
    Sentry.captureFeedback({ associatedEventId: event_id, name, email, message: comments })
  },
  setTag: (key, value) => Sentry.setTag(key, value),
  setUser: ({ id, name, email }) => Sentry.setUser({ id, ...(name && { name }), ...(email && { email }) }),
  withScope: (callback) => Sentry.withScope(callback),
  allowScreenshots(allowed) {
    allowsScreenshots = allowed
  },
  crash: () => Sentry.nativeCrash(),
  navigationIntegration: () => Sentry.reactNavigationIntegration(),
  httpClientIntegration: (settings) => Sentry.httpClientIntegration(settings),
}
