import type { AccessibilityState } from 'react-native'

/** The state in the names that browsers understand too. */
export const ariaState = ({ busy, checked, disabled, expanded, selected }: AccessibilityState = {}) => ({
  'aria-busy': busy,
  'aria-checked': checked,
  'aria-disabled': disabled,
  'aria-expanded': expanded,
  'aria-selected': selected,
})
