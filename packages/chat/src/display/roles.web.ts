// Browsers have other words for these.
import type { AccessibilityProps } from 'react-native'

export const toggleRole = (checked: boolean) => ({ role: 'button', 'aria-pressed': checked }) as AccessibilityProps

export const radioRole = (selected: boolean): AccessibilityProps => ({ role: 'radio', 'aria-checked': selected })
