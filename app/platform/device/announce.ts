import { AccessibilityInfo } from 'react-native'

/** Says aloud what others see. It waits for what is being read, which moves along with the focus. */
export const announce = (text: string): void =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true })
