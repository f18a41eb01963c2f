import type { VexoSubscription } from '@/core-services/live/vexo_client'
import { dig } from '@/core-services/requests/json_api'
import { notificationEvents } from '@/ui-foundation/headers/notification_count'
import { merged, withReadAt } from './held_records'
import { firstPagePath, markAllRead, markRead, markUnread, readPage } from './inbox_api'
import { isUnread, type NotificationRecord, processPayload } from './notification_record'

export interface ListOptions {
  pageLength: number
  /** Holds the unread ones alone, and each answer takes the place of the one before. */
  filterRead: boolean
  autoLoad: boolean
}

interface ListState {
  held: NotificationRecord[]
  initialLoading: boolean
  loading: boolean
  /** Then the list is unknown, not empty. */
  firstLoadFailed: boolean
}

/** "Mark all read" brings an event for each notification: those that come so close together are drawn together. */
const EVENT_GATHERING_TIME = 50

/** One screen's copy of a person's notifications. */
export class NotificationList {
  #state: ListState
  #told: ListState
  #telling: ReturnType<typeof setTimeout> | undefined
  #listeners = new Set<() => void>()
  readonly #firstPath: string | undefined
  #path: string | undefined
  #nextPath: string | undefined
  #hasLoaded = false
  #hasFollowed = false
  #loads = 0
  #newestLoad = Promise.resolve(false)
  readonly #personId: string
  readonly #options: ListOptions

  constructor(personId: string, options: ListOptions) {
    const { pageLength, filterRead, autoLoad } = options
    this.#personId = personId
    this.#options = options
    this.#firstPath = personId ? firstPagePath(personId, pageLength, filterRead) : undefined
    this.#path = this.#firstPath
    this.#state = { held: [], initialLoading: autoLoad, loading: autoLoad, firstLoadFailed: false }
    this.#told = this.#state
  }

  readonly state = (): ListState => this.#told

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener)
    return () => void this.#listeners.delete(listener)
  }

  /** Resolves to whether it succeeded. */
  readonly refetch = (): Promise<boolean> => {
    this.#newestLoad = this.#load(++this.#loads)
    return this.#newestLoad
  }

  async #load(number: number): Promise<boolean> {
    const page = this.#path ? await readPage(this.#path).catch(() => undefined) : undefined
    // An older answer would bring back what has been marked since.
    if (this.#options.filterRead && number !== this.#loads) return this.#newestLoad
    if (page) {
      this.#hasLoaded = true
      this.#nextPath = page.nextPath
      this.#hold(merged(this.#options.filterRead ? [] : this.#state.held, page.records))
    }
    this.#show({ initialLoading: false, loading: false, firstLoadFailed: !this.#hasLoaded })
    return Boolean(page)
  }

  /** For what has happened while no channel told of it. */
  async #catchUp(): Promise<void> {
    if (!this.#firstPath || !this.#hasLoaded || this.#options.filterRead) return void this.refetch()
    const known = new Set(this.#state.held)
    const page = await readPage(this.#firstPath).catch(() => undefined)
    if (!page) return
    const changedMeanwhile = this.#state.held.filter((record) => !known.has(record))
    this.#show({ held: merged([...changedMeanwhile, ...page.records], this.#state.held) })
  }

  readonly loadNextPage = (): void => {
    if (!this.#nextPath || this.#state.loading) return
    this.#path = this.#nextPath
    if (!this.#options.autoLoad) return
    this.#show({ loading: true })
    this.refetch()
  }

  /** Changes the list only once the service has agreed, and resolves to whether it has. */
  async toggleRead(record: NotificationRecord): Promise<boolean> {
    const becomesRead = isUnread(record)
    try {
      await (becomesRead ? markRead(record) : markUnread(record))
    } catch {
      return false
    }
    const readAt = becomesRead ? new Date().toISOString() : null
    this.#show({ held: withReadAt(this.#state.held, readAt, ({ id }) => id === record.id) })
    return true
  }

  /** Changes the list at once, and back when the service doesn't agree: then it fails. */
  async markAllRead(): Promise<void> {
    const now = new Date().toISOString()
    const unread = new Set(this.#state.held.filter(isUnread).map(({ id }) => id))
    this.#show({ held: withReadAt(this.#state.held, now, isUnread) })
    try {
      await markAllRead(this.#personId)
    } catch (error) {
      const wasMarkedHere = ({ id, attributes }: NotificationRecord) => unread.has(id) && attributes.read_at === now
      this.#show({ held: withReadAt(this.#state.held, null, wasMarkedHere) })
      throw error
    }
  }

  /** Follows the person's channel. Returns the function that ends it. */
  follow(channel: VexoSubscription): () => void {
    const on = (event: string, change: (held: NotificationRecord[], document: unknown) => NotificationRecord[]) =>
      channel.bind(event, ({ data }) => {
        this.#hold(change(this.#state.held, data))
        this.#telling ??= setTimeout(() => this.#show({}), EVENT_GATHERING_TIME)
      })
    const bindings = [
      on(notificationEvents.created, (held, document) => merged(held, processPayload(document))),
      on(notificationEvents.updated, (held, document) => {
        const [changed] = processPayload(document)
        return held.map((record) => (changed?.id === record.id ? changed : record))
      }),
      on(notificationEvents.destroyed, (held, document) => held.filter(({ id }) => id !== dig(document, 'data.id'))),
    ]
    let mayHaveMissed = this.#hasFollowed || channel.hasJoined
    this.#hasFollowed = true
    const stopCatchingUp = channel.onJoined(() => {
      if (mayHaveMissed) this.#catchUp()
      mayHaveMissed = true
    })
    return () => {
      stopCatchingUp()
      for (const unbind of bindings) unbind()
    }
  }

  #hold(held: NotificationRecord[]): void {
    this.#state = { ...this.#state, held }
  }

  #show(change: Partial<ListState>): void {
    clearTimeout(this.#telling)
    this.#telling = undefined
    this.#state = { ...this.#state, ...change }
    this.#told = this.#state
    for (const listener of [...this.#listeners]) listener()
  }
}
