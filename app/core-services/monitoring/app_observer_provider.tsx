import { type ReactNode, useState } from 'react'
import { type MonitoringConfiguration, MonitoringProvider, userMonitoring } from '@/platform/services/user_monitoring'
import { currentEnvironment } from '../app-state/environment'
import { makerApiDomain, monitoringApplicationId, monitoringClientToken, webDomain } from '../app-state/settings'
import { Configs } from './config_manager'
import { LogManager } from './log_manager'

function startMonitoring(): MonitoringConfiguration | undefined {
  if (!Configs.is_datadog_enabled) return undefined
  userMonitoring.setAttribute('application', 'kirkway-app')
  LogManager.isDdInitialized = true
  return {
    clientToken: monitoringClientToken,
    environment: currentEnvironment(),
    applicationId: monitoringApplicationId,
    trackInteractions: true,
    trackResources: true,
    trackErrors: true,
    site: 'US1',
    firstPartyHosts: [webDomain, makerApiDomain],
    resourceTracingSamplingRate: Configs.datadog_trace_sampling_rate,
    sessionSamplingRate: Configs.datadog_session_sampling_rate,
    nativeCrashReportEnabled: true,
    trackBackgroundEvents: true,
    longTaskThreshold: 100,
  }
}

/**
 * The outermost part of the app: monitoring sees the whole tree. Crash reports don't name what was touched: the label of
 * a message is its text.
 */
export function AppObserverProvider({ children }: { children: ReactNode }) {
  // As the remote configuration wants it when the tree is built. A change of it builds the tree anew.
  const [monitoring] = useState(startMonitoring)
  return monitoring ? <MonitoringProvider configuration={monitoring}>{children}</MonitoringProvider> : children
}
