import { browserStore } from '../storage/browser_store'
import { offerToTests } from '../testing/test_object'

type Values = Record<string, string>
type UpdateListener = (update: { updatedKeys: string[] }) => void

/** What a test has published stays for the next start. */
const publishedKey = '@RemoteConfiguration:published'

function readPublished(): Values {
  try {
    return { ...JSON.parse(browserStore.getItem(publishedKey) ?? '{}') }
  } catch {
    return {}
  }
}

const published = readPublished()

let defaults: Record<string, string | number | boolean> = {}
let fetched: Values = { ...published }
let active: Values = {}
let status: 'no_fetch_yet' | 'success' = 'no_fetch_yet'
const listeners = new Set<UpdateListener>()

const read = (key: string) => String(active[key] ?? defaults[key] ?? '')

/** Stands in for the service's SDK: it knows the defaults and what tests publish. */
export const remoteConfiguration = {
  async setDefaults(values: typeof defaults) {
    defaults = values
  },
  /** Fetched values count only after `activate`. */
  async fetch(_cacheSeconds: number) {
    fetched = { ...published }
    status = 'success'
  },
  async activate() {
    active = fetched
  },
  getBoolean: (key: string) => /^(1|true|t|yes|y|on)$/i.test(read(key)),
  getNumber: (key: string) => Number(read(key)) || 0,
  getText: read,
  lastFetchStatus: () => status,
  /** Returns the function that ends it. */
  onUpdate(listener: UpdateListener) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
}

offerToTests({
  publishConfiguration(values) {
    Object.assign(published, values)
    browserStore.setItem(publishedKey, JSON.stringify(published))
    if (listeners.size > 0) fetched = { ...published }
    for (const listener of [...listeners]) listener({ updatedKeys: Object.keys(values) })
  },
})
