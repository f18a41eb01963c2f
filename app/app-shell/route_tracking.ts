import { useEffect, useRef } from 'react'
import { useNavigationState } from '@/core-services/app-state/visit_port'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { usePublishingStore } from '@/core-services/publishing/publishing_store'
import { usePersonStore } from '@/core-services/session/person_store_hooks'
import { parseAddress } from './addresses/address_parts'
import { getUrlFromState } from './addresses/screen_addresses'

/** A church has all viewed pages counted, none, or its home page alone. */
const isCounted = (trackAnalytics: string, path: string) =>
  trackAnalytics === 'all' || (trackAnalytics !== 'none' && path === '/home')

/** Logs which screen is in front, and tells the church's statistics of viewed pages. */
export function useNavigationRouteTracking(): void {
  const { currentRoute } = useNavigationState()
  const { publishing } = usePublishingStore('abilities')
  const organization = usePersonStore('organization')
  const personId = usePersonStore('personId')
  const previousName = useRef<string>(undefined)
  const lastPath = useRef('')

  const name = currentRoute?.name
  useEffect(() => {
    LogManager.info('navigation', 'Route changed', { to: name, from: previousName.current })
    previousName.current = name
    if (name) LogManager.addMetadata('route', name)
  }, [name])

  const address = organization ? getUrlFromState(currentRoute) : undefined
  const trackAnalytics = publishing?.track_analytics ?? 'none'
  useEffect(() => {
    if (!address) return
    const { path } = parseAddress(address)
    if (path === lastPath.current || !isCounted(trackAnalytics, path)) return
    lastPath.current = path
    AnalyticsManager.logUrlView(address, personId)
  }, [address, personId, trackAnalytics])
}
