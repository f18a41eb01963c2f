import { setHost } from './host'

/** A phone whose storage holds these texts. Returns the storage, to look into. */
export function hostWithStorage(texts: Record<string, string> = {}) {
  const stored = new Map(Object.entries(texts))
  setHost({
    storage: {
      get: async (key) => stored.get(key) ?? null,
      set: async (key, value) => void stored.set(key, value),
      keys: async () => [...stored.keys()],
    },
    copyText: async () => {},
    Alert: { alert() {} },
    useColorScheme: () => 'light',
    PlatformModal: () => null,
    WebView: () => null,
  })
  return stored
}
