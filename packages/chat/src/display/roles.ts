import { ariaState } from 'brindo/primitives'
import type { AccessibilityProps } from 'react-native'

export const toggleRole = (checked: boolean): AccessibilityProps => ({
  accessibilityRole: 'togglebutton',
  ...ariaState({ checked }),
})

export const radioRole = (selected: boolean): AccessibilityProps => ({
  accessibilityRole: 'radio',
  ...ariaState({ selected }),
})

/** Names the element that heads this one. */
export const belongingTo = (id: string): AccessibilityProps => ({ accessibilityLabelledBy: id })

/** For what can be pressed and has links and buttons inside. */
export const pressableGroupRole: AccessibilityProps = { accessibilityRole: 'button' }
