import { act, render, waitFor } from '@testing-library/react-native'
import { authenticateAsync } from 'expo-local-authentication'
import { BiometricPrompt } from './biometric_prompt'
import { BiometricStore } from './biometric_store'

jest.mock('expo-local-authentication', () => ({
  AuthenticationType: {},
  supportedAuthenticationTypesAsync: async () => [],
  isEnrolledAsync: async () => true,
  authenticateAsync: jest.fn(async () => ({ success: true })),
}))

test('an app that a push has started behind asks for the owner’s face when somebody opens it', async () => {
  BiometricStore.set({ biometricAuthEnabled: true })
  await testPhone.lock()
  await render(<BiometricPrompt />)
  await act(() => new Promise((resolve) => testPhone.timersOfNode.setTimeout(resolve, 200)))
  expect(authenticateAsync).not.toHaveBeenCalled()
  await act(testPhone.unlock)
  await waitFor(() => expect(authenticateAsync).toHaveBeenCalledTimes(1))
})
