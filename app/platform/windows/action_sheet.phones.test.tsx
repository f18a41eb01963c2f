import { act, render, screen } from '@testing-library/react-native'
import { themeDark } from 'brindo/theme-context'
import { Platform, StyleSheet, View } from 'react-native'
import { ActionSheetProvider, showActionSheetWithOptions } from './action_sheet'
import { drawnTheme } from './drawn_theme'

test('choices that the app draws itself are dark in the dark theme', async () => {
  await render(
    <ActionSheetProvider>
      <View />
    </ActionSheetProvider>,
  )
  drawnTheme.current = themeDark
  await act(async () => showActionSheetWithOptions({ options: ['Call'] }, () => {}))
  // An iPhone has its own.
  if (Platform.OS === 'ios') return
  const { color } = StyleSheet.flatten(screen.getByText('Call').props.style)
  expect(color).toBe(themeDark.text1)
})
