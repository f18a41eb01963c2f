import { useApiGet } from '../service/cache/single_reads'
import type { RequestArgs } from '../service/requests/request_args'

/** What the person may start in one area. */
export interface AppGrant {
  appName: string
  createConversations: boolean
}

export const appGrantsRequestArgs: RequestArgs = {
  url: '/me/app_grants',
  data: { fields: { AppGrant: ['create_conversations', 'app_name'] } },
  app: 'chat',
}

export const useAppGrants = () => useApiGet<AppGrant[]>(appGrantsRequestArgs)

/** In the area of that name, or in any. */
export const useCanCreateConversations = (appName?: string): boolean =>
  useAppGrants().data?.some((grant) => grant.createConversations && (!appName || grant.appName === appName)) ?? false
