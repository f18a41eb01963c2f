import { focusManager, QueryClientProvider } from '@tanstack/react-query'
import { type ReactNode, useEffect } from 'react'
import { currentAppState, onAppStateChange } from '@/platform/device/app_state'
import { repeatMissedRereads } from './missed_rereads'
import { cache } from './query_client'

/** When the app comes back to the front, what is on the screen is read again if it is outdated. */
export function CacheProvider({ children }: { children: ReactNode }) {
  useEffect(() => {
    // Where Android builds the screens of a running app anew, it tells of the return before anybody listens.
    if (currentAppState() === 'active') focusManager.setFocused(true)
    return onAppStateChange((state) => focusManager.setFocused(state === 'active'))
  }, [])
  useEffect(repeatMissedRereads, [])
  return <QueryClientProvider client={cache}>{children}</QueryClientProvider>
}
