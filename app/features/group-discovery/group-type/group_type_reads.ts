import { useFeatureEnabled } from '@/app-shell/feature_flags'
import { usePages } from '@/core-services/query-cache/reads'
import { withGroupsVersion } from '../data/groups_requests'
import type { Campus, Group } from '../data/records'
import { type Filters, groupsUrl } from './filter_rules'

/** Then a list begins with the person's own campus, and a campus brings the groups without one along. */
export const useDefaultCampusEnabled = () => useFeatureEnabled('ROLLOUT_filter_default_campus')

/** A list without this picker still shows what is on. */
export const useCampuses = (): Campus[] =>
  usePages<Campus>(
    { path: '/groups/v2/campuses?fields[Campus]=name', options: withGroupsVersion() },
    { isWhole: true, failed: [] },
  ).records

export const useGroups = (slug: string | undefined, filters: Filters) =>
  usePages<Group>(groupsUrl(slug, filters, useDefaultCampusEnabled()), { refused: [] })
