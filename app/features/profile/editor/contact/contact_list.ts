import { makeObservable, observableRef } from 'mobx'
import type { AnyAttributes, Resource } from '@/core-services/requests/json_api'
import { unlessGone } from '@/core-services/requests/request_errors'
import {
  type ContactKind,
  createPersonItem,
  deletePersonItem,
  RefusedInput,
  setupPersonForEditing,
  updatePersonItem,
} from '../../data/person_requests'
import { allToTheirEnd, LostAnswers } from '../../data/saving'
import { contactKinds } from './contact_kinds'

/** The phone numbers, e-mail addresses or addresses of one person while they are edited. */
export class ContactList {
  readonly kind: ContactKind
  /** A new item keeps its own id here for good, so that its row stays. */
  items: Resource[]

  /** What the service has, by the id in `items`. */
  private readonly stored: Map<string, Resource>
  private readonly leaving = new Set<string>()
  private readonly lostAnswers = new LostAnswers()
  private readonly readings = new Set<Promise<void>>()
  private nextId = 1000

  constructor(kind: ContactKind, loaded: Resource[] = []) {
    this.kind = kind
    this.items = loaded
    this.stored = new Map(loaded.map((item) => [item.id, item]))
    makeObservable(this, { items: observableRef })
  }

  textOf({ attributes }: Resource): string {
    return attributes[contactKinds[this.kind].displayField] ?? ''
  }

  add(): void {
    const { itemDefaults } = contactKinds[this.kind]
    this.items = [...this.items, { type: this.kind, id: `new${this.nextId++}`, attributes: itemDefaults }]
  }

  change(id: string, changed: AnyAttributes): void {
    this.items = this.items.map((item) =>
      item.id === id ? { ...item, attributes: { ...item.attributes, ...changed } } : item,
    )
  }

  /** With what is still being read. What was typed into the item meanwhile counts. */
  fillIn(id: string, details: Promise<AnyAttributes>): void {
    const before = this.items.find((item) => item.id === id)
    const reading = details.then((read) => {
      if (before && this.items.includes(before)) this.change(id, read)
    })
    const forget = () => void this.readings.delete(reading)
    this.readings.add(reading)
    reading.then(forget, forget)
  }

  async areFilledIn(): Promise<void> {
    await Promise.all(this.readings).catch((cause) => {
      throw new RefusedInput('The address couldn’t be completed. Please choose it again.', { cause })
    })
  }

  /** For a save it is gone already, though its row is still closing. */
  beginRemoval(id: string): void {
    this.leaving.add(id)
  }

  remove(id: string): void {
    this.items = this.items.filter((item) => item.id !== id)
  }

  setNewPrimary(id: string): void {
    this.items = this.items.map((item) => ({ ...item, attributes: { ...item.attributes, primary: item.id === id } }))
  }

  getItemUpdates() {
    const items = this.items.filter(({ id }) => !this.leaving.has(id))
    const kept = new Set(items.map(({ id }) => id))
    return {
      deleted: [...this.stored].flatMap(([id, item]) => (kept.has(id) ? [] : [{ ...item, id }])),
      added: items.filter((item) => !this.stored.has(item.id) && this.textOf(item).trim()),
      updated: items.filter((item) => Object.keys(this.changesOf(item)).length > 0),
    }
  }

  /** What the service accepts counts as stored, whatever becomes of the rest. */
  async updateListItems(personId: string): Promise<void> {
    await this.lostAnswers.lookUp()
    const { deleted, added, updated } = this.getItemUpdates()
    await allToTheirEnd([
      ...deleted.map(async (item) => {
        await deletePersonItem(personId, this.kind, this.idOf(item))
        this.stored.delete(item.id)
      }),
      ...added.map((item) => this.create(personId, item)),
      ...updated.map(async (item) => {
        const changes = this.changesOf(item)
        try {
          if (await updatePersonItem(personId, this.kind, this.idOf(item), changes)) this.markStored(item, changes)
        } catch (failure) {
          unlessGone(failure)
          await this.bringBack(personId, item)
        }
      }),
    ])
  }

  private async create(personId: string, item: Resource): Promise<void> {
    // The country's name is the service's to tell.
    const { country_name, ...attributes } = item.attributes
    const request = createPersonItem(personId, this.kind, attributes)
    const id = await this.lostAnswers.create(request, () => this.findCreated(personId, item))
    this.stored.set(item.id, { ...item, id })
  }

  /** Another phone has removed the item meanwhile. What was typed here counts, but not that another became primary. */
  private async bringBack(personId: string, item: Resource): Promise<void> {
    const isOnlyDemoted = !item.attributes['primary'] && Object.keys(this.changesOf(item)).join() === 'primary'
    this.stored.delete(item.id)
    if (isOnlyDemoted) this.remove(item.id)
    else await this.create(personId, item)
  }

  /** Another phone may have changed the rest. Only the parts of one address belong together. */
  private changesOf({ id, attributes }: Resource): AnyAttributes {
    const before = this.stored.get(id)?.attributes
    if (!before) return {}
    const { itemDefaults } = contactKinds[this.kind]
    const { location, primary, ...text } = itemDefaults
    const differs = (name: string) =>
      name === 'primary' ? !attributes[name] !== !before[name] : attributes[name] !== before[name]
    const groups = [['location'], Object.keys(text), ['primary']]
    return Object.fromEntries(
      groups.filter((names) => names.some(differs)).flatMap((names) => names.map((name) => [name, attributes[name]])),
    )
  }

  private markStored(item: Resource, changes: AnyAttributes): void {
    const attributes = { ...this.stored.get(item.id)?.attributes, ...changes }
    this.stored.set(item.id, { ...item, id: this.idOf(item), attributes })
  }

  /** For the service. */
  private idOf({ id }: Resource): string {
    return this.stored.get(id)?.id ?? id
  }

  private async findCreated(personId: string, sent: Resource): Promise<void> {
    const person = await setupPersonForEditing(personId)
    const known = [...this.stored.values()].map(({ id }) => id)
    const created = person[contactKinds[this.kind].personKey]?.find(
      (item) => !known.includes(item.id) && this.textOf(item).trim() === this.textOf(sent).trim(),
    )
    if (created) this.stored.set(sent.id, { ...sent, id: created.id })
  }
}
