import { useEffect } from 'react'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useAppState } from '@/platform/device/app_state'
import { whenIdle } from '@/platform/device/idle'
import { push } from '@/platform/push/push'
import { pushToken } from './push_token'

let wasAsked = false

/** Asks once: the question puts the app away for a moment, and asked at each return it would never end. */
async function isPermitted(): Promise<boolean> {
  if ((await push.getPermission()) === 'granted') return true
  // Android calls it denied before anybody was asked.
  if (wasAsked) return false
  wasAsked = true
  return (await push.requestPermission()) === 'granted'
}

/** Asks for the permission, then for the token, which the system hands to the listener that registers it. */
export async function registerForPushNotifications(): Promise<void> {
  try {
    await push.setChannel({ id: 'kirkway', name: 'KWA Notifications', description: 'Notifications from Kirkway' })
    if (await isPermitted()) await push.getToken()
    else LogManager.warn('push_notifications', 'User did not grant notification permissions')
  } catch (error) {
    LogManager.warn('push_notifications', 'The device token could not be read', { error })
  }
}

/** Keeps the phone registered for this person's pushes. */
export function useDeviceRegistration(personId: string | undefined): void {
  useEffect(
    () => (personId ? push.onToken((data) => pushToken.handleRegistration({ data }, { id: personId })) : undefined),
    [personId],
  )
  // Again whenever the app comes back: the permission, or the network, may have come meanwhile.
  const isInFront = useAppState() === 'active'
  useEffect(() => (personId && isInFront ? whenIdle(registerForPushNotifications) : undefined), [personId, isInFront])
}
