import { useApiClear, useApiRead, useApiRefetch } from '@/core-services/query-cache/api_hooks'
import { useSuspenseApiPaginator } from '@/core-services/query-cache/cache_hooks'
import { readNextPage } from '@/core-services/query-cache/next_page'
import { cache } from '@/core-services/query-cache/query_client'
import type { AnyAttributes, Resource } from '@/core-services/requests/json_api'
import { withoutRepeats } from '@/core-services/requests/json_api'
import { type Group, groupLink, idSegment, myGroupBaseUrl } from '@/features/group-discovery'

export type ResourceType = 'LinkResource' | 'FileResource'

/** Those of a list have no type, link or file. */
export interface ResourceAttributes {
  name?: string | null
  description?: string | null
  type?: ResourceType
  icon_class?: string
  visibility?: 'members' | 'leaders'
  link_url?: string | null
  file_download_url?: string | null
  file_attributes?: { filename?: string; size?: number | string } | null
  shared?: boolean
  abilities?: { can_manage?: boolean } | null
}

export type GroupResource = Resource<ResourceAttributes>

const rootKey = 'groupResources'

const maxFileSizeOf = (meta: AnyAttributes | undefined): number =>
  (meta?.['max_file_size_in_megabytes'] ?? 50) * 1024 * 1024

/** Reads the list that is shown again, in place. Those in other orders are forgotten: they wouldn't ask by themselves. */
export function refetchResources(): void {
  cache.removeQueries({ queryKey: [rootKey], type: 'inactive' })
  cache.invalidateQueries({ queryKey: [rootKey] })
}

export const clearResources = () => void cache.resetQueries({ queryKey: [rootKey] })

export function useGroupResources(group: Group, sort: string) {
  const pages = useSuspenseApiPaginator<GroupResource>(
    {
      rootKey,
      path: groupLink(group, 'resources'),
      params: { sort, 'fields[Resource]': 'icon_class,name,description,shared,visibility,abilities' },
    },
    { refetchOnMount: false, staleTime: 5000, refetchOnWindowFocus: false },
  )
  return {
    resources: withoutRepeats(pages.records),
    maxFileSize: maxFileSizeOf(pages.meta),
    loadMoreResources: () => readNextPage(pages),
  }
}

const fields = 'name,description,icon_class,visibility,type,file_download_url,link_url,shared,abilities,file_attributes'

export function useResource(groupId: string, resourceId: string | undefined) {
  const path = `${myGroupBaseUrl(groupId)}/resources/${idSegment(resourceId)}?fields[Resource]=${fields}`
  const answer = useApiRead<GroupResource>(path)
  return { answer, maxFileSize: maxFileSizeOf(answer.meta), refetch: useApiRefetch(path), clear: useApiClear(path) }
}
