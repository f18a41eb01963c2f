import { useEffect } from 'react'
import { LogManager } from '@/core-services/monitoring/log_manager'
import * as phone from '@/platform/device/local_authentication'
import { operatingSystem } from '@/platform/device/operating_system'
import { Alert } from '@/platform/windows/alert'
import { BiometricStore, useBiometricSettings } from './biometric_store'

async function detectType(): Promise<void> {
  const [kinds, isEnrolled] = await Promise.all([phone.supportedBiometrics(), phone.hasEnrolledBiometric()])
  if (kinds.length === 0 || !isEnrolled) return
  const appleName = kinds.includes('face') ? 'Face ID' : 'Touch ID'
  BiometricStore.set({ biometricAuthType: operatingSystem === 'ios' ? appleName : 'biometric authentication' })
}

/** Fails with the system's reason when the phone doesn't recognise its owner. */
async function authenticate(options: phone.AuthenticationOptions): Promise<phone.AuthenticationResult> {
  const result = await phone.authenticate(options)
  if (!result.success) throw new Error(result.error)
  BiometricStore.set({ lastAuthCompletion: Date.now() })
  return result
}

const disable = () => BiometricStore.set({ biometricAuthEnabled: false, biometricAuthRequested: true })

/** What the phone knows its owner by, and the lock that rests on it. */
export function useBiometrics() {
  const { biometricAuthType: type, biometricAuthEnabled: enabled, lastAuthCompletion } = useBiometricSettings()

  // biome-ignore lint/correctness/useExhaustiveDependencies: a switch of the lock is an occasion to look again
  useEffect(() => {
    if (type === null) detectType().catch(() => {})
  }, [type, enabled])

  /** Switches the lock on, once the owner has been recognised. */
  const enroll = async (): Promise<void> => {
    try {
      await authenticate({ promptMessage: `Require ${type} to access Kirkway` })
      BiometricStore.set({ biometricAuthEnabled: true, biometricAuthRequested: true })
    } catch (error) {
      LogManager.warn('useBiometrics.enroll', 'Biometric authentication failed', { error, type })
      Alert.alert('Oops!', `We couldn't access ${type}. Please re-enable in your system settings.`)
      BiometricStore.set({ biometricAuthEnabled: false })
    }
  }

  return { type, enabled, lastAuthCompletion, enroll, disable, authenticate }
}
