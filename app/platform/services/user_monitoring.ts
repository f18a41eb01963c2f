import type { ReactNode } from 'react'
import { recorderFor } from './recorded_calls'

export interface MonitoringConfiguration {
  clientToken: string
  environment: string
  applicationId: string
  trackInteractions: boolean
  trackResources: boolean
  trackErrors: boolean
  site: string
  firstPartyHosts: string[]
  /** Both in percent. */
  resourceTracingSamplingRate: number
  sessionSamplingRate: number
  nativeCrashReportEnabled: boolean
  trackBackgroundEvents: boolean
  /** In milliseconds. */
  longTaskThreshold: number
}

type Attributes = Record<string, unknown>

const record = recorderFor('user monitoring')

/** Stands in for the service's SDK, and sends nothing. */
export const userMonitoring = {
  log: (level: 'debug' | 'info' | 'warn' | 'error', message: string, data?: unknown) =>
    record('log', level, message, data),
  addError: (message: string, source: string, stack: string, attributes: Attributes) =>
    record('addError', message, source, stack, attributes),
  setUser: (user: { id: string; name?: string | undefined; email?: string | undefined }) => record('setUser', user),
  setUserExtraInfo: (details: Attributes) => record('setUserExtraInfo', details),
  setAttribute: (key: string, value: unknown) => record('setAttribute', key, value),
  /** Times in milliseconds since 1970. */
  startView: (key: string, name: string, attributes: Attributes, time: number) =>
    record('startView', key, name, attributes, time),
  stopView: (key: string, attributes: Attributes, time: number) => record('stopView', key, attributes, time),
  startTrackingNavigation: (_reference: unknown) => record('startTrackingNavigation'),
}

let shown: MonitoringConfiguration | undefined

export function MonitoringProvider(props: { configuration: MonitoringConfiguration; children: ReactNode }) {
  if (shown !== props.configuration) record('configure', props.configuration)
  shown = props.configuration
  return props.children
}
