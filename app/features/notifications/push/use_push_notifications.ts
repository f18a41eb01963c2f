import { useEffect } from 'react'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { useCurrentOrganization, useCurrentPerson } from '@/core-services/session/session_context'
import { useAppState } from '@/platform/device/app_state'
import { whenIdle } from '@/platform/device/idle'
import { updateBadgeCount } from './badge_count'
import { useDeviceRegistration } from './device_token'
import { followTaps } from './taps'

/** For as long as a person or a guest is in a church: registers the phone, opens tapped pushes, keeps the badge. */
export function usePushNotifications(): void {
  const { id: personId } = useCurrentPerson()
  const { id: organizationId } = useCurrentOrganization()
  const { isInGuestMode } = useGlobalsFor('auth')
  const appState = useAppState()

  useDeviceRegistration(isInGuestMode ? undefined : personId)
  useEffect(followTaps, [])

  useEffect(() => {
    if (!personId || !organizationId) return undefined
    // An app that has gone behind may never be idle again.
    if (appState === 'background') updateBadgeCount()
    return appState === 'active' ? whenIdle(updateBadgeCount) : undefined
  }, [appState, personId, organizationId])
}
