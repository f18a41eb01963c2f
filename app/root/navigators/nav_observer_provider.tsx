import { NavigationContainer, type ParamListBase } from '@react-navigation/native'
import { type ComponentProps, useEffect } from 'react'
import { announceNavigationChange, navigationRef } from '@/core-services/app-state/visit_port'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { ConfigManager, Configs } from '@/core-services/monitoring/config_manager'
import { routingInstrumentation } from '@/core-services/monitoring/crash_reporter'
import { useCurrentCampus, useCurrentOrganization, useCurrentPerson } from '@/core-services/session/session_context'
import { productAnalytics } from '@/platform/services/product_analytics'
import { userMonitoring } from '@/platform/services/user_monitoring'

export { navigationRef }

const ObservedContainer = productAnalytics.withNavigationTracking(NavigationContainer<ParamListBase>)

/** Tells the outside services who uses the app, and fetches the configuration that is meant for them. */
async function introduce(personId: string, orgId: string, campusId: string): Promise<void> {
  if (Configs.is_datadog_enabled) {
    userMonitoring.setUserExtraInfo({ orgId, campusId })
    userMonitoring.setAttribute('current_organization_account_center_id', orgId)
  }
  await AnalyticsManager.setUserProperties({ personId, orgId, campusId })
  await ConfigManager.fetch()
}

/** The app's navigation container. Whoever must know of the screens learns of them here. */
export function NavObserverProvider({
  onReady,
  onStateChange,
  ...settings
}: ComponentProps<typeof NavigationContainer<ParamListBase>>) {
  const { id: personId } = useCurrentPerson()
  const { id: organizationId } = useCurrentOrganization()
  const { id: campusId } = useCurrentCampus()

  useEffect(() => {
    if (personId && organizationId && campusId) introduce(personId, organizationId, campusId).catch(() => {})
  }, [personId, organizationId, campusId])

  useEffect(() => {
    const stopListening = navigationRef.current?.addListener('options', announceNavigationChange)
    return () => {
      stopListening?.()
      announceNavigationChange()
    }
  }, [])

  return (
    <ObservedContainer
      {...settings}
      ref={navigationRef}
      onStateChange={(state) => {
        onStateChange?.(state)
        announceNavigationChange()
        AnalyticsManager.handleNavigationStateChange(state)
      }}
      onReady={() => {
        onReady?.()
        announceNavigationChange()
        // No change leads to the screen that the app opens on.
        if (settings.initialState) AnalyticsManager.handleNavigationStateChange(navigationRef.current?.getRootState())
        routingInstrumentation.registerNavigationContainer(navigationRef)
        if (Configs.is_datadog_enabled) userMonitoring.startTrackingNavigation(navigationRef)
      }}
    />
  )
}
