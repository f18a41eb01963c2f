import { isUnread, type NotificationRecord } from './notification_record'

export interface InboxSection {
  title: 'New' | 'Previous'
  isEmpty: boolean
}

/** A line of the inbox: a section's header or a row. */
export type InboxEntry = InboxSection | NotificationRecord

export const isSection = (entry: InboxEntry): entry is InboxSection => !('id' in entry)

/** A notification that can't be shown has no row, but still counts: "Mark all read" is the only way to be rid of it. */
const section = (title: InboxSection['title'], records: NotificationRecord[]): InboxEntry[] => [
  { title, isEmpty: records.length === 0 },
  ...records.filter(({ payload }) => payload?.alert),
]

export function inboxEntries(notifications: NotificationRecord[]): InboxEntry[] {
  const read = notifications.filter((record) => !isUnread(record))
  return [...section('New', notifications.filter(isUnread)), ...(read.length > 0 ? section('Previous', read) : [])]
}
