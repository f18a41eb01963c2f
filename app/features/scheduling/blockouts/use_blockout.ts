import { useEffect, useState } from 'react'
import type { Resource } from '@/core-services/requests/json_api'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { useCurrentOrganizationTimeZone } from '../screen_hooks'
import type { BlockoutDateIds } from '../services_api'
import { type Blockout, newBlockout } from './blockout'
import { read, readManageableMembers, readStored, someoneHoldsCopy } from './blockout_reads'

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
