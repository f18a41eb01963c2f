import { guestEnabledRoutes, kwLinking, type PathMap } from '@/core-services/app-state/route_tables'
import { webDomain } from '@/core-services/app-state/settings'
import { parseAddress, registrableDomain, relativeAddress, subdomainOf } from './address_parts'
import { pathOfAppLink } from './address_predicates'
import { buildOrganizationOriginForCurrentEnvironment, buildTrustedUri, checkKirkwayUrl } from './church_site'
import { getStateFromPath, pathOfEntry, type RouteParameters, type TopLevelRoute } from './path_to_route'

/** The screen that shows an address of the current church natively, if there is one. */
export function getNavigationStateForUntrustedUrl(url: string): TopLevelRoute | undefined {
  const address = buildTrustedUri(url)
  return checkKirkwayUrl(address) ? getStateFromPath(relativeAddress(address)) : undefined
}

/** The screen that one of the app's own links names, such as "kirkway://groups". There the whole link is at hand. */
export function screenOfAppLink(self_url: string): TopLevelRoute | undefined {
  const route = getNavigationStateForUntrustedUrl(pathOfAppLink(self_url))
  if (!route) return undefined
  const [{ name, params }] = route.state.routes
  return { ...route, state: { routes: [{ name, params: { ...params, self_url } }] } }
}

export const hasNativeScreen = (url: string): boolean => !!getNavigationStateForUntrustedUrl(url)

/** Whether a guest may follow a link, of whichever church. */
export function guestModeSupportedForUrl(url: string): boolean {
  const isChurchPage =
    /^https?$/.test(parseAddress(url).scheme) && registrableDomain(url) === webDomain && subdomainOf(url) !== ''
  const screen = isChurchPage && getStateFromPath(relativeAddress(url))?.state.routes[0].name
  return !!screen && guestEnabledRoutes.includes(screen)
}

interface ShownRoute {
  name: string
  params?: object | undefined
}

const allScreens: PathMap = {
  ...kwLinking.config.screens.LoggedInNavigator.screens,
  ...kwLinking.config.screens.ChatStack.screens,
}

const isPlain = (value: unknown) => ['string', 'number', 'boolean'].includes(typeof value)

/**
 * The path that leads to a screen, without a slash in front. What its pattern doesn't take follows as a query. None when
 * the screen has no path, or lacks a part of it.
 */
export function getPathFromRoute(route: ShownRoute, screens: PathMap = allScreens): string | undefined {
  const entry = screens[route.name]
  if (!entry) return undefined
  const parsers = typeof entry === 'string' ? {} : entry.parse
  const rest: RouteParameters = { ...route.params }
  let isComplete = true
  const path = pathOfEntry(entry).replace(/(?<=\/):(\w+)/g, (_part, name: string) => {
    const { [name]: value } = rest
    delete rest[name]
    if (!isPlain(value) || value === '') isComplete = false
    return encodeURIComponent(parsers[name]?.(String(value)) ?? String(value))
  })
  if (!isComplete) return undefined
  const query = Object.entries(rest).filter(([, value]) => isPlain(value))
  const pairs = new URLSearchParams(query.map(([name, value]) => [name, String(value)]))
  return query.length > 0 ? `${path}?${pairs}` : path
}

/** The address of a screen on the current church's web site. */
export function getUrlFromState(route: ShownRoute | undefined): string | undefined {
  const path = route && getPathFromRoute(route)
  return path === undefined ? undefined : `${buildOrganizationOriginForCurrentEnvironment()}/${path}`
}
