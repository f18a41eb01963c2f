import { storage } from '@/platform/storage/storage'
import { createQueue } from '../app-state/queue'
import { readStoredJson } from './stored_json'

/** Keeps values in the phone's storage, by key. With too many of them, those not used for longest go. */
export class RecencyCache<Value> {
  private readonly prefix: string
  private readonly mostEntries: number
  /** Every change begins with the list that the one before has written. */
  private readonly inTurn = createQueue()

  constructor(namespace: string, mostEntries: number) {
    this.prefix = `${namespace}:`
    this.mostEntries = mostEntries
  }

  async get(key: string): Promise<Value | undefined> {
    const entry = await this.inTurn(() => readStoredJson<{ value?: Value } | null>(this.prefix + key))
    const value = entry?.value
    // Nobody has to wait for the list, nor to know when it can't be written.
    if (value) this.inTurn(() => this.moveToEnd(key)).catch(() => {})
    return value
  }

  set(key: string, value: Value): Promise<void> {
    return this.inTurn(async () => {
      await storage.set(this.prefix + key, JSON.stringify({ created: new Date(), value }))
      await this.moveToEnd(key)
    })
  }

  clearAll(): Promise<void> {
    return this.inTurn(async () => {
      const keys = await storage.keys()
      await storage.multiRemove(keys.filter((key) => key.startsWith(this.prefix)))
      await this.writeList([])
    })
  }

  private get listKey() {
    return `${this.prefix}_lru`
  }

  private async moveToEnd(key: string): Promise<void> {
    const known = (await readStoredJson<string[]>(this.listKey, Array.isArray)) ?? []
    const list = [...known.filter((entry) => entry !== key), key]
    const outdated = list.splice(0, list.length - this.mostEntries)
    await this.writeList(list)
    if (outdated.length > 0) await storage.multiRemove(outdated.map((entry) => this.prefix + entry))
  }

  private writeList(list: string[]): Promise<void> {
    return storage.set(this.listKey, JSON.stringify(list))
  }
}
