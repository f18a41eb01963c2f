import type { ComponentType } from 'react'
import { recorderFor } from './recorded_calls'

const record = recorderFor('product analytics')

/** Stands in for the service's SDK, and sends nothing. */
export const productAnalytics = {
  setUp: (appKey: string, navigationLibrary: string) => record('setUp', appKey, navigationLibrary),
  startSession: (visitorId: string | null, accountId: string | null, visitorData: object, accountData: object) =>
    record('startSession', visitorId, accountId, visitorData, accountData),
  track: (event: string, properties?: Record<string, unknown>) => record('track', event, properties),
  /** Wraps the navigation container, whose screens the service follows. */
  withNavigationTracking: <Props extends object>(Container: ComponentType<Props>) => Container,
}
