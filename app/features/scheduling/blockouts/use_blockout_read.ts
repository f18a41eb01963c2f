import { standInFor } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { useCurrentOrganizationTimeZone } from '../screen_hooks'
import type { BlockoutDateIds } from '../services_api'
import { type Blockout, newBlockout } from './blockout'
import { read, readManageableMembers, readStored, someoneHoldsCopy } from './blockout_reads'

/** Whoever may not see with whom a blockout could be shared can still have one. */
const noneIfRefused = (failure: unknown) => standInFor<never[]>(failure, { refused: [] })

async function loadBlockout(stored: BlockoutDateIds | undefined, personId: string, zone: string): Promise<Blockout> {
  const [blockout, linkedAccounts, manageableMemberIds] = await Promise.all([
    stored ? readStored(stored, personId, zone) : newBlockout(zone),
    read<Resource[]>('/people/v2/me/connected_people').catch(noneIfRefused),
    readManageableMembers(personId).catch(noneIfRefused),
  ])
  const manageableHouseholdMemberIds = blockout.isOwner ? manageableMemberIds : []
  const isSharedWithHouseholdMembers = await someoneHoldsCopy(manageableHouseholdMemberIds, blockout.group_identifier)
  return {
    ...blockout,
    hasLinkedAccounts: !!linkedAccounts?.length,
    manageableHouseholdMemberIds,
    isSharedWithHouseholdMembers,
  }
}

/** Reads the stored blockout, or begins a new one, with whom it can be shared. */
export function useBlockoutRead(stored: BlockoutDateIds | undefined): () => Promise<Blockout> {
  const personId = useCurrentPerson().id ?? ''
  const timeZone = useCurrentOrganizationTimeZone()
  return () => loadBlockout(stored, personId, timeZone)
}
