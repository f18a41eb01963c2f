import { useEffect, useState } from 'react'
import { setFirstScreenAhead } from '@/core-services/app-state/first_screen_signal'
import { addressForLog } from '@/core-services/monitoring/address_for_log'
import { ConfigManager } from '@/core-services/monitoring/config_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { Uri } from '@/core-services/requests/uri'
import { onAppStateChange } from '@/platform/device/app_state'
import { initialWindowMetrics, SafeAreaProvider } from '@/platform/device/display'
import { whenIdle } from '@/platform/device/idle'
import { useBackButton } from '@/platform/navigation/back_button'
import { onURL } from '@/platform/navigation/links'
import { refreshReachability } from '@/platform/network/reachability'
import { splashCoversStart } from '@/platform/windows/splash'
import { AppLaunchingIndicator } from './app_launching_indicator'
import { followIncomingLink } from './first_screen'
import { goBack } from './go_back'
import { useIsOnlyApp } from './only_app'
import { prepare } from './preparation'
import { ProviderTree } from './provider_tree'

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
    LogManager.info('_handleOpenURL', `Deep link event: ${addressForLog(url)}`)
    followIncomingLink(url)
  })
  // Nothing shows them, so a script that doesn't come is no loss.
  const callOffDevTools = whenIdle(() => import('./dev_tools').catch(() => {}))
  return () => {
    callOffDevTools()
    stopUpdates()
    stopWatching()
    stopListening()
  }
}

export function App() {
  const [configActivated, setConfigActivated] = useState(() => isActivatedAlready)
  const isOnlyApp = useIsOnlyApp()
  /** Everything below is built anew when it changes. */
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

  if (configActivated && isOnlyApp) return <ProviderTree key={remoteConfigRefreshKey} />
  if (splashCoversStart) return null
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <AppLaunchingIndicator />
    </SafeAreaProvider>
  )
}
