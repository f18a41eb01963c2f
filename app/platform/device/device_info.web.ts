import appConfiguration from '@/app.json'
import { storage } from '../storage/storage'
import { operatingSystem } from './operating_system'

const userAgent = globalThis.navigator?.userAgent ?? ''
const [, androidVersion = '15', androidModel = 'Pixel 9'] = /Android ([\d.]+); ([^;)]+)/.exec(userAgent) ?? []
const [, iosVersion = '18_5'] = /iPhone OS ([\d_]+)/.exec(userAgent) ?? []

const phone =
  operatingSystem === 'android'
    ? { brand: 'Google', model: androidModel, modelId: 'tokay', systemName: 'Android', systemVersion: androidVersion }
    : {
        brand: 'Apple',
        model: 'iPhone',
        modelId: 'iPhone17,3',
        systemName: 'iOS',
        systemVersion: iosVersion.replaceAll('_', '.'),
      }

/** The phone that the browser passes for. */
export const deviceInfo = {
  ...phone,
  applicationName: appConfiguration.expo.name,
  appVersion: appConfiguration.expo.version,
  buildNumber: appConfiguration.expo.ios.buildNumber,
}

const idKey = '@Browser:deviceId'

export async function readUniqueDeviceId(): Promise<string | null> {
  const known = await storage.get(idKey)
  if (known) return known
  const id = globalThis.crypto.randomUUID()
  await storage.set(idKey, id)
  return id
}
