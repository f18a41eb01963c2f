import { webDomain } from '@/core-services/app-state/settings'
import { Uri } from '@/core-services/requests/uri'
import { PersonStore } from '@/core-services/session/person_store'
import { parseAddress } from './address_parts'

const churchHost = () => Uri.host.replace('api', PersonStore.orgSubdomain ?? '')

/** Where the current church's web pages lie. */
export const buildOrganizationOriginForCurrentEnvironment = (): string => `${Uri.schema}://${churchHost()}`

/** Makes a path an address of the current church. Whole addresses stay as they are. */
export function buildTrustedUri(url: string): string {
  const { scheme, host } = parseAddress(url)
  if (scheme || host) return url
  return `${buildOrganizationOriginForCurrentEnvironment()}/${url.trim().replace(/^\//, '')}`
}

/** Whether an address is a page of the current church: only such a page is opened with the person's login. */
export function checkKirkwayUrl(url: string): boolean {
  const { orgSubdomain } = PersonStore
  const { scheme, host } = parseAddress(url)
  if (!orgSubdomain || !['http', 'https'].includes(scheme)) return false
  const [currentHost, port] = churchHost().split(':')
  const hostWithoutPort = port && host.endsWith(`:${port}`) ? host.slice(0, -port.length - 1) : host
  return [currentHost, `${orgSubdomain}.${webDomain}`, `${orgSubdomain}.staging.${webDomain}`].includes(hostWithoutPort)
}
