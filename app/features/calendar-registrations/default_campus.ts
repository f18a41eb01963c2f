import { useFeatureEnabled } from '@/app-shell/feature_flags'
import { useCurrentCampus } from '@/core-services/session/session_context'
import type { Tag } from './records'

const FLAG = 'ROLLOUT_filter_default_campus'

/** The campus that a list begins with. Each area has campuses of its own: only the name ties them to the person's. */
export function useDefaultCampus(campuses: readonly Tag[]): Tag | undefined {
  const isEnabled = useFeatureEnabled(FLAG)
  const name = useCurrentCampus().attributes?.name
  return isEnabled ? campuses.find(({ attributes }) => attributes.name === name) : undefined
}

/** Where a campus is chosen for people, "0" adds the events that belong to none. */
export function useCampusCondition(campusId: string | null | undefined): string | undefined {
  const isEnabled = useFeatureEnabled(FLAG)
  if (!campusId) return undefined
  return isEnabled ? `${campusId},0` : campusId
}
