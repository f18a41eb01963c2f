import { DeviceEventEmitter } from 'react-native'
import { authenticate } from './local_authentication'

/** As Android's module does it: one question at a time, whether the system shows it or not. */
const mockModule = {
  isShown: false,
  answer: undefined as ((result: object) => void) | undefined,
}
jest.mock('expo-local-authentication', () => ({
  AuthenticationType: {},
  authenticateAsync: async () => {
    if (mockModule.answer) return { success: false, error: 'app_cancel' }
    if (mockModule.isShown) return { success: true }
    return new Promise((resolve) => {
      mockModule.answer = resolve
    })
  },
  async cancelAuthenticate() {
    mockModule.answer?.({ success: false, error: 'user_cancel' })
    mockModule.answer = undefined
  },
}))

test('whoever leaves before the question for the finger is there can unlock the app when they are back', async () => {
  const ask = () => authenticate({ promptMessage: 'Unlock Kirkway' })
  const first = ask()
  // A second tap takes no question away.
  expect(await ask()).toEqual({ success: false, error: 'app_cancel' })
  const leaveAndComeBack = () => {
    for (const app_state of ['background', 'active']) DeviceEventEmitter.emit('appStateDidChange', { app_state })
  }
  leaveAndComeBack()
  const second = ask()
  expect(await first).toEqual({ success: false, error: 'user_cancel' })
  leaveAndComeBack()
  mockModule.isShown = true
  expect(await ask()).toEqual({ success: true })
  expect(await second).toEqual({ success: false, error: 'user_cancel' })
})
