import { offerToTests } from '../testing/test_object'
import { deviceInfo } from './device_info'
import { isNewerVersion } from './semantic_version'

let offered = deviceInfo.appVersion

/** A browser always has the newest version, unless a test says otherwise. */
export async function lookUpStoreVersion(): Promise<{ needsUpdate: boolean }> {
  return { needsUpdate: isNewerVersion(offered, deviceInfo.appVersion) }
}

offerToTests({
  setStoreVersion(version) {
    offered = version
  },
})
