import { currentData } from '@/core-services/query-cache/held_answers'
import { newRecordIn } from '@/core-services/query-cache/new_record'
import type { LookUp } from '@/core-services/query-cache/writes'
import { getRequestPath, type RequestParameters, type Resource, relatedId } from '@/core-services/requests/json_api'
import { UnreadableAnswerError } from '@/core-services/requests/read_answer'
import { Request } from '@/core-services/signed-requests/request'
import { toCalendarDate } from '@/date-formatting/calendar_dates'
import { inPhoneZone, inZone } from '@/date-formatting/zoned_time'
import type { BlockoutDateRecord } from '../schedule_records'
import { type BlockoutDateIds, type NewBlockout, servicesPath } from '../services_api'
import { readBlockoutDates } from '../services_reads'
import { type Blockout, newBlockout } from './blockout'
import { NULL_RECURRENCE } from './recurrence'

export const read = async <Data>(path: string, params?: RequestParameters): Promise<Data | undefined> =>
  (await Request.get(getRequestPath({ path, params })))?.data

const blockoutFields =
  'group_identifier,reason,share,repeat_frequency,repeat_interval,repeat_period,repeat_until,person,organization,' +
  'time_zone,organization_name'

export async function readStored(stored: BlockoutDateIds, personId: string, churchZone: string): Promise<Blockout> {
  const { id, blockoutId } = stored
  const [record, date] = await Promise.all([
    read<Resource>(servicesPath`/me/blockouts/${blockoutId}`, { fields: { Blockout: blockoutFields } }),
    read<Resource>(servicesPath`/me/blockouts/${blockoutId}/blockout_dates/${id}`, {
      fields: { BlockoutDate: 'starts_at_utc,ends_at_utc' },
    }),
  ])
  if (!record || !date || !personId) throw new UnreadableAnswerError()
  const { repeat_frequency, repeat_interval, repeat_period, repeat_until } = record.attributes
  const { reason, share, time_zone, organization_name, group_identifier } = record.attributes
  return {
    ...newBlockout(time_zone || churchZone),
    stored,
    starts_at: date.attributes['starts_at_utc'],
    ends_at: date.attributes['ends_at_utc'],
    reason: reason ?? '',
    recurrence: {
      frequency: repeat_frequency ?? NULL_RECURRENCE.frequency,
      interval: repeat_interval,
      period: repeat_period,
      until: repeat_until ? inPhoneZone(toCalendarDate(inZone(repeat_until, 'UTC'))).toDate() : null,
    },
    share: !!share,
    isOwner: relatedId(record, 'person') === personId,
    organizationName: organization_name,
    group_identifier,
  }
}

export async function readManageableMembers(personId: string): Promise<string[]> {
  const members = await read<Resource[]>(servicesPath`/people/${personId}/household_members`, {
    fields: { HouseholdMember: 'schedule_managee_permission' },
  })
  const isManageable = ({ id, attributes }: Resource) =>
    id !== personId && ['granted', 'implicit'].includes(attributes['schedule_managee_permission'])
  return (members ?? []).filter(isManageable).map(({ id }) => id)
}

/** Without a group the condition would be empty, and any blockout of theirs would count as a copy. */
export async function someoneHoldsCopy(memberIds: string[], group_identifier: string | null): Promise<boolean> {
  if (!group_identifier) return false
  const copies = await Promise.all(
    memberIds.map((id) =>
      read<Resource[]>(servicesPath`/me/household_members/${id}/blockouts`, { where: { group_identifier } }),
    ),
  )
  return copies.some((found) => found?.length)
}

const isSameMinute = (a: string, b: string) => Math.abs(Date.parse(a) - Date.parse(b)) < 60_000

/** Also when another phone has changed it alone, by which it has left its blockout. */
export const isStillThere = async ({ id }: BlockoutDateIds, timeZone: string): Promise<boolean> =>
  (await readBlockoutDates(toCalendarDate(inZone(new Date(), timeZone)))).some((date) => date.id === id)

type KnownValues = Pick<NewBlockout, 'starts_at' | 'ends_at' | 'reason'>

export const hasValues = (
  date: Pick<BlockoutDateRecord, 'starts_at' | 'ends_at' | 'reason'>,
  { starts_at, ends_at, reason }: KnownValues,
): boolean =>
  isSameMinute(date.starts_at, starts_at) &&
  isSameMinute(date.ends_at, ends_at) &&
  (date.reason ?? '').trim() === reason.trim()

/** The person's own from the day on which it starts. */
export function datesSince({ starts_at }: Pick<KnownValues, 'starts_at'>, timeZone: string) {
  const day = toCalendarDate(inZone(starts_at, timeZone))
  return { key: ['blockoutDates', day], function: () => readBlockoutDates(day) }
}

/** Those that have these values. */
export const findBlockoutDates = async (values: KnownValues, timeZone: string): Promise<BlockoutDateIds[]> =>
  (await datesSince(values, timeZone).function()).filter((date) => hasValues(date, values))

/** Finds one with these values that wasn't there before. */
export function newDateWith(values: KnownValues, timeZone: string): Promise<LookUp<BlockoutDateIds>> {
  const { key, function: read } = datesSince(values, timeZone)
  const isMeant = (date: BlockoutDateRecord) => hasValues(date, values)
  return newRecordIn(async () => ({ data: await read() }), isMeant, currentData(key))
}

/** Whether that member of the household holds a copy of it. */
export async function isSharedWith(memberId: string, { blockoutId }: BlockoutDateIds): Promise<boolean> {
  const path = servicesPath`/me/blockouts/${blockoutId}`
  const group = (await read<Resource>(path, { fields: { Blockout: 'group_identifier' } }))?.attributes
  return someoneHoldsCopy([memberId], group?.['group_identifier'])
}
