// What the phone keeps for the app, and when it can't give that back. Read in AsyncStorageModule.java,
// RNCAsyncStorage.mm and SecureStoreModule.kt of the two libraries.
import { NativeModules, Platform } from 'react-native'

export const stored: Map<string, string> = globalThis.testPhone?.stored ?? new Map()
export const secrets: Map<string, string> = globalThis.testPhone?.secrets ?? new Map()

type Answer = (errors: { message: string }[] | null, result?: unknown) => void

/** Android hands over its rows in a window of this size, and one that doesn't fit fails the whole question. */
const LARGEST_ROW = 2 ** 21
/** And its database takes no more in all. */
const MOST_BYTES = 6 * 2 ** 20
const isTooLarge = (key: string) => Buffer.byteLength(key + (stored.get(key) ?? '')) > LARGEST_ROW

let isShut = false
/** An iPhone that was switched on opens both only when it has been unlocked once, but may start the app before that. */
export function shutStorage(isWanted = true) {
  isShut = isWanted && Platform.OS === 'ios'
}
const unlessShut =
  <Asked extends unknown[]>(question: (...asked: Asked) => void) =>
  (...asked: Asked) =>
    isShut
      ? queueMicrotask(() => (asked.at(-1) as Answer)([{ message: 'Failed to read manifest' }]))
      : question(...asked)

const questions = {
  multiGet(keys: string[], answer: Answer) {
    const fails = Platform.OS === 'android' && keys.some(isTooLarge)
    queueMicrotask(() =>
      fails
        ? answer([{ message: 'Row too big to fit into CursorWindow' }])
        : answer(
            null,
            keys.map((key) => [key, stored.get(key) ?? null]),
          ),
    )
  },
  multiSet(entries: [string, string][], answer: Answer) {
    const all = [...new Map([...stored, ...entries])]
    const isFull = Platform.OS === 'android' && Buffer.byteLength(all.join('')) > MOST_BYTES
    if (!isFull) for (const [key, value] of entries) stored.set(key, value)
    queueMicrotask(() => answer(isFull ? [{ message: 'database or disk is full' }] : null))
  },
  multiRemove(keys: string[], answer: Answer) {
    for (const key of keys) stored.delete(key)
    queueMicrotask(() => answer(null))
  },
  getAllKeys: (answer: Answer) => queueMicrotask(() => answer(null, [...stored.keys()])),
}
/** Below the library's own JavaScript. */
NativeModules['RNCAsyncStorage'] = {
  multiGet: unlessShut(questions.multiGet),
  multiSet: unlessShut(questions.multiSet),
  multiRemove: unlessShut(questions.multiRemove),
  getAllKeys: unlessShut(questions.getAllKeys),
}
jest.mock('@react-native-async-storage/async-storage', () =>
  jest.requireActual('@react-native-async-storage/async-storage'),
)

let refusals = 0

/** The keychain refuses the next questions: some Androids do so for a moment. */
export function refuseSecrets(times: number) {
  refusals = times
}

const mockSecrets = secrets
jest.mock('expo-secure-store', () => {
  const checked = (key: string) => {
    if (!/^[\w.-]+$/.test(key)) throw new TypeError(`The keychain refuses the key "${key}".`)
    return key
  }
  const requireKey = () => {
    if (mockRefuses()) throw new Error('The system key is not available')
  }
  return {
    async getItemAsync(key: string) {
      requireKey()
      return mockSecrets.get(checked(key)) ?? null
    },
    async setItemAsync(key: string, value: string) {
      requireKey()
      mockSecrets.set(checked(key), value)
    },
    deleteItemAsync: async (key: string) => void mockSecrets.delete(checked(key)),
  }
})

const mockRefuses = () => isShut || (refusals > 0 && refusals-- > 0)
