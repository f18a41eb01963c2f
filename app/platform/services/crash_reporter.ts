import * as Sentry from '@sentry/react-native'
import type { ComponentType } from 'react'
import type { CrashEvent, CrashReporter, CrashTouchBoundaryProps } from './crash_reporter_types'

type Integration = ReturnType<typeof Sentry.httpClientIntegration>

/** Notes on touches quote what lies under the finger: a message, a child's allergy, a gift. */
const isPrivate = ({ type, category = '' }: Sentry.Breadcrumb) =>
  type === 'http' || ['touch', 'ui.multiClick'].includes(category)

let isConnected = false
let allowsScreenshots = true

export const crashReporter: CrashReporter = {
  start({ integrations, attachScreenshot, beforeSend, ...options }) {
    if (!options.enabled || !options.dsn) return
    Sentry.init({
      ...options,
      // With the option the native side would take pictures too, and it doesn't ask `beforeScreenshot`.
      integrations: [...(integrations as Integration[]), ...(attachScreenshot ? [Sentry.screenshotIntegration()] : [])],
      beforeSend: (event) => beforeSend(event as CrashEvent) as Sentry.ErrorEvent | null,
      beforeScreenshot: () => allowsScreenshots,
      // The SDK's own notes on requests hold whole addresses, signed ones too. An iPhone's native side makes some more.
      enableNetworkBreadcrumbs: false,
      beforeBreadcrumb: (entry) => (isPrivate(entry) ? null : entry),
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

export const CrashTouchBoundary: ComponentType<CrashTouchBoundaryProps> = Sentry.TouchEventBoundary
