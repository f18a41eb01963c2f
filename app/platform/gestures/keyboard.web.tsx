import { ScrollView } from 'brindo'
import type { ComponentRef, ReactNode, Ref } from 'react'
import { View } from 'react-native'
import type { KeyboardAvoidingViewProps, KeyboardAwareScrollViewProps } from 'react-native-keyboard-controller'

// A browser scrolls to the focused field by itself, and shows no keyboard over the page.

export const KeyboardProvider = ({ children }: { children: ReactNode }) => children

export function KeyboardAwareScrollView({
  bottomOffset: _bottomOffset,
  disableScrollOnKeyboardHide: _disableScrollOnKeyboardHide,
  enabled: _enabled,
  extraKeyboardSpace: _extraKeyboardSpace,
  mode: _mode,
  ScrollViewComponent: _ScrollViewComponent,
  ...props
}: KeyboardAwareScrollViewProps & { ref?: Ref<ComponentRef<typeof ScrollView>> }) {
  return <ScrollView {...props} />
}

export function KeyboardAvoidingView({ style, children, testID }: KeyboardAvoidingViewProps) {
  return (
    <View style={style} testID={testID}>
      {children}
    </View>
  )
}

/** Only a field loses the focus: a pressed button keeps it. */
export function dismissKeyboard() {
  if (hasFocusedField()) (document.activeElement as HTMLElement).blur()
}

export const useKeyboardIsOpen = (): boolean => false

/** Whether somebody writes somewhere. */
export const hasFocusedField = (): boolean =>
  ['INPUT', 'TEXTAREA'].includes(globalThis.document?.activeElement?.tagName ?? '')

/** A browser moves the focus when the mouse goes down, before the click. */
export const keepsFieldFocused: object = { onMouseDown: (event: Event) => event.preventDefault() }
