import { appEvents, LOGIN_EVENT } from '@/core-services/app-state/app_events'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { isSwitchingSession } from '@/core-services/session/session_switch'
import { removeStoredValues, useAsyncStorage } from '@/core-services/stored-values/use_async_storage'

const KEY = 'hasCheckedForCampusUpdate'

/** "true" once the campus has been settled for this sign-in. */
export const useCampusCheckFlag = () => useAsyncStorage<'true' | 'false'>(KEY, 'false', true)

function resetCampusUpdateCheckFlag(): void {
  // Since they signed in at that church, somebody may have chosen another campus on another phone.
  if (isSwitchingSession()) return
  LogManager.info('profile', 'LOGIN_EVENT received, resetting campus update check flag')
  removeStoredValues([KEY]).catch((error) => LogManager.error(error, { message: 'A value could not be removed' }))
}

/** Returns the function that ends it. */
export const checkCampusAfterSignIns = () => appEvents.on(LOGIN_EVENT, resetCampusUpdateCheckFlag)
