import { queryOptions, useSuspenseQuery } from '@tanstack/react-query'
import { defaultQueryFn } from '../service/cache/query_client'
import { getRequestQueryKey } from '../service/requests/request_args'

type Feature = { name: string; enabled: boolean }

export const availableFeatures = { threaded_replies: 'ROLLOUT_MOBILE_threaded_replies_v1' }

const getFeaturesRequestArgs = () => ({
  url: '/me/features',
  data: { perPage: 100, fields: { Feature: ['name', 'enabled'] } },
})

/** No screen fails for them. Until they have been read once, all are off. */
export const featuresQuery = queryOptions({
  queryKey: getRequestQueryKey(getFeaturesRequestArgs()),
  async queryFn({ client, queryKey }) {
    try {
      return [...(await defaultQueryFn<Feature[]>({ queryKey })).data]
    } catch (failure) {
      client.setQueryData<Feature[]>(queryKey, (held) => (held ? undefined : []))
      throw failure
    }
  },
  retry: false,
  staleTime: 300_000,
})

export function useFeatures() {
  const { data: features } = useSuspenseQuery(featuresQuery)
  return { features, featureEnabled: (name: string) => features.some((one) => one.name === name && one.enabled) }
}

export const useRepliesEnabled = (): boolean => useFeatures().featureEnabled(availableFeatures.threaded_replies)
