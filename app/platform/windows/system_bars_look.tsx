import { NavigationBar } from 'expo-navigation-bar'
import { type ReactNode, useSyncExternalStore } from 'react'
import { StatusBar, StyleSheet } from 'react-native'
import { Screen, ScreenContainer } from 'react-native-screens'
import { liveValue } from '../device/live_value'
import { operatingSystem } from '../device/operating_system'
import type { SystemBarsLook } from './system_bars'
import { forgetSystemWindows } from './window_order'

const shownLook = liveValue<SystemBarsLook>({ statusBar: 'light', navigationBar: 'light', hidden: false })

export function showSystemBars(look: SystemBarsLook) {
  shownLook.set(look)
  StatusBar.setBarStyle(`${look.statusBar}-content`, true)
  StatusBar.setHidden(look.hidden, 'fade')
  if (operatingSystem === 'ios') return
  NavigationBar.setStyle(look.navigationBar)
  NavigationBar.setHidden(look.hidden)
}

/** Around the whole app: an iPhone takes orders for the status bar only from its windows, and asks the screens. */
export function SystemBarsScreen({ children }: { children: ReactNode }) {
  const { statusBar, hidden } = useSyncExternalStore(shownLook.listen, shownLook.get)
  if (operatingSystem !== 'ios') return children
  return (
    <ScreenContainer style={styles.fill}>
      <Screen
        activityState={2}
        statusBarStyle={statusBar}
        statusBarHidden={hidden}
        onTouchStart={forgetSystemWindows}
        style={StyleSheet.absoluteFill}
      >
        {children}
      </Screen>
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
