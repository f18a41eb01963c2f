import { type ComponentType, useEffect, useState } from 'react'
import { PersonStore } from '@/core-services/session/person_store'
import { pushToken } from '@/features/notifications/push/push_token'
import { checkCampusAfterSignIns } from '@/features/profile/campus-sync/check_flag'
import { whenIdle } from '@/platform/device/idle'

/** For whatever must hear of sign-ins and changes of church, also before the signed-in screens are there. */
export function SessionListeners() {
  const [SessionsForTests, setSessionsForTests] = useState<ComponentType>()
  useEffect(checkCampusAfterSignIns, [])
  useEffect(() => {
    if (PersonStore.personId) return undefined
    return whenIdle(() => void pushToken.endLeftRegistration())
  }, [])
  useEffect(() => {
    // Release builds drop the tool with the condition. After an early return they would keep it.
    if (process.env.EXPO_PUBLIC_KIRKWAY_TEST === '1') {
      import('./sessions_for_tests').then((module) => setSessionsForTests(() => module.SessionsForTests))
    }
  }, [])
  return SessionsForTests && <SessionsForTests />
}
