import * as SecureStore from 'expo-secure-store'

const options: SecureStore.SecureStoreOptions = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK }

/** Some Androids refuse for a moment, and whoever has no token, or a spent one, is signed out. */
async function patiently<Result>(ask: () => Promise<Result>): Promise<Result> {
  for (const pause of [200, 800, 3000]) {
    try {
      return await ask()
    } catch {
      await new Promise((resolve) => setTimeout(resolve, pause))
    }
  }
  return ask()
}

/** The system's keychain: readable after the first unlock, without asking the person. */
export const secureStorage = {
  get: (key: string): Promise<string | null> => patiently(() => SecureStore.getItemAsync(key, options)),
  set: (key: string, value: string): Promise<void> => patiently(() => SecureStore.setItemAsync(key, value, options)),
  /** Without the pauses, which Android holds while the app is behind. */
  setOnce: (key: string, value: string): Promise<void> => SecureStore.setItemAsync(key, value, options),
  remove: (key: string): Promise<void> => patiently(() => SecureStore.deleteItemAsync(key, options)),
}
