import { makeObservable, observableRef } from 'mobx'
import type { AnyAttributes, Resource } from '@/core-services/requests/json_api'
import { unlessGone } from '@/core-services/requests/request_errors'
import { allToTheirEnd, LostAnswers } from '../data/saving'

/** How one person's items of a kind come to the service. */
export interface ItemRequests<Item extends Resource> {
  /** Resolves to the item as the service knows it from now on. */
  create: (item: Item) => Promise<Pick<Item, 'id' | 'links'>>
  /** Resolves to nothing if the item stays as it was, which the person has been told then. */
  update: (stored: Item, changes: AnyAttributes) => Promise<unknown>
  remove: (stored: Item) => Promise<unknown>
  readAll: () => Promise<Item[]>
}

/** What a person has several of, while it is edited. After a save that has failed in part the next one sends the rest. */
export abstract class EditedItems<Item extends Resource = Resource> {
  /** A new item keeps its own id here for good, so that its row stays. */
  items: Item[]

  /** What the service has, by the id in `items`. */
  protected readonly stored: Map<string, Item>
  private readonly lostAnswers = new LostAnswers()

  constructor(loaded: Item[] = []) {
    this.items = loaded
    this.stored = new Map(loaded.map((item) => [item.id, item]))
    makeObservable(this, { items: observableRef })
  }

  get storedItems(): Item[] {
    return [...this.stored.values()]
  }

  protected abstract requests(personId: string): ItemRequests<Item>
  /** Whether the service is to have it. */
  protected abstract isWanted(item: Item, isNew: boolean): boolean
  /** What another phone may have changed beside that stays out of it. */
  protected abstract changesOf(item: Item, stored: Item): AnyAttributes
  /** Whether a new record may be the one that was sent, whose answer never came. */
  protected abstract isSame(found: Item, sent: Item): boolean
  /** What the service holds in the record that `isSame` has found. */
  protected contentOf(_found: Item, sent: Item): Item['attributes'] {
    return sent.attributes
  }
  /** Another phone has removed the item meanwhile: whether it was typed into here. */
  protected abstract comesBack(changes: AnyAttributes): boolean

  change(id: string, changed: AnyAttributes): void {
    this.items = this.items.map((item) =>
      item.id === id ? { ...item, attributes: { ...item.attributes, ...changed } } : item,
    )
  }

  remove(id: string): void {
    this.items = this.items.filter((item) => item.id !== id)
  }

  get isEdited(): boolean {
    return Object.values(this.getItemUpdates()).some((items) => items.length > 0)
  }

  getItemUpdates() {
    const wanted = this.items.filter((item) => this.isWanted(item, !this.stored.has(item.id)))
    return {
      deleted: [...this.stored.keys()].filter((id) => !wanted.some((item) => item.id === id)),
      added: wanted.filter(({ id }) => !this.stored.has(id)),
      updated: wanted.flatMap((item) => {
        const stored = this.stored.get(item.id)
        const changes = stored ? this.changesOf(item, stored) : {}
        return stored && Object.keys(changes).length > 0 ? [{ item, stored, changes }] : []
      }),
    }
  }

  /** What the service accepts counts as stored, whatever becomes of the rest. */
  async updateListItems(personId: string): Promise<void> {
    await this.lostAnswers.lookUp()
    const requests = this.requests(personId)
    const { deleted, added, updated } = this.getItemUpdates()
    await allToTheirEnd([
      ...deleted.map((id) => this.removeStored(requests, id)),
      ...added.map((item) => this.create(requests, item)),
      ...updated.map((update) => this.update(requests, update)),
    ])
  }

  private async removeStored({ remove }: ItemRequests<Item>, id: string): Promise<void> {
    const stored = this.stored.get(id)
    if (stored) await remove(stored)
    this.stored.delete(id)
  }

  private async create({ create, readAll }: ItemRequests<Item>, item: Item): Promise<void> {
    const { id, links } = await this.lostAnswers.create(create(item), async () => {
      const known = [...this.stored.values()].map(({ id }) => id)
      const found = (await readAll()).find((one) => !known.includes(one.id) && this.isSame(one, item))
      if (found) this.stored.set(item.id, { ...found, attributes: this.contentOf(found, item) })
    })
    this.stored.set(item.id, { ...item, id, links })
  }

  private async update(
    requests: ItemRequests<Item>,
    { item, stored, changes }: { item: Item; stored: Item; changes: AnyAttributes },
  ): Promise<void> {
    try {
      const answer = await requests.update(stored, changes)
      // An empty text is an answer, too.
      if (answer !== undefined)
        this.stored.set(item.id, { ...stored, attributes: { ...stored.attributes, ...changes } })
    } catch (failure) {
      unlessGone(failure)
      this.stored.delete(item.id)
      if (this.comesBack(changes)) await this.create(requests, item)
      else this.remove(item.id)
    }
  }
}
