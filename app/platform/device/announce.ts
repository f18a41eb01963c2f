import { AccessibilityInfo } from 'react-native'
import { appIsLocked } from './app_lock'

/**
 * Says aloud what others see: nothing while the app is locked. It waits for what is being read, which moves along with the
 * focus.
 */
export function announce(text: string): void {
  if (!appIsLocked.get()) AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true })
}
