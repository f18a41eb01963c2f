import { LogManager } from '@/core-services/monitoring/log_manager'
import { lookUpStoreVersion } from '@/platform/device/store_version'

/** Whether the app store has a newer version. Without an answer of the store there is none. */
export async function needsUpdate(): Promise<boolean> {
  try {
    return (await lookUpStoreVersion()).needsUpdate
  } catch (error) {
    LogManager.error('Error checking version', { error })
    return false
  }
}
