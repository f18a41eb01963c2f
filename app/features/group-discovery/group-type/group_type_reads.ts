import { useFeatureEnabled } from '@/app-shell/feature_flags'
import { mergePaginatorResponses, useApiPaginator } from '@/core-services/query-cache/api_hooks'
import { useCache } from '@/core-services/query-cache/cache_hooks'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { groupsRequestAll } from '../data/groups_requests'
import type { Campus, Group } from '../data/records'
import { type Filters, groupsUrl } from './filter_rules'

/** Then a list begins with the person's own campus, and a campus brings the groups without one along. */
export const useDefaultCampusEnabled = () => useFeatureEnabled('ROLLOUT_filter_default_campus')

export const useCampuses = (): Campus[] =>
  useCache({
    key: ['groupTypeDetail', 'campuses'],
    function: async () => (await groupsRequestAll('/groups/v2/campuses?fields[Campus]=name'))?.data,
    // A list without this picker still shows what is on.
    whenFailed: () => [],
    suspense: true,
  }).data ?? []

export function useGroups(slug: string | undefined, filters: Filters) {
  const { allResponses, failure, fetchNextPage } = useApiPaginator(groupsUrl(slug, filters, useDefaultCampusEnabled()))
  const { data: groups, meta } = mergePaginatorResponses<Group>(allResponses)
  return {
    groups,
    total: Number(meta[0]?.['total_count'] ?? groups.length),
    isUnreachable: isPassingFailure(failure),
    loadMoreGroups: fetchNextPage,
  }
}
