import { useReadBehind } from '@/core-services/query-cache/reads'
import { pathSegment } from '@/core-services/requests/path_segment'

/** Undefined until the answer has come, and after a failure. */
export function useIsPublishingAdministrator(personId: string): boolean | undefined {
  const { data } = useReadBehind(`/publishing/v2/people/${pathSegment(personId)}`, { enabled: !!personId })
  return data && data.attributes?.publishing_administrator === true
}
