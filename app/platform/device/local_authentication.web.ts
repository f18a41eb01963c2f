import { openDialog } from '../windows/browser_dialog'
import type { AuthenticationOptions, AuthenticationResult, BiometricKind } from './local_authentication_types'
import { operatingSystem } from './operating_system'

export type { AuthenticationOptions, AuthenticationResult, BiometricKind }

// A page can't ask for a face. In test builds it passes for a phone that can, and whoever looks on answers for it.
const isTestBuild = process.env.EXPO_PUBLIC_KIRKWAY_TEST === '1'
const usualKind: BiometricKind = operatingSystem === 'ios' ? 'face' : 'fingerprint'
const declared = () => globalThis.kirkwayTest?.biometrics ?? {}

/** By what the phone could know its owner. */
export const supportedBiometrics = async (): Promise<BiometricKind[]> =>
  isTestBuild ? (declared().kinds ?? [usualKind]) : []

/** Whether it has learned to. */
export const hasEnrolledBiometric = async (): Promise<boolean> => isTestBuild && (declared().isEnrolled ?? true)

const titles: Record<BiometricKind, string> = { face: 'Face ID', fingerprint: 'Fingerprint', iris: 'Iris' }

/** The system asks for the owner's face or finger, and after some failures for the phone's code. */
export async function authenticate({ promptMessage }: AuthenticationOptions): Promise<AuthenticationResult> {
  const [kind] = await supportedBiometrics()
  if (!kind || !(await hasEnrolledBiometric())) return { success: false, error: 'not_enrolled' }
  const pressed = await openDialog({
    kind: 'alert',
    title: titles[kind],
    message: promptMessage,
    buttons: [{ text: 'Cancel' }, { text: 'It’s me', look: 'strong', focused: true }],
    dismissedAs: 0,
  })
  return pressed === 1 ? { success: true } : { success: false, error: 'user_cancel' }
}
