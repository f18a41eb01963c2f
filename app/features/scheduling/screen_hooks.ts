import { useCallback, useState } from 'react'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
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

/** For a form, which a chat message may cover while it is sent: then it goes back when that has been read. */
export function useLeaveOnceSent() {
  const [isSent, setIsSent] = useState(false)
  useOnceInFront(isSent, useLeaveScreen())
  return { isSent, onSent: useCallback(() => setIsSent(true), []) }
}
