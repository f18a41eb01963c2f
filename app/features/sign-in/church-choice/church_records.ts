import { useCache } from '@/core-services/query-cache/cache_hooks'
import type { Document } from '@/core-services/requests/json_api'
import { getRelationship } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { askOutsideChurches, campusesOf } from '@/core-services/signed-requests/outside_churches'
import { Request } from '@/core-services/signed-requests/request'

const campuses = '/global/v2/campuses'

/** A campus by its id, and its church if it has one. */
export async function loadCampusWithChurch(campusId: string) {
  const path = `${campuses}/${pathSegment(campusId)}?where[include_hidden]=true&include=organization`
  const document: Document = await askOutsideChurches(path)
  const organization = getRelationship(document, 'organization')
  return { campus: document.data, organization: Array.isArray(organization) ? null : organization }
}

async function loadChurchWithCampuses(subdomain: string) {
  // The service would take no name for every church.
  if (!subdomain) return null
  const readOn = Request.getAllHandler({ api: { get: askOutsideChurches } })
  const { data, included } = await readOn(await askOutsideChurches(campusesOf(subdomain)))
  const organization = included?.find(({ type }) => type === 'Organization')
  return data.length > 0 && organization ? { campuses: data, organization } : null
}

/** A church by its subdomain, with all its campuses. Null when there is none. Holds the screen up. */
export const useCampuses = (subdomain: string) =>
  useCache({
    key: ['global', 'campuses', `where[organization_subdomain]=${subdomain}`],
    function: () => loadChurchWithCampuses(subdomain),
    suspense: true,
  })

/** What can be known of a campus before signing in. */
export const useCampus = (campusId: string | undefined) =>
  useCache<Document>({
    key: ['global', 'campuses', campusId],
    function: () => askOutsideChurches(`${campuses}/${pathSegment(campusId ?? '')}?where[include_hidden]=true`),
    enabled: !!campusId,
  })
