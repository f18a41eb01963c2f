import { useEffect, useEffectEvent } from 'react'
import { setFirstScreenIsChosen } from '@/core-services/app-state/first_screen_signal'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useGlobals } from '@/core-services/session/globals_context'
import { ConditionallyPreloadGivingWebview } from '@/features/giving/screens'
import { usePushNotifications } from '@/features/notifications/push/use_push_notifications'
import { navigateToFirstScreen } from './first_screen'
import { UrlNavigator } from './navigators/url_navigator'

/** All that a signed-in person or a guest sees. Their first screen comes once the church's settings are there. */
export function AppLoggedInView({ booted }: { booted: boolean }) {
  const { auth, postLogin } = useGlobals()

  const begin = useEffectEvent((isStillWanted: () => boolean) => {
    navigateToFirstScreen(postLogin.postLoginUrl, auth.isInGuestMode, isStillWanted).catch(LogManager.error)
  })
  useEffect(() => {
    if (!booted) return
    let isWanted = true
    begin(() => isWanted)
    return () => {
      isWanted = false
      setFirstScreenIsChosen(false)
    }
  }, [booted])

  return (
    <>
      <ConditionallyPreloadGivingWebview>
        <UrlNavigator />
      </ConditionallyPreloadGivingWebview>
      <Pushes />
    </>
  )
}

/** By itself, so that what it follows doesn't draw the screens again. */
function Pushes() {
  usePushNotifications()
  return null
}
