import { useEffect } from 'react'
import { PublishingStore } from '../core-services/app-state/publishing_store'
import { useToken } from '../core-services/tokens/token_facade'
import { tokenStore } from '../core-services/tokens/token_store'
import { preloadScreen } from './navigators/screen_loaders'

/** Uses the time in which the session is being restored. Draws nothing. */
export function GetReadyForGate() {
  const { get: getAppToken } = useToken('app')
  useEffect(() => {
    // By this token the gate will ask about the campus.
    if (tokenStore.authToken) getAppToken().catch(() => {})
  }, [getAppToken])
  return null
}

/** Uses the time in which the gate asks about the campus. Draws nothing. */
export function GetReadyForStartPage() {
  useEffect(() => {
    if (!PublishingStore.booted) return
    // Not at once: the gate's question must leave first.
    const timer = setTimeout(() => preloadScreen(PublishingStore.screenForStartPage()))
    return () => clearTimeout(timer)
  }, [])
  return null
}
