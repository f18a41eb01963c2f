import { offerToTests } from '../testing/test_object'
import { browserStore, securePrefix } from './browser_store'

type Operation = 'get' | 'set' | 'remove'

let broken: readonly Operation[] = []

function requireWorking(operation: Operation) {
  if (broken.includes(operation)) throw new Error('The secure storage is not available.')
}

/** NOT SECURE: a browser has no keychain, so the items lie in clear text. For development and tests only. */
export const secureStorage = {
  async get(key: string): Promise<string | null> {
    requireWorking('get')
    return browserStore.getItem(securePrefix + key)
  },
  async set(key: string, value: string): Promise<void> {
    requireWorking('set')
    browserStore.setItem(securePrefix + key, value)
  },
  setOnce: (key: string, value: string): Promise<void> => secureStorage.set(key, value),
  async remove(key: string): Promise<void> {
    requireWorking('remove')
    browserStore.removeItem(securePrefix + key)
  },
}

offerToTests({
  breakSecureStorage(operations) {
    broken = operations
  },
})
