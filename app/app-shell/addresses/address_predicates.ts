import { developmentWebDomains, isLocalBuild, makerApiDomain, webDomain } from '@/core-services/app-state/settings'
import { PersonStore } from '@/core-services/session/person_store'
import { parseAddress, queryValue, registrableDomain, subdomainOf } from './address_parts'
import { rewritePath } from './url_rewrites'

const webDomains = [webDomain, ...developmentWebDomains]

/** A local build has a domain of its own for the service's production environment, too. */
const environmentLabel = isLocalBuild ? /\.(?:staging|production)/ : '.staging'

/** The church that an address belongs to, whatever the network environment. */
export const churchSubdomain = (url: string): string => subdomainOf(url).replace(environmentLabel, '')

export const appUrlFromPath = (path: string): string => `kirkway://${path}`
export const pathOfAppLink = (url: string): string => url.replace(/^kirkway:\/*/, '/')

export const isKirkwayDomain = (url: string): boolean => webDomains.includes(registrableDomain(url))

/** Also true of whatever needs no host: a path, and a link to another app such as "mailto:". */
export function isKirkwayURL(url: string): boolean {
  const { scheme, host } = parseAddress(url)
  return scheme === 'kirkway' || (!host && !/^https?$/.test(scheme)) || isKirkwayDomain(url)
}

/** Old web pages have such links: in a browser they do something to the page, here nothing. */
export const runsScript = (url: string): boolean => parseAddress(url).scheme === 'javascript'

export const notKirkwayURL = (url: string): boolean => !isKirkwayURL(url)

/** What a link names in the app, or on whichever host. Never its query, which may hold another address. */
const placeOf = (url: string): string => parseAddress(pathOfAppLink(url)).path

export const isPaymentsOAuthNoRedirectURL = (url: string): boolean => placeOf(url).includes('payments/oauth-noredirect')

/** For developers: whoever opens such a link is asked which service the app should talk to. */
export const isEnvironmentSwitchURL = (url: string): boolean => /^\/opt\/qaenvir\/[^/]*$/.test(placeOf(url))

/** Links that are meant to do nothing have this word as a part of their path, or as a name in their query. */
export const isIgnoredURL = (url: string): boolean => /[/?&]ignore(?=[/?&=#]|$)/.test(url)

/** Such a link ends the session and chooses the service, so it counts only on a host of our own. */
export const isImpersonationURL = (url: string): boolean =>
  parseAddress(url).path.includes('/impersonate/') &&
  (isKirkwayDomain(url) || registrableDomain(url) === makerApiDomain)

const setupPage = new RegExp(`${webDomain.replaceAll('.', '\\.')}(?::\\d+)?/setup`)

/** For any text, such as what lies on the clipboard. */
export const isFullSetupURL = (text: string): boolean => setupPage.test(text)

export const isSetupURL = (url: string): boolean =>
  parseAddress(url).path === '/setup' || isFullSetupURL(url.replace(/[?#].*/s, ''))

export const isLoginURL = (url: string): boolean => parseAddress(url).path.endsWith('/login')

/** Where a link leads on to. Anybody can write one, so another site doesn't count. */
export function returnAddressOf(url: string): string {
  const address = queryValue(url, 'return') ?? ''
  return isKirkwayURL(address) ? address : ''
}

/** A church without a subdomain has come as the text "null" in links. */
export const kirkwaySubdomainMissing = (subdomain: string | null | undefined): boolean =>
  !subdomain || subdomain === 'null'

/** Whether an address belongs to another church than the current one. */
export function kirkwaySubdomainMismatch(url: string): boolean {
  const subdomain = churchSubdomain(url)
  return isKirkwayURL(url) && !kirkwaySubdomainMissing(subdomain) && subdomain !== PersonStore.orgSubdomain
}

/** Turns old paths of the web site into those of the app. Addresses of other sites stay as they are. */
export const adjustURLForSpecialCases = (url: string): string =>
  notKirkwayURL(url) ? url : rewritePath(url.replace(/\/$/, ''))
