import type { AnyAttributes, Resource } from '@/core-services/requests/json_api'
import { spelled } from '@/ui-foundation/spelled'
import {
  type ContactKind,
  createPersonItem,
  deletePersonItem,
  RefusedInput,
  setupPersonForEditing,
  updatePersonItem,
} from '../../data/person_requests'
import { EditedItems, type ItemRequests } from '../edited_items'
import { contactKinds } from './contact_kinds'

/** The service may write an item in its own way: "+1 (312) 555-0199" for "3125550199". */
const plain = (text: string) => text.toLowerCase().replace(/[^\p{L}\p{N}]/gu, '')

/** The phone numbers, e-mail addresses or addresses of one person while they are edited. */
export class ContactList extends EditedItems {
  readonly kind: ContactKind

  private readonly leaving = new Set<string>()
  /** By the ids of the items: of two, the last chosen counts. */
  private readonly readings = new Map<string, Promise<void>>()
  private nextId = 1000

  constructor(kind: ContactKind, loaded?: Resource[]) {
    super(loaded)
    this.kind = kind
  }

  textOf({ attributes }: Resource): string {
    return attributes[contactKinds[this.kind].displayField] ?? ''
  }

  spokenTextOf(item: Resource): string {
    const text = this.textOf(item).replaceAll('\n', ' ')
    return this.kind === 'PhoneNumber' ? spelled(text) : text
  }

  add(): void {
    const { itemDefaults } = contactKinds[this.kind]
    this.items = [...this.items, { type: this.kind, id: `new${this.nextId++}`, attributes: itemDefaults }]
  }

  /** With what is still being read. What was typed into the item meanwhile counts. */
  fillIn(id: string, details: Promise<AnyAttributes>): void {
    const before = this.items.find((item) => item.id === id)
    const isLast = () => this.readings.get(id) === reading
    const reading = details.then((read) => {
      if (isLast() && before && this.items.includes(before)) this.change(id, read)
    })
    const forget = () => isLast() && this.readings.delete(id)
    this.readings.set(id, reading)
    reading.then(forget, forget)
  }

  async areFilledIn(): Promise<void> {
    await Promise.all(this.readings.values()).catch((cause) => {
      throw new RefusedInput('The address couldn’t be completed. Please choose it again.', { cause })
    })
  }

  /** For a save it is gone already, though its row is still closing. */
  beginRemoval(id: string): void {
    this.leaving.add(id)
  }

  setNewPrimary(id: string): void {
    this.items = this.items.map((item) => ({ ...item, attributes: { ...item.attributes, primary: item.id === id } }))
  }

  protected requests(personId: string): ItemRequests<Resource> {
    const { kind } = this
    return {
      // The country's name is the service's to tell.
      create: async ({ attributes: { country_name, ...attributes } }) => ({
        id: await createPersonItem(personId, kind, attributes),
      }),
      update: ({ id }, changes) =>
        updatePersonItem(personId, kind, id, changes).catch((failure) => {
          // The service sees to the former primary one by itself, and may refuse to be told.
          if (this.comesBack(changes) || !(failure instanceof RefusedInput)) throw failure
          return changes
        }),
      remove: ({ id }) => deletePersonItem(personId, kind, id),
      readAll: async () => (await setupPersonForEditing(personId))[contactKinds[kind].personKey] ?? [],
    }
  }

  protected isWanted(item: Resource, isNew: boolean): boolean {
    return !this.leaving.has(item.id) && (!isNew || this.textOf(item).trim() !== '')
  }

  /** The parts of an address belong together. */
  protected changesOf({ attributes }: Resource, { attributes: before }: Resource): AnyAttributes {
    const { location, primary, ...text } = contactKinds[this.kind].itemDefaults
    const differs = (name: string) =>
      name === 'primary' ? !attributes[name] !== !before[name] : attributes[name] !== before[name]
    const names = [['location'], Object.keys(text), ['primary']].filter((group) => group.some(differs)).flat()
    return Object.fromEntries(names.map((name) => [name, attributes[name]]))
  }

  protected isSame(found: Resource, sent: Resource): boolean {
    const [there, here] = [plain(this.textOf(found)), plain(this.textOf(sent))]
    // Before a number the country's code may be new. Mail addresses may end alike.
    return there === here || (this.kind === 'PhoneNumber' && there.endsWith(here))
  }

  /** Not because another item has become the primary one. */
  protected comesBack({ primary, ...others }: AnyAttributes): boolean {
    return primary === true || Object.keys(others).length > 0
  }
}
