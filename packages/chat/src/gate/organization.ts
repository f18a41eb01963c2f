import { useApiGet } from '../service/cache/single_reads'
import type { RequestArgs } from '../service/requests/request_args'

export const organizationRequestArgs: RequestArgs = {
  url: '/',
  data: { fields: { Organization: ['contact_email'] } },
  app: 'chat',
}

export const useChatOrganization = () => useApiGet<{ contactEmail?: string | null }>(organizationRequestArgs)
