import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'

/** Counts a view of the home page, or of what stands in for it. */
export const logHomeScreen = (kind: 'Home' | 'Fallback'): void => AnalyticsManager.logScreenView(`${kind} Home Screen`)
