// Browsers have other words for these.
import type { AccessibilityProps } from 'react-native'

export const toggleRole = (checked: boolean) => ({ role: 'button', 'aria-pressed': checked }) as AccessibilityProps

export const radioRole = (selected: boolean): AccessibilityProps => ({ role: 'radio', 'aria-checked': selected })

/** As a label it would take the place of the element's own name. */
export const belongingTo = (id: string) => ({ 'aria-describedby': id }) as AccessibilityProps

/** A button would hide the links and buttons inside it from a screen reader. */
export const pressableGroupRole: AccessibilityProps = { role: 'article' }
