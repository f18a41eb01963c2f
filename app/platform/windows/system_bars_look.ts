import { NavigationBar } from 'expo-navigation-bar'
import { StatusBar } from 'react-native'
import { operatingSystem } from '../device/operating_system'

export interface SystemBarsLook {
  /** The colour of clock and battery. */
  statusBar: 'light' | 'dark'
  /** The colour of Android's buttons. */
  navigationBar: 'light' | 'dark'
  hidden: boolean
}

export function showSystemBars({ statusBar, navigationBar, hidden }: SystemBarsLook) {
  StatusBar.setBarStyle(`${statusBar}-content`, true)
  StatusBar.setHidden(hidden, 'fade')
  if (operatingSystem === 'ios') return
  NavigationBar.setStyle(navigationBar)
  NavigationBar.setHidden(hidden)
}
