import { httpFetch } from '@/platform/network/http'
import { usageAnalytics } from '@/platform/services/usage_analytics'
import { currentEnvironment } from '../app-state/environment'
import { ingestOrigin } from '../app-state/settings'
import { redactAddress } from './address_for_log'

type Parameters = Record<string, unknown>

interface NavigationState {
  index?: number
  routes?: { name: string }[]
}

const activeRouteName = (state: NavigationState | undefined) => state?.routes?.[state.index ?? 0]?.name

let lastNavigationState: NavigationState | undefined

/** Counts how the app is used. */
export const AnalyticsManager = {
  /** Only the top level counts: a nested stack may move without a word. */
  handleNavigationStateChange(state: NavigationState | undefined): void {
    if (!state) return
    const name = activeRouteName(state)
    if (name && name !== activeRouteName(lastNavigationState)) AnalyticsManager.logScreenView(name)
    lastNavigationState = state
  },

  logEvent: (name: string, parameters?: Parameters) => usageAnalytics.logEvent(name, parameters),
  logError: (location: string, parameters?: Parameters) =>
    usageAnalytics.logEvent('kwa_error', { ...parameters, location }),
  logSuccess: (location: string, parameters?: Parameters) =>
    usageAnalytics.logEvent('success', { ...parameters, location }),
  logSelectContent: (contentType: string) => usageAnalytics.logEvent('select_content', { content_type: contentType }),
  logScreenView: (screenName: string, parameters?: Parameters) =>
    usageAnalytics.logEvent('screen_view', { ...parameters, screen_name: screenName }),
  login: () => usageAnalytics.logEvent('login', { method: 'Default' }),
  share: (method: string, contentType: string) =>
    usageAnalytics.logEvent('share', { method, content_type: contentType }),

  search(term = '', location = ''): void {
    if (term) usageAnalytics.logEvent('search', { search_term: term, location })
  },

  /** What of a viewed path is counted; nothing for paths that aren't pages. */
  cleanUrl(path: string): string | undefined {
    if (path.includes('/channelsDeeplink/')) return path.replace('/channelsDeeplink', '')
    if (path.includes('/tab-bar-overflow')) return undefined
    return path.includes('/pages/home') ? '/home' : path
  },

  /** Tells the service that a page was viewed. Nobody waits for it, and it may fail. */
  logUrlView(address: string, personId?: string | null): void {
    if (currentEnvironment() === 'jest') return
    try {
      const { host, pathname } = new URL(address)
      const path = AnalyticsManager.cleanUrl(pathname)
      if (!path) return
      const visitor = personId ? { v: `veru-${personId}` } : undefined
      const query = new URLSearchParams({ h: host, p: redactAddress(path), s: 'app', ...visitor })
      httpFetch(`${ingestOrigin(currentEnvironment())}/v1/ingest?${query}`, { method: 'POST' }).catch(() => {})
    } catch {
      // Not an address: nothing to count.
    }
  },

  setUserProperties: (properties: Record<string, string | null>) => usageAnalytics.setUserProperties(properties),
}
