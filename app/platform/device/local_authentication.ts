import {
  AuthenticationType,
  authenticateAsync,
  isEnrolledAsync,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication'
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

/** The system asks for the owner's face or finger, and after some failures for the phone's code. */
export const authenticate = (options: AuthenticationOptions): Promise<AuthenticationResult> =>
  authenticateAsync(options)
