// What the calendar and the signups have in common.
import type { StoredRecord } from '../../../frame/record_store.ts'
import type { RecordType, View } from '../../../frame/record_types.ts'

export const zoneOfChurch: RecordType = {
  shows: 'Organization',
  called: 'Organization',
  attributes: ({ attributes: { time_zone } }) => ({ time_zone }),
}

export const isAhead = (time: unknown, { now }: View): boolean => Date.parse(String(time)) > now().getTime()

/** The value names campuses with commas between them; "0" stands for events that have none. */
export const atCampus = (relationship: string) => (event: StoredRecord, value: string) => {
  const held = [event.relationships[relationship] ?? []].flat().map(({ id }) => id)
  return value.split(',').some((id) => (id === '0' ? held.length === 0 : held.includes(id)))
}
