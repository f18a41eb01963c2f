import { act, render, screen } from '@testing-library/react-native'
import { themeDark } from 'brindo/theme-context'
import { type GestureResponderEvent, Platform, StyleSheet, View } from 'react-native'
import { namelessButtons } from '@/core-services/testing/talkback'
import { keepsSecondTaps } from '../gestures/second_taps'
import { ActionSheetProvider, showActionSheetWithOptions } from './action_sheet'
import { drawnTheme } from './drawn_theme'

/** Whether the app keeps a tap at one place from whatever lies there. */
const isTapKept = () =>
  keepsSecondTaps.onStartShouldSetResponderCapture({ nativeEvent: { pageX: 300, pageY: 700 } } as GestureResponderEvent)

test('choices take no second tap; where the app draws them they are dark in the dark theme, and each button has a name', async () => {
  await render(
    <ActionSheetProvider>
      <View />
    </ActionSheetProvider>,
  )
  drawnTheme.current = themeDark
  // On a busy machine the moment would be over.
  jest.spyOn(performance, 'now').mockReturnValue(0)
  expect(isTapKept()).toBe(false)
  await act(async () => showActionSheetWithOptions({ options: ['Call'] }, () => {}))
  // The second tap on what has opened them chooses nothing.
  expect(isTapKept()).toBe(true)
  // An iPhone has its own.
  if (Platform.OS === 'ios') return
  const { color } = StyleSheet.flatten(screen.getByText('Call').props.style)
  expect(color).toBe(themeDark.text1)
  expect(namelessButtons(screen.container)).toEqual([])
})
