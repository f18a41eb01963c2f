import { NativeModules } from 'react-native'
import { prepare } from './preparation'

const mockForesee = jest.fn(async () => {})
jest.mock('./first_screen', () => ({ foreseeFirstScreen: () => mockForesee() }))
jest.mock('@/core-services/session/restore/early_restore', () => ({ restoreFromStorage: async () => true }))
// It asks for the app's state as it loads, which on a phone is later.
jest.mock('@/platform/windows/alert', () => ({}))

test('a start from the icon shows its first picture from storage, though the phone began it in the background', async () => {
  Object.assign(NativeModules.AppState, {
    getConstants: () => ({ initialAppState: 'background' }),
    getCurrentAppState: (answer: (state: object) => void) => queueMicrotask(() => answer({ app_state: 'active' })),
  })
  await prepare()
  expect(mockForesee).toHaveBeenCalled()
})
