import { decodePart } from '@/core-services/requests/path_segment'

export interface AddressParts {
  /** Without its colon. Empty when the address is a path only. */
  scheme: string
  /** With its port. */
  host: string
  /** Begins with a slash when there is a host. */
  path: string
  query: string
  fragment: string
}

// A browser takes a backslash for a slash, so it ends the host here, too.
const pattern = /^(?:([a-z][a-z0-9+.-]*):)?(?:\/\/([^/\\?#]*))?([^?#]*)(?:\?([^#]*))?(?:#(.*))?$/is

/** To a browser "https:///any.site" is a page of that site, and control characters are nothing. */
const asBrowsersRead = (address: string) =>
  address
    .replace(/\p{Cc}/gu, '')
    .trim()
    .replace(/^(https?):[/\\]*/i, '$1://')

/** Takes any text apart, also the app's own links and paths, which the system's parser refuses. */
export function parseAddress(address: string): AddressParts {
  const [, scheme = '', authority, path = '', query = '', fragment = ''] = pattern.exec(asBrowsersRead(address)) ?? []
  const host = (authority ?? '').replace(/^.*@/, '').toLowerCase()
  return { scheme: scheme.toLowerCase(), host, path: path || (host && '/'), query, fragment }
}

export const originOf = ({ scheme, host }: AddressParts): string => `${scheme}://${host}`

/** Path, query and fragment, without a slash in front: the church's pages are asked for in this form. */
export function relativeAddress(address: string): string {
  const { path, query, fragment } = parseAddress(address)
  // With two of them it would name a host.
  return path.replace(/^[/\\]+/, '') + (query && `?${query}`) + (fragment && `#${fragment}`)
}

const labelsOf = (host: string) => host.replace(/:\d*$/, '').split('.')

/** The last two labels of the host. */
export const registrableDomain = (address: string): string => labelsOf(parseAddress(address).host).slice(-2).join('.')

/** The church, and on hosts for tests the network environment: whatever stands in front of the site's own domain. */
export const subdomainOf = (address: string): string => labelsOf(parseAddress(address).host).slice(0, -2).join('.')

/** Adds to the query, in front of the fragment. */
export function withQuery(address: string, pairs: string): string {
  const [, page = '', fragment = ''] = /^([^#]*)(.*)$/s.exec(address) ?? []
  return `${page}${page.includes('?') ? '&' : '?'}${pairs}${fragment}`
}

/** One value of the query. A plus sign stays one: it may belong to an e-mail address. */
export function queryValue(address: string, name: string): string | undefined {
  const pair = parseAddress(address)
    .query.split('&')
    .find((part) => part.startsWith(`${name}=`))
  return pair === undefined ? undefined : decodePart(pair.slice(name.length + 1))
}
