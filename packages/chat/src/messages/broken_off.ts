// Apart, since it is asked at each start, long before the chat is loaded.
import type { Unsent } from './stored_unsent'

type Kept = Unsent & { conversationId: string; keptAt: number; isTold?: boolean }

const begun = Date.now()

/** The person's messages that an earlier run didn't get through. Each is told once: `rest` remembers it. */
export function takeBrokenOff(stored: unknown, personId: string): { found: Kept[]; rest: unknown } {
  const all: Kept[] = Array.isArray(stored) ? stored : []
  const found = all.filter(({ record, keptAt, isTold }) => !isTold && record?.author?.id === personId && keptAt < begun)
  if (found.length === 0) return { found, rest: stored }
  return { found, rest: all.map((one) => (found.includes(one) ? { ...one, isTold: true } : one)) }
}
