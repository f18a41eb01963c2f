import { useCallback } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'
import { churchZone } from '@/date-formatting/zoned_time'

/** The phone's, for a church that names none. A change of church builds the screens anew. */
export const useCurrentOrganizationTimeZone = churchZone

/** Goes back only while this screen is on top: a late answer or a second alert must not close another one. */
export function useLeaveScreen(): () => void {
  const navigation = useNavigation()
  return useCallback(() => {
    if (navigation.isFocused() && navigation.canGoBack()) navigation.goBack()
  }, [navigation])
}
