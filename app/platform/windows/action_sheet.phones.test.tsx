import { act, render } from '@testing-library/react-native'
import { View } from 'react-native'
import { ActionSheetProvider, showActionSheetWithOptions } from './action_sheet'

test('choices open after Android has drawn the app anew, and then taken the former one away', async () => {
  const app = (
    <ActionSheetProvider>
      <View />
    </ActionSheetProvider>
  )
  const former = await render(app)
  await render(app)
  await former.unmount()
  await act(() => expect(() => showActionSheetWithOptions({ options: ['Call'] }, () => {})).not.toThrow())
})
