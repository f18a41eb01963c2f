import { AccessibilityInfo, type HostInstance } from 'react-native'

/** For a screen reader: where what was pressed has gone, it would begin at the top of the screen again. */
export function readOnFrom(place: HostInstance | null): void {
  if (place) AccessibilityInfo.sendAccessibilityEvent(place, 'focus')
}
