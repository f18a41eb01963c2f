import { useEffect, useState } from 'react'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useCache } from '@/core-services/query-cache/cache_hooks'
import { cache } from '@/core-services/query-cache/query_client'
import { whenIdle } from '@/platform/device/idle'
import { push } from '@/platform/push/push'
import { pushToken } from './push_token'

const deviceTokenKey = ['devicePushToken']

/** Asks for the permission, then for the token, which the system hands to the listeners as well. */
export async function registerForPushNotifications(): Promise<string> {
  await push.setChannel({ id: 'kirkway', name: 'KWA Notifications', description: 'Notifications from Kirkway' })
  const isGranted = (await push.getPermission()) === 'granted' || (await push.requestPermission()) === 'granted'
  if (isGranted) return push.getToken()
  const refusal = 'User did not grant notification permissions'
  LogManager.warn('push_notifications', refusal)
  throw new Error(refusal)
}

/** After a deregistration that was not followed by a logout. */
export const registerDeviceAgain = (): Promise<void> => cache.invalidateQueries({ queryKey: deviceTokenKey })

/** Keeps the phone registered for this person's pushes. */
export function useDeviceRegistration(personId: string | undefined): void {
  const [listensFor, setListensFor] = useState<string>()
  useEffect(() => {
    if (!personId) return
    const stopListening = push.onToken((data) => pushToken.handleRegistration({ data }, { id: personId }))
    const callOff = whenIdle(() => setListensFor(personId))
    return () => {
      stopListening()
      callOff()
      setListensFor(undefined)
    }
  }, [personId])

  // Only the listener registers, so it has to stand before the token is asked for.
  const enabled = Boolean(personId) && listensFor === personId
  useCache({ key: deviceTokenKey, function: registerForPushNotifications, enabled })
}
