import { phoneZone } from 'datetime-fmt/moment'
import { inDeviceZone } from '../text/dates'
import { isNewMessage, isReply, isThreadRoot, type Message } from './message'

export interface MessageItem extends Message {
  /** The top message of somebody else's run. */
  renderAuthor: boolean
  lastInGroup: boolean
  myLatestInConversation: boolean
  isReplyShadowMessage: false
  /** "next" is the message below, "prev" the one above. */
  nextRendersAuthor: boolean | undefined
  nextIsReplyShadowMessage: boolean
  threadPosition: 'first' | 'center' | 'last' | null
  prevIsMyReply: boolean | undefined
  nextIsMyReply: boolean | undefined
}

/** The preview of a thread's root, above a reply that stands apart from it. */
export interface ReplyShadowItem {
  type: 'ReplyShadowMessage'
  id: string
  messageId: string
  isReplyShadowMessage: true
  nextRendersAuthor: boolean
}

export type ListItem = MessageItem | ReplyShadowItem | { type: 'DateSeparator'; id: string; date: string }

const LONGEST_PAUSE_IN_A_RUN = 300_000

// The date library is too slow to ask it for thousands of messages whenever one arrives.
let days = new WeakMap<Message, string>()
let zoneOfDays = ''

function dayOf(message: Message): string {
  if (zoneOfDays !== phoneZone()) {
    zoneOfDays = phoneZone()
    days = new WeakMap()
  }
  const day = days.get(message) ?? inDeviceZone(message.createdAt).format('YYYY-MM-DD')
  days.set(message, day)
  return day
}

function breaksBetween(older: Message | undefined, newer: Message | undefined) {
  if (!older || !newer) return { day: true, thread: true, run: true }
  const day = dayOf(older) !== dayOf(newer)
  const thread = day || (older.replyRootId ?? null) !== (newer.replyRootId ?? null)
  const isPause = Date.parse(newer.createdAt) - Date.parse(older.createdAt) > LONGEST_PAUSE_IN_A_RUN
  // A deleted message names nobody, and what follows would be by nobody, too.
  const isNamed = !older.deletedAt || Boolean(newer.deletedAt)
  return { day, thread, run: thread || isPause || !isNamed || older.author?.id !== newer.author?.id }
}

function threadPositionOf(message: Message, endsHere: boolean): MessageItem['threadPosition'] {
  if (isThreadRoot(message)) return endsHere ? null : 'first'
  return endsHere ? 'last' : 'center'
}

interface Grouping {
  /** Newest first. */
  ms: Message[]
  inReplyScreen: boolean
  repliesEnabled?: boolean
}

/** The items of the inverted list, from the bottom up. */
export function groupMessages({ ms, inReplyScreen, repliesEnabled = false }: Grouping): ListItem[] {
  // One that wasn't sent says so itself, and stands below those that were.
  const myLatest = ms.find((message) => message.mine && !(message.error && isNewMessage(message)))
  return ms.flatMap((message, index) => {
    const { id, replyRootId } = message
    const [older, newer] = [ms[index + 1], ms[index - 1]]
    const [above, below] = [breaksBetween(older, message), breaksBetween(message, newer)]
    const renderAuthor = !message.mine && above.run
    const isOnLine = !inReplyScreen && Boolean(replyRootId)
    const items: ListItem[] = [
      {
        ...message,
        renderAuthor,
        lastInGroup: below.run,
        myLatestInConversation: message === myLatest,
        isReplyShadowMessage: false,
        nextRendersAuthor: newer && !newer.mine && below.run,
        nextIsReplyShadowMessage: repliesEnabled && !!newer && isReply(newer) && below.thread,
        threadPosition: isOnLine ? threadPositionOf(message, below.thread) : null,
        prevIsMyReply: isOnLine ? older?.mine : undefined,
        nextIsMyReply: isOnLine ? newer?.mine : undefined,
      },
    ]
    if (repliesEnabled && replyRootId && isReply(message) && above.thread) {
      const shadow = { id: `${id}-${replyRootId}`, messageId: replyRootId, nextRendersAuthor: renderAuthor }
      items.push({ type: 'ReplyShadowMessage', isReplyShadowMessage: true, ...shadow })
    }
    if (above.day) items.push({ type: 'DateSeparator', id: `day-divider-${id}`, date: dayOf(message) })
    return items
  })
}
