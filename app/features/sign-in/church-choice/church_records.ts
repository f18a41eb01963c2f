import { useRead, useReadBehind } from '@/core-services/query-cache/reads'
import { type Document, getRelationship, type Resource } from '@/core-services/requests/json_api'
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

/** A church by its subdomain, with all its campuses. Null when there is none. */
export const useCampuses = (subdomain: string) =>
  useRead({
    key: ['global', 'campuses', `where[organization_subdomain]=${subdomain}`],
    function: () => loadChurchWithCampuses(subdomain),
  })

/** What can be known of a campus before signing in. */
export const useCampus = (campusId: string | undefined) =>
  useReadBehind<Resource>(
    {
      key: ['global', 'campuses', campusId],
      function: async () =>
        (await askOutsideChurches(`${campuses}/${pathSegment(campusId ?? '')}?where[include_hidden]=true`)).data,
    },
    { enabled: !!campusId },
  ).data
