import type { StyleProp, ViewStyle } from 'react-native'

export interface DateTimePickerProps {
  value: Date
  /** A date keeps the value's time of day, a time its date. */
  mode: 'date' | 'time' | 'datetime'
  /** On iOS the picker stands in the page; on Android it is a dialog either way, open for as long as it is drawn. */
  display?: 'inline' | 'spinner'
  minimumDate?: Date | undefined
  maximumDate?: Date | undefined
  /** The zone whose days and hours it shows, such as "UTC". The phone's unless given. */
  timeZone?: string | undefined
  /** iOS answers at every change. Android answers once: stop drawing the picker then. */
  onAnswer: (answer: Date | 'dismissed') => void
  /** What is being chosen. */
  accessibilityLabel?: string | undefined
  themeVariant?: 'light' | 'dark' | undefined
  textColor?: string | undefined
  style?: StyleProp<ViewStyle>
  testID?: string | undefined
}
