import { phoneDay } from 'datetime-fmt/phone_day'
import { useContext, useSyncExternalStore } from 'react'
import { SessionContext } from '@/core-services/session/session_context'
import { onAppStateChange } from '@/platform/device/app_state'

let day: string | undefined
onAppStateChange((state) => {
  if (state === 'active') day = undefined
})
/** Asked for anew when the app comes back: "8:00am" may have become "Yesterday". */
const today = () => (day ??= phoneDay())

/**
 * For what tells dates or times without being drawn along with its parent: draws it again when their format changes, and
 * after a night.
 */
export function useDateFormats(): void {
  useContext(SessionContext)
  useSyncExternalStore(onAppStateChange, today)
}
