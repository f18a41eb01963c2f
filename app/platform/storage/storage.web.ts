import { browserStore, securePrefix, storedKeys } from './browser_store'

export const storage = {
  /** A browser answers at once. */
  fetchAhead(_keys: readonly string[]): void {},
  get: async (key: string): Promise<string | null> => browserStore.getItem(key),
  set: async (key: string, value: string): Promise<void> => browserStore.setItem(key, value),
  remove: async (key: string): Promise<void> => browserStore.removeItem(key),
  multiRemove: async (keys: readonly string[]): Promise<void> => {
    for (const key of keys) browserStore.removeItem(key)
  },
  keys: async (): Promise<readonly string[]> => storedKeys().filter((key) => !key.startsWith(securePrefix)),
}
