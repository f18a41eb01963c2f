import {
  AuthenticationType,
  authenticateAsync,
  cancelAuthenticate,
  isEnrolledAsync,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication'
import { onAppStateChange } from './app_state'
import type { AuthenticationOptions, AuthenticationResult, BiometricKind } from './local_authentication_types'

export type { AuthenticationOptions, AuthenticationResult, BiometricKind }

const kinds: Record<AuthenticationType, BiometricKind> = {
  [AuthenticationType.FINGERPRINT]: 'fingerprint',
  [AuthenticationType.FACIAL_RECOGNITION]: 'face',
  [AuthenticationType.IRIS]: 'iris',
}

/** By what the phone could know its owner. */
export const supportedBiometrics = async (): Promise<BiometricKind[]> =>
  (await supportedAuthenticationTypesAsync()).map((type) => kinds[type])

/** Whether it has learned to. */
export const hasEnrolledBiometric = (): Promise<boolean> => isEnrolledAsync()

let staysBehind = 0
onAppStateChange((state) => {
  if (state === 'background') staysBehind += 1
})

/** After how many stays behind the question was asked that is still open. */
let openSince: number | undefined

/** The system asks for the owner's face or finger, and after some failures for the phone's code. */
export async function authenticate(options: AuthenticationOptions): Promise<AuthenticationResult> {
  openSince ??= staysBehind
  const since = openSince
  const result = await authenticateAsync(options)
  const isAskingAlready = !result.success && result.error === 'app_cancel'
  if (isAskingAlready && openSince !== staysBehind) {
    // Android shows no question to an app that has just been put away, and its library waits for the answer for ever.
    await cancelAuthenticate()
    openSince = undefined
    return authenticate(options)
  }
  // By then the next question may be open.
  if (!isAskingAlready && openSince === since) openSince = undefined
  return result
}
