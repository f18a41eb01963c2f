import { applicationId } from 'expo-application'
import { httpFetch } from '../network/http'
import { deviceInfo } from './device_info'
import { operatingSystem } from './operating_system'
import { isNewerVersion } from './semantic_version'

/** Asks the app store for its version. Fails when the store can't be reached or doesn't say. */
export async function lookUpStoreVersion(): Promise<{ needsUpdate: boolean }> {
  const offered = operatingSystem === 'ios' ? await readAppStore() : await readPlayStore()
  if (!offered) throw new Error('The app store named no version.')
  return { needsUpdate: isNewerVersion(offered, deviceInfo.appVersion) }
}

async function readAppStore(): Promise<string | undefined> {
  const response = await httpFetch(`https://itunes.apple.com/lookup?bundleId=${applicationId}`)
  return (await response.json()).results?.[0]?.version
}

/** The store has no interface for this; its page holds the version in a list of lists. */
async function readPlayStore(): Promise<string | undefined> {
  const response = await httpFetch(`https://play.google.com/store/apps/details?id=${applicationId}&hl=en`)
  return /\[\[\["(\d+(?:\.\d+)+)"\]\]/.exec(await response.text())?.[1]
}
