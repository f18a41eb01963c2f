import { useCache } from '@/core-services/query-cache/cache_hooks'
import { pathSegment } from '@/core-services/requests/path_segment'
import { Request } from '@/core-services/signed-requests/request'

/** No until the answer has come, and after a failure. */
export function useIsPublishingAdministrator(personId: string): boolean {
  const { data } = useCache<boolean>({
    key: ['publishingAdministrator', personId],
    function: async () => {
      const answer = await Request.get(`/publishing/v2/people/${pathSegment(personId)}`)
      return answer.data?.attributes?.publishing_administrator === true
    },
    whenFailed: () => false,
    enabled: !!personId,
  })
  return !!data
}
