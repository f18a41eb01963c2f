import { useEffect } from 'react'
import { publishingChannel } from '@/core-services/live/publishing_channels'
import { useVexo, useVexoReconnection } from '@/core-services/live/use_vexo'
import type { Version } from '@/core-services/publishing/app_boot'
import { useCache } from '@/core-services/query-cache/cache_hooks'
import { cache } from '@/core-services/query-cache/query_client'
import type { Document } from '@/core-services/requests/json_api'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { pathSegment } from '@/core-services/requests/path_segment'
import { Request } from '@/core-services/requests/request'
import { statusOf } from '@/core-services/requests/request_errors'
import { useCurrentOrganization } from '@/core-services/session/session_context'
import { PAGE_FORBIDDEN, PAGE_NOT_FOUND, type PageValue } from './published_page'

const pageKey = (slug: string, version: Version) => ['publishing', slug, version]

/** Never fails. A page that is shown stays while it merely can't be read again at the moment. */
async function fetchPage(slug: string, version: Version): Promise<PageValue> {
  try {
    const { data } = await Request.get(`/publishing/v2/pages/${pathSegment(slug)}@${version}`)
    return data ?? PAGE_NOT_FOUND
  } catch (error) {
    if (statusOf(error) === 403) return PAGE_FORBIDDEN
    const shown = isPassingFailure(error) ? cache.getQueryData<PageValue>(pageKey(slug, version)) : undefined
    return shown ?? PAGE_NOT_FOUND
  }
}

const relatedId = ({ data }: Document, name: string) => {
  const reference = data.relationships?.[name]?.data
  return Array.isArray(reference) ? undefined : reference?.id
}

/** Whoever looks at drafts sees what is saved and what is published, everybody else only the latter. */
export const changesPage = (announced: Document, slug: string, version: Version): boolean =>
  relatedId(announced, 'slug') === slug && (version === 'draft' || relatedId(announced, 'version') === version)

/** A page by its slug, read anew whenever the church changes it. Holds the screen up until it is there. */
export function usePublishedPage(slug: string, version: Version): PageValue {
  const { id: organizationId } = useCurrentOrganization()
  const { data: page = PAGE_NOT_FOUND, refetch } = useCache({
    key: pageKey(slug, version),
    function: () => fetchPage(slug, version),
    suspense: true,
  })

  useVexo(
    '/publishing/v2/vexo_subscribe',
    organizationId && publishingChannel(organizationId, 'page'),
    'publishing.kirkway.v2.events.page.created',
    ({ data }) => {
      if (changesPage(data, slug, version)) refetch()
    },
  )
  useVexoReconnection(refetch)

  // The next visit waits for the page instead of beginning with a failure from before.
  useEffect(() => {
    const queryKey = pageKey(slug, version)
    return () => {
      if (typeof cache.getQueryData(queryKey) === 'string') cache.removeQueries({ queryKey, exact: true })
    }
  }, [slug, version])

  return page
}
