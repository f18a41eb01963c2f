import type { NotificationPage } from './inbox_api'
import type { NotificationRecord } from './notification_record'

const timeOf = ({ attributes }: NotificationRecord) => String(attributes.created_at ?? '')

const newestFirst = (a: NotificationRecord, b: NotificationRecord) =>
  Number(timeOf(a) < timeOf(b)) - Number(timeOf(a) > timeOf(b))

/**
 * Newest first, each once, and those of one time as they stand. A held record wins over its copy: it may know of a
 * later change.
 */
export function merged(held: NotificationRecord[], arrived: NotificationRecord[]): NotificationRecord[] {
  const byId = new Map<string, NotificationRecord>()
  for (const record of [...held, ...arrived]) if (!byId.has(record.id)) byId.set(record.id, record)
  return [...byId.values()].sort(newestFirst)
}

/**
 * After the first page was read anew: `before` was held when it was asked for. What should be on that page by its time
 * and isn't has been withdrawn.
 */
export function caughtUp(
  before: NotificationRecord[],
  held: NotificationRecord[],
  { records, nextPath }: NotificationPage,
): NotificationRecord[] {
  const known = new Set(before)
  const listed = new Set(records.map(({ id }) => id))
  const last = records.at(-1)
  const isCovered = (record: NotificationRecord) => !nextPath || (last !== undefined && timeOf(record) > timeOf(last))
  const changedMeanwhile = held.filter((record) => !known.has(record))
  const stillThere = held.filter((record) => known.has(record) && (listed.has(record.id) || !isCovered(record)))
  return merged([...changedMeanwhile, ...records], stillThere)
}

/** The others keep their objects, so that their rows aren't drawn again. */
export const withReadAt = (
  held: NotificationRecord[],
  read_at: string | null,
  applies: (record: NotificationRecord) => boolean,
): NotificationRecord[] =>
  held.map((record) => (applies(record) ? { ...record, attributes: { ...record.attributes, read_at } } : record))
