import type { Document, Resource } from '../requests/json_api'
import type { LookUp } from './writes'

/**
 * A look-up for a new record: one that wasn't in the list before, and that is meant. `held` is that list, if the cache
 * has all of it.
 */
export async function newRecordIn<Record extends Pick<Resource, 'id'>>(
  read: () => Promise<Document<Record[]>>,
  isMeant: (record: Record) => boolean,
  held?: Record[],
): Promise<LookUp<Record>> {
  const known = new Set((held ?? (await read()).data).map(({ id }) => id))
  // The next try may change it, and lose that answer too.
  let foundId: string | undefined
  return async () => {
    const isIt = (record: Record) => (foundId ? record.id === foundId : !known.has(record.id) && isMeant(record))
    const found = (await read()).data.find(isIt)
    foundId = found?.id
    return found
  }
}
