import { AccessibilityInfo, type TextInstance } from 'react-native'
import { appIsLocked } from './app_lock'

/**
 * Says aloud what others see: nothing while the app is locked. It waits for what is being read, which moves along with the
 * focus.
 */
export function announce(text: string): void {
  if (!appIsLocked.get()) AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true })
}

/** Lets a screen reader go on from there. */
export const readFrom = (text: TextInstance): void => AccessibilityInfo.sendAccessibilityEvent(text, 'focus')
