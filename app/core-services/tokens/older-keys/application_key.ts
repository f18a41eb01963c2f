import { refreshReachability } from '@/platform/network/reachability'
import { emitConnectionLost } from '../../app-state/app_events'
import { LogManager } from '../../monitoring/log_manager'
import { createSingletonPromise, retry } from '../../requests/utilities'
import { isExpired, type TokenRecord } from '../token_record'
import { generateApplicationKey, stopAtLogout } from './key_requests'

export const INVALID_APPLICATION_KEY_TOKEN = 'invalid_application_key_token'

let applicationKey: TokenRecord | undefined
const flight = createSingletonPromise<TokenRecord>()

/** Never fails: without a key it gives `INVALID_APPLICATION_KEY_TOKEN`, or nothing while there is no internet. */
export async function getApplicationKey(): Promise<string | undefined> {
  if (applicationKey && !isExpired(applicationKey)) return applicationKey.access_token
  LogManager.remoteDebugLog('keys', 'storedApplicationKey null or expired')
  try {
    applicationKey = await flight(() =>
      retry(generateApplicationKey, { retries: 5, delay: 1500, errorHandler: stopAtLogout }),
    )
    LogManager.remoteDebugLog('keys', 'new storedApplicationKey ')
    return applicationKey.access_token
  } catch (error) {
    clearApplicationKey()
    LogManager.warn('startup', 'Failed to get application key', { error })
    if ((await refreshReachability()) !== false) return INVALID_APPLICATION_KEY_TOKEN
    emitConnectionLost()
    return undefined
  }
}

export function clearApplicationKey(): void {
  applicationKey = undefined
}
