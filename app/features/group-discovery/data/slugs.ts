import { decodePart } from '@/core-services/requests/path_segment'
import { pathPart } from '@/core-services/requests/record_address'

type WithWebAddress = { attributes: { kirkway_web_url?: string | null | undefined } }

function slugsOf({ attributes }: WithWebAddress): string[] {
  const segments = pathPart(attributes.kirkway_web_url ?? '')
    .replace(/[?#].*$/s, '')
    .split('/')
    .filter(Boolean)
  const start = segments.indexOf('groups')
  return start < 0 ? [] : segments.slice(start + 1).map(decodePart)
}

export function extractSlugsFromGroup(group: WithWebAddress) {
  const [groupTypeSlug, groupSlug] = slugsOf(group)
  return { groupSlug, groupTypeSlug }
}

export const extractSlugFromGroupType = (groupType: WithWebAddress) => ({ groupTypeSlug: slugsOf(groupType)[0] })

/** The parameters of a group's public page. The service takes an id where a slug is missing. */
export function publicPageOf(group: WithWebAddress & { id: string }) {
  const { groupSlug = group.id, groupTypeSlug } = extractSlugsFromGroup(group)
  return { group_slug: groupSlug, group_type_slug: groupTypeSlug }
}
