import { useEffect, useEffectEvent } from 'react'
import { userMonitoring } from '@/platform/services/user_monitoring'
import { AnalyticsManager } from './analytics_manager'
import { Configs } from './config_manager'

/** Counts how often and how long a view is seen that is no screen of the navigation, such as a notice over the app. */
export function useViewTracking(
  name: string,
  isVisible: boolean,
  key: string = name,
  attributes: Record<string, unknown> = {},
): void {
  const start = useEffectEvent(() => {
    userMonitoring.startView(key, name, attributes, Date.now())
    AnalyticsManager.logScreenView(name, attributes)
  })
  const stop = useEffectEvent((started: string) => userMonitoring.stopView(started, attributes, Date.now()))

  // biome-ignore lint/correctness/useExhaustiveDependencies: another name is another view
  useEffect(() => {
    if (!isVisible || !Configs.is_datadog_enabled) return
    start()
    return () => stop(key)
  }, [isVisible, name, key])
}
