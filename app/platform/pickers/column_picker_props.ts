import type { StyleProp, ViewStyle } from 'react-native'

export interface PickerItem {
  label: string
  value: number
}

export interface ColumnPickerProps {
  /** For screen readers. */
  label: string
  items: readonly PickerItem[]
  value: number
  onChange: (value: number) => void
  /** How Android opens the list; iOS has a wheel. */
  mode?: 'dropdown' | 'dialog' | undefined
  color: string
  style?: StyleProp<ViewStyle>
}

/** A value without entry shows as an empty one: a picker would show its first entry, which isn't what is held. */
export const withEntryFor = (value: number, items: readonly PickerItem[]): readonly PickerItem[] =>
  items.some((item) => item.value === value) ? items : [{ label: '', value }, ...items]
