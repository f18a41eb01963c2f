import { segmentOf } from '@/core-services/requests/path_segment'
import type { Group } from './records'

export function buildUrl(path: string, params: Record<string, string | number | boolean> = {}): string {
  const pairs = Object.entries(params).map(
    ([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`,
  )
  return pairs.length > 0 ? `${path}?${pairs.join('&')}` : path
}

/** An id, slug or token of a link. What can't be a segment becomes an id that no record has: its read is refused. */
export const idSegment = (id: string | undefined): string => segmentOf(id) ?? '0'

export const groupTypeUrl = (idOrSlug: string | undefined) => `/groups/v2/group_types/${idSegment(idOrSlug)}`

export const publicGroupUrl = (idOrSlug: string | undefined) => `/groups/v2/groups/${idSegment(idOrSlug)}`

export const myGroupBaseUrl = (groupId: string | undefined) => `/groups/v2/me/groups/${idSegment(groupId)}`

export const myGroupUrl = (groupId: string) => `${myGroupBaseUrl(groupId)}?fields[Group]=name,abilities`

/** Where a link of the group leads. Without the link, to the usual place of its name. */
export const groupLink = ({ id, links }: Group, name: string): string =>
  links?.[name] ?? `${myGroupBaseUrl(id)}/${name}`
