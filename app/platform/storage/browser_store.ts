// Where both storages of the browser build keep their texts. Under Node: in memory.
const memory = new Map<string, string>()

const memoryStore = {
  getItem: (key: string) => memory.get(key) ?? null,
  setItem: (key: string, value: string) => void memory.set(key, value),
  removeItem: (key: string) => void memory.delete(key),
}

const inBrowser = typeof document !== 'undefined'

export const browserStore: Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> = inBrowser ? localStorage : memoryStore

export const storedKeys = () => (inBrowser ? Object.keys(localStorage) : [...memory.keys()])

/** Set before the keys of secure items, since a token and its saved session share one key. */
export const securePrefix = 'secure:'
