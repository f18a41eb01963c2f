import { useReadBehind } from '@/core-services/query-cache/reads'
import { pathSegment } from '@/core-services/requests/path_segment'
import { useLateRow } from './late_rows'

/** Undefined while nobody knows yet: at the first visit, until the answer has come or failed. */
export function useIsPublishingAdministrator(personId: string): boolean | undefined {
  const path = `/publishing/v2/people/${pathSegment(personId)}`
  const { data, isFetched } = useReadBehind(path, { enabled: !!personId })
  const answer = data && data.attributes?.publishing_administrator === true
  return useLateRow('administrator', answer, isFetched ? false : undefined)
}
