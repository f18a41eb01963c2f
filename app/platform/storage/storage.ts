import AsyncStorage from '@react-native-async-storage/async-storage'
import { operatingSystem } from '../device/operating_system'

/** In characters. Android gives nothing back that is larger, and refuses every value once it holds 6 MB in all. */
const LARGEST_VALUE = operatingSystem === 'android' ? 2_000_000 : Number.POSITIVE_INFINITY

/** Values that are on their way already, until somebody reads or changes them. */
const ahead = new Map<string, Promise<string | null>>()

export const storage = {
  /** Fetches values that will be read soon, in one answer of the system: each takes its time. */
  fetchAhead(keys: readonly string[]): void {
    const values = AsyncStorage.multiGet(keys).then((entries) => new Map(entries))
    for (const key of keys) {
      const value = values.then((all) => all.get(key) ?? null)
      // Whoever reads it asks again.
      value.catch(() => {})
      ahead.set(key, value)
    }
  },
  get(key: string): Promise<string | null> {
    const read = () => AsyncStorage.getItem(key)
    const value = ahead.get(key)
    ahead.delete(key)
    // A value that is too large for Android fails all that were fetched with it.
    return value ? value.catch(read) : read()
  },
  async set(key: string, value: string): Promise<void> {
    ahead.delete(key)
    if (value.length <= LARGEST_VALUE) return AsyncStorage.setItem(key, value)
    // What it had before is outdated.
    await AsyncStorage.removeItem(key)
    throw new Error('The value is too large for the phone')
  },
  remove(key: string): Promise<void> {
    ahead.delete(key)
    return AsyncStorage.removeItem(key)
  },
  multiRemove(keys: readonly string[]): Promise<void> {
    for (const key of keys) ahead.delete(key)
    return AsyncStorage.multiRemove(keys)
  },
  keys: (): Promise<readonly string[]> => AsyncStorage.getAllKeys(),
}
