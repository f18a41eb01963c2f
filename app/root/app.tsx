import { useEffect, useState } from 'react'
import { BiometricStore } from '../app-shell/lock/biometric_store'
import { setFirstScreenAhead } from '../core-services/app-state/first_screen_signal'
import { readAhead } from '../core-services/app-state/use_async_storage'
import { navigationRef } from '../core-services/app-state/visit_port'
import { ConfigManager } from '../core-services/monitoring/config_manager'
import { LogManager } from '../core-services/monitoring/log_manager'
import { initPendo } from '../core-services/monitoring/product_analytics'
import { redactAddress } from '../core-services/requests/address_for_log'
import { EnvironmentManager } from '../core-services/requests/environment_manager'
import { Uri } from '../core-services/requests/uri'
import { restoreFromStorage } from '../core-services/session/early_restore'
import { PersonStoreKeys } from '../core-services/session/person_store_keys'
import { readStoredSession } from '../core-services/session/stored_session'
import { tokenStore } from '../core-services/tokens/token_store'
import { onAppStateChange } from '../platform/app_state'
import { useBackButton } from '../platform/back_button'
import { initialWindowMetrics, SafeAreaProvider } from '../platform/display'
import { onURL } from '../platform/links'
import { refreshReachability } from '../platform/reachability'
import { AppLaunchingIndicator } from './app_launching_indicator'
import { followIncomingLink, foreseeFirstScreen } from './first_screen'
import { ProviderTree } from './provider_tree'

/** All that the first picture waits for: the rest of the app reads these without waiting. */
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

/** Whatever fails here is done the long way, once the app is drawn. */
async function prepare(): Promise<void> {
  const reachable = refreshReachability().catch(() => null)
  await loadWhatEverybodyReads()
  try {
    initPendo()
  } catch {
    // The app does without it.
  }
  // Without a connection the app doesn't begin.
  if ((await reachable) !== false && (await restoreFromStorage())) await foreseeFirstScreen()
}

// It begins at once, so in a browser it is over before anything is drawn.
let isActivatedAlready = false
const preparation = prepare()
  .catch(LogManager.error)
  .then(() => {
    isActivatedAlready = true
  })

/** Nobody waits for these. Returns the function that ends them. */
function startServices(): () => void {
  ConfigManager.fetch()
  const stopUpdates = ConfigManager.setUpRealtimeListener()
  try {
    LogManager.preloadStoredData()
  } catch {
    // The app does without it.
  }
  Uri.setupUniqueId().catch(LogManager.error)
  const stopWatching = onAppStateChange((state) => {
    if (state === 'active') refreshReachability().catch(LogManager.error)
  })
  const stopListening = onURL((url) => {
    LogManager.info('_handleOpenURL', `Deep link event: ${redactAddress(url)}`)
    followIncomingLink(url)
  })
  return () => {
    stopUpdates()
    stopWatching()
    stopListening()
  }
}

function goBack(): boolean {
  const container = navigationRef.current
  if (!container?.canGoBack()) return false
  container.goBack()
  return true
}

export function App() {
  const [configActivated, setConfigActivated] = useState(() => isActivatedAlready)
  /** Another one builds everything anew. */
  const [remoteConfigRefreshKey, setRefreshKey] = useState(0)

  // React Navigation listens to the button on phones only. Screens come later, so they are asked first.
  useBackButton(goBack)

  useEffect(() => {
    preparation.then(() => setConfigActivated(true))
  }, [])

  useEffect(() => {
    if (!configActivated) return
    // Whatever is built anew from here on finds its first screen the long way.
    setFirstScreenAhead(undefined)
    ConfigManager.setOnRefreshAppCallback(() => setRefreshKey((key) => key + 1))
    return startServices()
  }, [configActivated])

  if (configActivated) return <ProviderTree key={remoteConfigRefreshKey} />
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <AppLaunchingIndicator />
    </SafeAreaProvider>
  )
}
