import { BiometricStore } from '@/app-shell/lock/biometric_store'
import { EnvironmentManager } from '@/core-services/live/environment_manager'
import { ConfigManager } from '@/core-services/monitoring/config_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { initPendo } from '@/core-services/monitoring/product_analytics'
import { PersonStoreKeys } from '@/core-services/session/person_store_keys'
import { restoreFromStorage } from '@/core-services/session/restore/early_restore'
import { readStoredSession } from '@/core-services/session/restore/stored_session'
import { readAhead } from '@/core-services/stored-values/use_async_storage'
import { tokenStore } from '@/core-services/tokens/token_store'
import { currentAppState } from '@/platform/device/app_state'
import { whenInFront } from '@/platform/device/in_front'
import { restartApp } from '@/platform/device/restart'
import { refreshReachability } from '@/platform/network/reachability'
import { storage } from '@/platform/storage/storage'
import { foreseeFirstScreen } from './first_screen'

/** The rest of the app reads these without waiting. */
async function loadWhatEverybodyReads(): Promise<void> {
  const outcomes = await Promise.allSettled([
    ConfigManager.activate(),
    EnvironmentManager.loadEnvironmentPreference(),
    tokenStore.restored,
    BiometricStore.restored,
    readStoredSession(),
    readAhead([PersonStoreKeys.ThemeKey]),
  ])
  for (const outcome of outcomes) if (outcome.status === 'rejected') LogManager.error(outcome.reason)
}

/**
 * For a push an iPhone may start the app before anybody has unlocked the phone since it was switched on. Until then
 * nothing can be read, and whoever opens the app would find nobody signed in: it begins anew for them.
 */
async function phoneWasUnlocked(): Promise<void> {
  await storage.keys().catch(() => new Promise<void>((resolve) => whenInFront(() => void restartApp().catch(resolve))))
}

/** All that the first picture waits for, and none of it for the network. What is left undone goes the long way. */
export async function prepare(): Promise<void> {
  // When first asked, it names the state in which the phone began the app, and corrects itself soon after.
  if (currentAppState() === 'background') await phoneWasUnlocked()
  const reachable = refreshReachability().catch(() => null)
  await loadWhatEverybodyReads()
  try {
    // The restore tells it who uses the app.
    initPendo()
  } catch {
    // The app does without it.
  }
  // Without a connection the app doesn't begin, and in the background it may never be drawn. On its way to the front an
  // iPhone's is inactive.
  if ((await reachable) === false || currentAppState() === 'background') return
  if (await restoreFromStorage()) await foreseeFirstScreen()
}
