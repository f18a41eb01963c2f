import type { VexoSubscription } from '@/core-services/live/vexo_client'
import { dig } from '@/core-services/requests/json_api'
import { persistentWork } from '@/core-services/requests/persistent_work'
import { notificationEvents } from '@/ui-foundation/headers/notification_count'
import { GatheredState } from './gathered_state'
import { caughtUp, merged, withReadAt } from './held_records'
import { firstPagePath, markAllRead, markRead, markUnread } from './inbox_api'
import { NotificationPages } from './notification_pages'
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

/** One screen's copy of a person's notifications. */
export class NotificationList {
  readonly #state: GatheredState<ListState>
  readonly #pages: NotificationPages
  readonly #personId: string
  readonly #options: ListOptions
  #newestLoad = Promise.resolve(false)
  #hasFollowed = false

  constructor(personId: string, options: ListOptions) {
    const { pageLength, filterRead, autoLoad } = options
    this.#personId = personId
    this.#options = options
    this.#pages = new NotificationPages(personId ? firstPagePath(personId, pageLength, filterRead) : undefined)
    this.#state = new GatheredState({ held: [], initialLoading: autoLoad, loading: autoLoad, firstLoadFailed: false })
  }

  get state() {
    return this.#state.told
  }

  get subscribe() {
    return this.#state.subscribe
  }

  /** Resolves to whether it succeeded. */
  readonly refetch = (): Promise<boolean> => {
    const load: Promise<boolean> = this.#load(() => load === this.#newestLoad)
    this.#newestLoad = load
    return load
  }

  async #load(isNewest: () => boolean): Promise<boolean> {
    const { filterRead } = this.#options
    const page = await this.#pages.read()
    // An older answer would bring back what has been marked since.
    if (filterRead && !isNewest()) return this.#newestLoad
    if (page) this.#pages.accept(page)
    this.#state.change({
      ...(page && { held: merged(filterRead ? [] : this.#held, page.records) }),
      initialLoading: false,
      loading: false,
      firstLoadFailed: !this.#pages.hasFirst,
    })
    return Boolean(page)
  }

  /** For what has happened while no channel told of it. Resolves to whether that could be read. */
  async #catchUp(): Promise<boolean> {
    if (!this.#pages.hasFirst || this.#options.filterRead) return this.refetch()
    const before = this.#held
    const page = await this.#pages.readFirst()
    if (page) this.#state.change({ held: caughtUp(before, this.#held, page) })
    return Boolean(page)
  }

  readonly loadNextPage = (): void => {
    if (this.#state.latest.loading || !this.#pages.goOn() || !this.#options.autoLoad) return
    this.#state.change({ loading: true })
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
    this.#state.change({ held: withReadAt(this.#held, readAt, ({ id }) => id === record.id) })
    return true
  }

  /** Changes the list at once, and back when the service doesn't agree: then it fails. */
  async markAllRead(): Promise<void> {
    const now = new Date().toISOString()
    const unread = new Set(this.#held.filter(isUnread).map(({ id }) => id))
    this.#state.change({ held: withReadAt(this.#held, now, isUnread) })
    try {
      await markAllRead(this.#personId)
    } catch (error) {
      const wasMarkedHere = ({ id, attributes }: NotificationRecord) => unread.has(id) && attributes.read_at === now
      // The others are read: the service has told of it, and only its answer was lost.
      if (!this.#held.some(wasMarkedHere)) return
      this.#state.change({ held: withReadAt(this.#held, null, wasMarkedHere) })
      throw error
    }
  }

  /** Follows the person's channel. Returns the function that ends it. */
  follow(channel: VexoSubscription): () => void {
    const on = (event: string, change: (held: NotificationRecord[], document: unknown) => NotificationRecord[]) =>
      channel.bind(event, ({ data }) => this.#state.gather({ held: change(this.#held, data) }))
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
    const missed = persistentWork(async () => {
      if (!(await this.#catchUp())) throw new Error('The notifications could not be read')
    })
    const stopListening = channel.onJoined(() => {
      if (mayHaveMissed) missed.run()
      mayHaveMissed = true
    })
    return () => {
      stopListening()
      missed.stop()
      for (const unbind of bindings) unbind()
    }
  }

  get #held(): NotificationRecord[] {
    return this.#state.latest.held
  }
}
