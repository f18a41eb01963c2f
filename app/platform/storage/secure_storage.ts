import * as SecureStore from 'expo-secure-store'

const options: SecureStore.SecureStoreOptions = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK }

/** Some Androids refuse for a moment, and whoever has no token is signed out. */
async function readPatiently(key: string): Promise<string | null> {
  for (const pause of [200, 800]) {
    try {
      return await SecureStore.getItemAsync(key, options)
    } catch {
      await new Promise((resolve) => setTimeout(resolve, pause))
    }
  }
  return SecureStore.getItemAsync(key, options)
}

/** The system's keychain: readable after the first unlock, without asking the person. */
export const secureStorage = {
  get: readPatiently,
  set: (key: string, value: string): Promise<void> => SecureStore.setItemAsync(key, value, options),
  remove: (key: string): Promise<void> => SecureStore.deleteItemAsync(key, options),
}
