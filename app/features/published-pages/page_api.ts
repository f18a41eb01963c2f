import { publishingChannel } from '@/core-services/live/publishing_channels'
import { useVexo, useVexoReconnection } from '@/core-services/live/use_vexo'
import type { Version } from '@/core-services/publishing/app_boot'
import { useRead } from '@/core-services/query-cache/reads'
import { type Document, relatedId } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { statusOf } from '@/core-services/requests/request_errors'
import { useCurrentOrganization } from '@/core-services/session/session_context'
import { Request } from '@/core-services/signed-requests/request'
import { PAGE_FORBIDDEN, PAGE_NOT_FOUND, PAGE_UNREACHABLE, type PageValue } from './published_page'

async function fetchPage(slug: string, version: Version): Promise<PageValue> {
  const { data } = await Request.get(`/publishing/v2/pages/${pathSegment(slug)}@${version}`)
  return data ?? PAGE_NOT_FOUND
}

/** Whoever looks at drafts sees what is saved and what is published, everybody else only the latter. */
export const changesPage = (announced: Document, slug: string, version: Version): boolean =>
  relatedId(announced.data, 'slug') === slug &&
  (version === 'draft' || relatedId(announced.data, 'version') === version)

/** A page by its slug, read anew whenever the church changes it. */
export function usePublishedPage(slug: string, version: Version): PageValue {
  const { id: organizationId } = useCurrentOrganization()
  const { data, failure, refetch } = useRead<PageValue>(
    { key: ['publishing', slug, version], function: () => fetchPage(slug, version) },
    { refused: PAGE_NOT_FOUND, failed: PAGE_UNREACHABLE },
  )

  useVexo(
    '/publishing/v2/vexo_subscribe',
    organizationId && publishingChannel(organizationId, 'page'),
    'publishing.kirkway.v2.events.page.created',
    ({ data }) => {
      if (changesPage(data, slug, version)) refetch()
    },
  )
  useVexoReconnection(refetch)

  return statusOf(failure) === 403 ? PAGE_FORBIDDEN : data
}
