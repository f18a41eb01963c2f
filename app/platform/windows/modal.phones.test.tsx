import { render, screen, waitFor } from '@testing-library/react-native'
import { Text } from 'react-native'
import { PlatformModal } from './modal'

// An iPhone that is told to open and to close a window within one drawing does neither, and reports nothing.
jest.mock('react-native/Libraries/Modal/RCTModalHostViewNativeComponent', () => ({
  __esModule: true,
  default: 'ModalHost',
}))

test('a window that never came keeps the one below it from closing for no longer than a moment', async () => {
  const app = (isOpen: boolean, isSending: boolean) => (
    <PlatformModal visible={isOpen} testID="sheet">
      <Text>Half a message</Text>
      <PlatformModal transparent visible={isSending} />
    </PlatformModal>
  )
  await render(app(true, true))
  await screen.rerender(app(true, false))
  await screen.rerender(app(false, false))
  await waitFor(() => expect(screen.queryByTestId('sheet')?.props['visible'] ?? false).toBe(false), { timeout: 5000 })
})
