import { whenIdle } from '@/platform/device/idle'
import { storage } from '@/platform/storage/storage'
import { createQueue } from '../app-state/queue'
import { readStoredJson } from './stored_json'

/** Keeps values in the phone's storage, by key. With too many of them, those not used for longest go. */
export class RecencyCache<Value> {
  private readonly prefix: string
  private readonly mostEntries: number
  /** Every change begins with the list that the one before has written. */
  private readonly inTurn = createQueue()
  /** The keys that are being written; undefined stands for all. */
  private changing: (string | undefined)[] = []
  /** Keys that were used since the list was written, the latest last. */
  private used: string[] = []

  constructor(namespace: string, mostEntries: number) {
    this.prefix = `${namespace}:`
    this.mostEntries = mostEntries
  }

  async get(key: string): Promise<Value | undefined> {
    const read = () => readStoredJson<{ value?: Value } | null>(this.prefix + key)
    const isChanging = this.changing.some((one) => one === undefined || one === key)
    // Before it is read: a change that runs meanwhile must not take it for unused.
    this.used.push(key)
    const value = (await (isChanging ? this.inTurn(read) : read()))?.value
    // Nobody has to wait for the list, nor to know when it can't be written.
    if (value) whenIdle(() => this.inTurn(() => this.writeUses()).catch(() => {}))
    else this.used = this.used.filter((one) => one !== key)
    return value
  }

  set(key: string, value: Value): Promise<void> {
    return this.change(key, async () => {
      await storage.set(this.prefix + key, JSON.stringify({ created: new Date(), value }))
      this.used.push(key)
      await this.writeUses()
    })
  }

  clearAll(): Promise<void> {
    return this.change(undefined, async () => {
      const keys = await storage.keys()
      await storage.multiRemove(keys.filter((key) => key.startsWith(this.prefix)))
      this.used = []
      await this.writeList([])
    })
  }

  private async change(key: string | undefined, work: () => Promise<void>): Promise<void> {
    this.changing.push(key)
    try {
      await this.inTurn(work)
    } finally {
      this.changing.splice(this.changing.indexOf(key), 1)
    }
  }

  private get listKey() {
    return `${this.prefix}_lru`
  }

  private async writeUses(): Promise<void> {
    if (this.used.length === 0) return
    const used = new Set(this.used.reverse())
    this.used = []
    const known = (await readStoredJson<string[]>(this.listKey, Array.isArray)) ?? []
    const list = [...known.filter((entry) => !used.has(entry)), ...[...used].reverse()]
    const outdated = list.splice(0, list.length - this.mostEntries)
    await this.writeList(list)
    if (outdated.length > 0) await storage.multiRemove(outdated.map((entry) => this.prefix + entry))
  }

  private writeList(list: string[]): Promise<void> {
    return storage.set(this.listKey, JSON.stringify(list))
  }
}
