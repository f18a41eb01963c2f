import { act, render } from '@testing-library/react-native'
import { View } from 'react-native'
import { ActionSheetProvider, showActionSheetWithOptions } from '@/platform/windows/action_sheet'
import { useIsOnlyApp } from './only_app'

function App() {
  if (!useIsOnlyApp()) return null
  return (
    <ActionSheetProvider>
      <View />
    </ActionSheetProvider>
  )
}

test('what the whole app shares works after Android has drawn it anew, and only then taken the former one away', async () => {
  const former = await render(<App />)
  await render(<App />)
  await former.unmount()
  await act(() => expect(() => showActionSheetWithOptions({ options: ['Call'] }, () => {})).not.toThrow())
})
