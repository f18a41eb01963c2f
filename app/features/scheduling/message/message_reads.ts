import { useRead } from '@/core-services/query-cache/reads'
import type { Document, Resource } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { Request } from '@/core-services/signed-requests/request'

const messagePath = (id: string) => `/people/v2/me/messages/${pathSegment(id)}`

const settings = { refetchOnWindowFocus: false }

interface Message {
  subject: string | null
  from_name: string | null
}

export const useMessage = (id: string): Message => useRead<Resource<Message>>(messagePath(id), settings).data.attributes

async function readHtml(id: string): Promise<string | null> {
  const answer: Document<Resource<{ html: string | null }>> = await Request.post(`${messagePath(id)}/view_html`)
  return answer.data.attributes.html
}

export const useMessageHtml = (id: string): string =>
  useRead({ key: ['servicesMessageHtml', id], function: () => readHtml(id) }, settings).data ?? ''
