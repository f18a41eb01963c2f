import { useSuspenseGet } from '../cache/single_reads'
import type { RequestArgs } from '../requests/request_args'

export const organizationRequestArgs: RequestArgs = {
  url: '/',
  data: { fields: { Organization: ['contact_email'] } },
  app: 'chat',
}

export const useChatOrganization = () => useSuspenseGet<{ contactEmail?: string | null }>(organizationRequestArgs)
