import {
  applicationName,
  getAndroidId,
  getIosIdForVendorAsync,
  nativeApplicationVersion,
  nativeBuildVersion,
} from 'expo-application'
import * as Device from 'expo-device'
import { operatingSystem } from './operating_system'

export const deviceInfo = {
  brand: Device.brand ?? '',
  model: Device.modelName ?? '',
  /** The maker's code, such as "iPhone17,3". Android has it as the name of the design. */
  modelId: String(Device.modelId ?? Device.designName ?? ''),
  systemName: Device.osName ?? '',
  systemVersion: Device.osVersion ?? '',
  applicationName: applicationName ?? '',
  appVersion: nativeApplicationVersion ?? '',
  buildNumber: nativeBuildVersion ?? '',
}

/** Null for the moment when an iPhone has not been unlocked since it was switched on. */
export async function readUniqueDeviceId(): Promise<string | null> {
  return operatingSystem === 'android' ? getAndroidId() : getIosIdForVendorAsync()
}
