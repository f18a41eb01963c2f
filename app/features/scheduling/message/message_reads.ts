import { useCache } from '@/core-services/query-cache/cache_hooks'
import { dropCachedRead } from '@/core-services/query-cache/failed_reads'
import type { Document, Resource } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { Request } from '@/core-services/signed-requests/request'

const MESSAGE_CACHE_KEY = 'servicesMessage'
const HTML_CACHE_KEY = 'servicesMessageHtml'

const messagePath = (id: string) => `/people/v2/me/messages/${pathSegment(id)}`

function useAttributes<Attributes>(key: string[], read: () => Promise<Document<Resource<Attributes>>>) {
  return useCache({ key, function: read, suspense: true, refetchOnWindowFocus: false }).data?.data?.attributes
}

export interface Message {
  subject: string | null
  from_name: string | null
}

export const useMessage = (id: string) =>
  useAttributes<Message>([MESSAGE_CACHE_KEY, id], () => Request.get(messagePath(id)))

export const useMessageHtml = (id: string) =>
  useAttributes<{ html: string | null }>([HTML_CACHE_KEY, id], () => Request.post(`${messagePath(id)}/view_html`))

export const forgetMessage = (id: string) =>
  Promise.all([MESSAGE_CACHE_KEY, HTML_CACHE_KEY].map((key) => dropCachedRead([key, id])))
