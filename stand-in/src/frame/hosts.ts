import { localDomains } from 'service-contract'

export type Environment = keyof typeof localDomains

export interface Place {
  environment: Environment
  /** "plain" is an address without one of our names, such as 127.0.0.1: API and web domain in one. */
  kind: 'api' | 'web' | 'church' | 'plain'
  /** Of a church's own host. */
  subdomain: string
}

export const environments = Object.keys(localDomains) as Environment[]

export function placeOf(host: string): Place {
  const name = host.replace(/:\d+$/, '').toLowerCase()
  // The longest domain first: the others end like it.
  for (const environment of environments.toSorted((a, b) => localDomains[b].length - localDomains[a].length)) {
    const domain = localDomains[environment]
    if (name === domain) return { environment, kind: 'web', subdomain: '' }
    if (!name.endsWith(`.${domain}`)) continue
    const subdomain = name.slice(0, -domain.length - 1)
    return subdomain === 'api'
      ? { environment, kind: 'api', subdomain: '' }
      : { environment, kind: 'church', subdomain }
  }
  return { environment: 'development', kind: 'plain', subdomain: '' }
}

export const churchOrigin = (environment: Environment, subdomain: string, port: string): string =>
  `http://${subdomain}.${localDomains[environment]}${port && `:${port}`}`

/** A church's own site, for a client that reached the service at `origin`. */
export function churchOriginBeside(origin: string, subdomain: string): string {
  const { host, port } = new URL(origin)
  return churchOrigin(placeOf(host).environment, subdomain, port)
}
