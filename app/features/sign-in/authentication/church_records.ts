import type { Document, Resource } from '../../../core-services/requests/json_api'
import { getRelationship } from '../../../core-services/requests/json_api'
import { pathSegment } from '../../../core-services/requests/path_segment'
import { Request } from '../../../core-services/requests/request'
import { Uri } from '../../../core-services/requests/uri'

async function readCampuses<Data>(pathAndFilters: string): Promise<Document<Data>> {
  const address = Uri.api(`/global/v2/campuses${pathAndFilters}&include=organization`)
  return (await Request.ensureOk(await Request.signedGlobal(address))).json()
}

/** A campus by its id, also one that the search hides, and its church if it has one. */
export async function loadCampusWithChurch(campusId: string) {
  const document = await readCampuses<Resource>(`/${pathSegment(campusId)}?where[include_hidden]=true`)
  const organization = getRelationship(document, 'organization')
  return { campus: document.data, organization: Array.isArray(organization) ? null : organization }
}

export async function loadChurchBySubdomain(subdomain: string) {
  const filters = `?where[include_hidden]=true&where[organization_subdomain]=${encodeURIComponent(subdomain)}`
  const { data, included } = await readCampuses<Resource[]>(filters)
  const [campus, organization] = [data[0], included?.[0]]
  if (!campus || !organization) throw new Error('subdomain not found')
  return { campus, organization }
}
