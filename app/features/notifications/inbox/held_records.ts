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

/** The others keep their objects, so that their rows aren't drawn again. */
export const withReadAt = (
  held: NotificationRecord[],
  read_at: string | null,
  applies: (record: NotificationRecord) => boolean,
): NotificationRecord[] =>
  held.map((record) => (applies(record) ? { ...record, attributes: { ...record.attributes, read_at } } : record))
