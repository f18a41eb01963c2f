import { useEffect, useState } from 'react'
import { getRequestPath, type RequestParameters, type Resource } from '@/core-services/requests/json_api'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { Request } from '@/core-services/signed-requests/request'
import { toCalendarDate } from '@/date-formatting/calendar_dates'
import { inPhoneZone, inZone } from '@/date-formatting/zoned_time'
import { relatedId } from '../schedule_records'
import { useCurrentOrganizationTimeZone } from '../screen_hooks'
import { servicesPath } from '../services_api'
import { type Blockout, type BlockoutDateIds, newBlockout } from './blockout'
import { NULL_RECURRENCE } from './recurrence'

const read = async <Data>(path: string, params?: RequestParameters): Promise<Data | undefined> =>
  (await Request.get(getRequestPath({ path, params })))?.data

const blockoutFields =
  'group_identifier,reason,share,repeat_frequency,repeat_interval,repeat_period,repeat_until,person,organization,' +
  'time_zone,organization_name'

async function readStored(stored: BlockoutDateIds, personId: string, churchZone: string): Promise<Blockout> {
  const { id, blockoutId } = stored
  const [record, date] = await Promise.all([
    read<Resource>(servicesPath`/me/blockouts/${blockoutId}`, { fields: { Blockout: blockoutFields } }),
    read<Resource>(servicesPath`/me/blockouts/${blockoutId}/blockout_dates/${id}`, {
      fields: { BlockoutDate: 'starts_at_utc,ends_at_utc' },
    }),
  ])
  if (!record || !date || !personId) throw new Error('Blockout not found')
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

async function readManageableMembers(personId: string): Promise<string[]> {
  const members = await read<Resource[]>(servicesPath`/people/${personId}/household_members`, {
    fields: { HouseholdMember: 'schedule_managee_permission' },
  })
  const isManageable = ({ id, attributes }: Resource) =>
    id !== personId && ['granted', 'implicit'].includes(attributes['schedule_managee_permission'])
  return (members ?? []).filter(isManageable).map(({ id }) => id)
}

/** Without a group the condition would be empty, and any blockout of theirs would count as a copy. */
async function someoneHoldsCopy(memberIds: string[], group_identifier: string | null): Promise<boolean> {
  if (!group_identifier) return false
  for (const id of memberIds) {
    const path = servicesPath`/me/household_members/${id}/blockouts`
    if ((await read<Resource[]>(path, { where: { group_identifier } }))?.length) return true
  }
  return false
}

async function loadBlockout(stored: BlockoutDateIds | undefined, personId: string, zone: string): Promise<Blockout> {
  const blockout = stored ? await readStored(stored, personId, zone) : newBlockout(zone)
  const [linkedAccounts, manageableHouseholdMemberIds] = await Promise.all([
    read<Resource[]>('/people/v2/me/connected_people'),
    blockout.isOwner ? readManageableMembers(personId) : [],
  ])
  const isSharedWithHouseholdMembers = await someoneHoldsCopy(manageableHouseholdMemberIds, blockout.group_identifier)
  return {
    ...blockout,
    hasLinkedAccounts: !!linkedAccounts?.length,
    manageableHouseholdMemberIds,
    isSharedWithHouseholdMembers,
  }
}

/** The stored blockout, or a new one, with whom it can be shared. Loaded once; neither value is there until then. */
export function useBlockout(stored: BlockoutDateIds | undefined): { blockout?: Blockout; error?: unknown } {
  const personId = useCurrentPerson().id ?? ''
  const timeZone = useCurrentOrganizationTimeZone()
  const [wanted] = useState([stored, personId, timeZone] as const)
  const [result, setResult] = useState({})
  useEffect(() => {
    loadBlockout(...wanted).then(
      (blockout) => setResult({ blockout }),
      (error) => setResult({ error: error || new Error('Blockout not found') }),
    )
  }, [wanted])
  return result
}
