import { getAndroidId, getIosIdForVendorAsync, nativeApplicationVersion, nativeBuildVersion } from 'expo-application'
import * as Device from 'expo-device'
import { operatingSystem } from './operating_system'

export const deviceInfo = {
  brand: Device.brand ?? '',
  model: Device.modelName ?? '',
  systemName: Device.osName ?? '',
  systemVersion: Device.osVersion ?? '',
  appVersion: nativeApplicationVersion ?? '',
  buildNumber: nativeBuildVersion ?? '',
}

/** Null for the moment when an iPhone has not been unlocked since it was switched on. */
export async function readUniqueDeviceId(): Promise<string | null> {
  return operatingSystem === 'android' ? getAndroidId() : getIosIdForVendorAsync()
}
