import { Suspense } from 'react'
import { NoNetworkModal } from '@/app-shell/no-network/no_network_modal'
import { RemoteDebugging } from '@/app-shell/remote_debugging'
import { AppUpdaterView } from '@/app-shell/updates/app_updater_view'
import { AppObserverProvider } from '@/core-services/monitoring/app_observer_provider'
import { CacheProvider } from '@/core-services/query-cache/cache_provider'
import { GlobalsContextProvider } from '@/core-services/session/globals_context'
import { SessionContextProvider } from '@/core-services/session/session_context'
import { initialWindowMetrics, SafeAreaProvider } from '@/platform/device/display'
import { GestureRoot } from '@/platform/gestures/gesture_root'
import { KeyboardProvider } from '@/platform/gestures/keyboard'
import { keepsSecondTaps } from '@/platform/gestures/second_taps'
import { ActionSheetProvider } from '@/platform/windows/action_sheet'
import { SystemBarsScreen } from '@/platform/windows/system_bars_look'
import { ErrorBoundary } from '@/ui-foundation/errors/error_boundary'
import { MaintenanceModeModal } from '@/ui-foundation/errors/maintenance_mode_modal'
import { AppLaunchingIndicator } from './app_launching_indicator'
import { AppLoginView } from './gate/app_login_view'
import { KeepPostLoginAddress } from './keep_post_login_address'
import { MainNavigationContainer } from './main_navigation_container'
import { SessionListeners } from './session_listeners'
import { SignedInApp } from './signed_in_app'

/** Everything that the app stands on, and the app in it. */
export function ProviderTree() {
  return (
    <AppObserverProvider>
      <KeyboardProvider>
        <GestureRoot role="main" style={{ flex: 1 }} {...keepsSecondTaps}>
          <RemoteDebugging />
          <SafeAreaProvider initialMetrics={initialWindowMetrics}>
            <SystemBarsScreen>
              <ActionSheetProvider>
                <ErrorBoundary>
                  <CacheProvider>
                    <MaintenanceModeModal />
                    <GlobalsContextProvider>
                      <KeepPostLoginAddress />
                      <NoNetworkModal>
                        <AppLaunchingIndicator>
                          <Suspense>
                            <SessionContextProvider>
                              <RemoteDebugging hasSession />
                              <SessionListeners />
                              <ErrorBoundary>
                                <AppUpdaterView>
                                  <MainNavigationContainer>
                                    <AppLoginView>
                                      <SignedInApp />
                                    </AppLoginView>
                                  </MainNavigationContainer>
                                </AppUpdaterView>
                              </ErrorBoundary>
                            </SessionContextProvider>
                          </Suspense>
                        </AppLaunchingIndicator>
                      </NoNetworkModal>
                    </GlobalsContextProvider>
                  </CacheProvider>
                </ErrorBoundary>
              </ActionSheetProvider>
            </SystemBarsScreen>
          </SafeAreaProvider>
        </GestureRoot>
      </KeyboardProvider>
    </AppObserverProvider>
  )
}
