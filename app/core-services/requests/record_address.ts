import type { Resource } from './json_api'
import { Uri } from './uri'

/** The service's links may name another host than that of the current environment. */
export const pathPart = (address: string): string => address.replace(/^[a-z][a-z0-9+.-]*:\/\/[^/?#]*/i, '')

/**
 * Where a record that an event names can be read. Events come from another service than the answers do, so only the
 * path counts: the person's token must go nowhere but to the API host.
 */
export function recordAddress({ links }: Pick<Resource, 'links'>): string {
  const path = pathPart(links?.['self'] ?? '')
  if (!path.startsWith('/')) throw new Error('The record has no address')
  return Uri.api(path)
}
