import { parseAddress } from '@/app-shell/addresses/address_parts'
import { isKirkwayURL, kirkwaySubdomainMismatch } from '@/app-shell/addresses/address_predicates'
import { getNavigationStateForUntrustedUrl, getPathFromRoute } from '@/app-shell/addresses/screen_addresses'
import { globalUrlRoutes, groupUrlRoutes, kwLinking } from '@/core-services/app-state/route_tables'
import type { NavigationState, VisitOptions } from '@/core-services/app-state/visit_port'
import type { MenuItem } from '@/core-services/publishing/publishing_menu'

type ShownRoute = Omit<NonNullable<NavigationState['currentRoute']>, 'key'>

const screensWithPath = { ...kwLinking.config.screens.LoggedInNavigator.screens, ...groupUrlRoutes.screens }

/** In whichever way the screen was opened. */
const pathOfRoute = ({ name, params }: ShownRoute) =>
  getPathFromRoute({ name, params: { ...params, self_url: undefined } }, screensWithPath)

const pathOfTab = ({ uri }: MenuItem) => parseAddress(uri).path.replace(/^\//, '')

const screenAt = (uri: string) => getNavigationStateForUntrustedUrl(uri)?.state.routes[0].name

const leadsIntoTheApp = ({ uri }: MenuItem) =>
  uri.startsWith('/') || (isKirkwayURL(uri) && !kirkwaySubdomainMismatch(uri))

/** A church's pages share one screen, so only their paths tell them apart. */
const isScreenOfTab = (screen: string, { uri }: MenuItem) => screen !== 'CustomPage' && screen === screenAt(uri)

interface TabSelection {
  selectedUri: string | undefined
  /** The tab leads to the very screen that is in front, not to one above it. */
  isTabsOwnScreen: boolean
}

export function selectTab(tabs: readonly MenuItem[], shown: ShownRoute | undefined): TabSelection {
  if (!shown) return { selectedUri: undefined, isTabsOwnScreen: false }
  const candidates = tabs.filter(leadsIntoTheApp)
  const path = pathOfRoute(shown)
  const rootPath = path?.replace(/^my\/groups/, 'groups').split(/[/?]/)[0]
  const ownTab =
    candidates.find((tab) => pathOfTab(tab) === path) ?? candidates.find((tab) => isScreenOfTab(shown.name, tab))
  const tab = ownTab ?? candidates.find((candidate) => pathOfTab(candidate) === rootPath)
  return { selectedUri: tab?.uri, isTabsOwnScreen: !!ownTab }
}

/** Another tab starts afresh at its first screen. The chat lies above all tabs and leaves them as they are. */
export function visitOptionsForTab(uri: string, isSelected: boolean): VisitOptions {
  const screen = screenAt(uri)
  const keepsScreens = isSelected || (screen !== undefined && screen in globalUrlRoutes)
  return keepsScreens && uri !== '/giving' ? {} : { actionType: 'reset' }
}

/** Screens may ask for the tab bar to hide. A tab's own screen keeps it, unless its web page has a way back. */
export function showsTabs({ currentRoute, currentOptions = {} }: NavigationState, isTabsOwnScreen: boolean): boolean {
  const pageCanGoBack = currentOptions[`webview-${currentRoute?.key}`]?.canGoBack
  return !currentOptions['hideBottomDrawer'] || (isTabsOwnScreen && !pageCanGoBack)
}
