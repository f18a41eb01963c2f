import { useSyncExternalStore } from 'react'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { PersonStoreKeys } from '@/core-services/session/person_store_keys'
import { liveValue } from '@/platform/device/live_value'
import { storage } from '@/platform/storage/storage'

interface BiometricSettings {
  /** The person has chosen, whichever way. */
  biometricAuthRequested: boolean
  /** The app opens only for the phone's owner. */
  biometricAuthEnabled: boolean
  /** What the phone calls the way it knows its owner; null while unknown, and when it knows nobody. */
  biometricAuthType: string | null
  /** When the owner was recognised last since the app was started, or 0. */
  lastAuthCompletion: number
}

const storageKey = '@BiometricStore'
const { BiometricAuthTypeKey, BiometricAuthRequestedKey, BiometricAuthEnabledKey } = PersonStoreKeys

const settings = liveValue<BiometricSettings>({
  biometricAuthRequested: false,
  biometricAuthEnabled: false,
  biometricAuthType: null,
  lastAuthCompletion: 0,
})

const merge = (values: Partial<BiometricSettings>) => settings.set({ ...settings.get(), ...values })

function write(): Promise<void> {
  const { biometricAuthRequested, biometricAuthEnabled } = settings.get()
  return storage.set(
    storageKey,
    JSON.stringify({ state: { biometricAuthRequested, biometricAuthEnabled }, version: 1 }),
  )
}

/** Earlier versions kept each setting by itself. */
async function migrateFromOldStorage(): Promise<void> {
  const keys = [BiometricAuthTypeKey, BiometricAuthRequestedKey, BiometricAuthEnabledKey]
  try {
    const [type, requested, enabled] = await Promise.all(keys.map(storage.get))
    if (!type && !requested && !enabled) return
    merge({
      biometricAuthRequested: JSON.parse(requested || 'false') === true,
      biometricAuthEnabled: JSON.parse(enabled || 'false') === true,
    })
    // The old ones go last, so that the lock is stored at every moment.
    await write()
    await storage.multiRemove(keys)
    LogManager.info('Biometric', 'Migration complete, old keys removed')
  } catch (error) {
    LogManager.error(`BiometricStore migration failed: ${error instanceof Error ? error.message : error}`)
  }
}

async function restore(): Promise<void> {
  const stored = await storage.get(storageKey)
  if (!stored) return migrateFromOldStorage()
  const { biometricAuthRequested, biometricAuthEnabled } = JSON.parse(stored).state
  merge({ biometricAuthRequested, biometricAuthEnabled })
}

/** The lock's settings, shared by the lock itself and the screen where it is switched on. */
export const BiometricStore = {
  /** Resolves once the settings of the last run are known again. */
  restored: restore().catch((error) => LogManager.error(error, { message: 'The lock setting is not readable' })),

  get isEnabled() {
    return settings.get().biometricAuthEnabled
  },

  /** Merges some settings into the present ones. */
  set(values: Partial<BiometricSettings>): void {
    merge(values)
    if ('biometricAuthRequested' in values || 'biometricAuthEnabled' in values) {
      write().catch((error) => LogManager.error(error, { message: 'The lock setting could not be stored' }))
    }
  },
}

export const useBiometricSettings = (): BiometricSettings => useSyncExternalStore(settings.listen, settings.get)
