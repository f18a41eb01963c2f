import { useFeatureEnabled } from '@/app-shell/feature_flags'
import { usePublishingStore } from '@/core-services/publishing/publishing_store'

/** Whether members can be added and removed. Editing them doesn't depend on it. */
export function useHouseholdEditingEnabled(): boolean {
  const isRolledOut = useFeatureEnabled('ROLLOUT_add_or_remove_household_members')
  const { people } = usePublishingStore('abilities')
  return isRolledOut && !!people?.['add_or_remove_household_members']
}
