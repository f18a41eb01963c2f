import { productAnalytics } from '@/platform/services/product_analytics'
import { sessionControl } from '../app-state/session_control'
import { productAnalyticsKey } from '../app-state/settings'

export const initPendo = () => productAnalytics.setUp(productAnalyticsKey, 'react-navigation')

export function startPendoSession(): void {
  const { organizationId, personId } = sessionControl().currentIds()
  productAnalytics.startSession(personId, organizationId, {}, {})
}

export const track = (area: string, action: string, properties?: Record<string, unknown>) =>
  productAnalytics.track(`${area}: ${action}`, properties)

/** "GroupDetail" becomes "Group Detail". */
export const formatName = (routeName: string) => routeName.replace(/[A-Z]/g, ' $&').trim()
