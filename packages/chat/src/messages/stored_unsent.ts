// What the app may be closed over, in the phone's storage. It outlives the logout, so each says whose it is.
import { chatHost } from '../host/host'
import { asTold, UNSENT_KEY } from './broken_off'
import type { Message } from './message'

/** A new message or an edit that is on its way or has failed. */
export interface Unsent {
  record: Message
  /** The thread on whose screen it was written. */
  replyRootId: string | null
}

export interface StoredUnsent extends Unsent {
  conversationId: string
  keptAt: number
  /** The person knows that it failed. */
  isTold?: boolean
}

const LIFE = 30 * 24 * 3_600_000

const isLiving = (one: Partial<StoredUnsent> | null): boolean =>
  typeof one?.record?.id === 'string' && typeof one.record.text === 'string' && Date.now() - Number(one.keptAt) < LIFE

const change = (changed: (all: StoredUnsent[]) => StoredUnsent[]): void =>
  chatHost().changeStoredValue(UNSENT_KEY, (stored) => changed(Array.isArray(stored) ? stored.filter(isLiving) : []))

const without = (all: StoredUnsent[], conversationId: string, { id, author }: Message) =>
  all.filter(
    (one) => one.conversationId !== conversationId || one.record.id !== id || one.record.author?.id !== author?.id,
  )

export const storeUnsent = (conversationId: string, unsent: Unsent): void =>
  change((all) => [...without(all, conversationId, unsent.record), { ...unsent, conversationId, keptAt: Date.now() }])

export const removeStoredUnsent = (conversationId: string, record: Message): void =>
  change((all) => without(all, conversationId, record))

export const storeAsTold = (conversationId: string, ids: string[]): void =>
  change((all) =>
    all.map((one) => (one.conversationId === conversationId && ids.includes(one.record.id) ? asTold(one) : one)),
  )

/** Nobody is sending it any more. Whether it got through, the service knows by its key. */
const asFailed = ({ record, replyRootId }: Unsent): Unsent => ({
  record: { ...record, pending: false, error: record.error ?? 'Failed to send message' },
  replyRootId,
})

export const readStoredUnsent = (conversationId: string, personId: string): Promise<Unsent[]> =>
  new Promise((resolve) =>
    change((all) => {
      const isOwn = (one: StoredUnsent) => one.conversationId === conversationId && one.record.author?.id === personId
      resolve(all.filter(isOwn).map(asFailed))
      return all.map((one) => (isOwn(one) ? asTold(one) : one))
    }),
  )
