import { useContext, useEffect, useState } from 'react'
import { ReadAhead } from '@/core-services/query-cache/read_ahead'
import { ofLoginAge } from '@/core-services/session/person_names'
import { PersonStore } from '@/core-services/session/person_store'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { GroupContext } from '../data/group_context'
import { GroupDetailSkeleton } from '../parts/group_detail_skeleton'
import { LoadFailed } from '../parts/load_failed'
import { Screen } from '../parts/screen'
import { useDeferredSortBy } from '../parts/sorting'
import { FullGroupMembersList } from './full_group_members_list'
import { DEFAULT_ORDER, sortOptions } from './member_list_rules'
import { readsOfMembers } from './members_api'
import { UnderAgeUser } from './under_age_user'

/** The members tab of the group in `GroupContext`. */
export const FullGroupMembers = () => (
  <Screen>
    <Loaded loading={<GroupDetailSkeleton member graphic="circle" />}>
      <AgeVerifiedGroupListWrapper />
    </Loaded>
  </Screen>
)

type AgeCheck = 'running' | 'ofAge' | 'underAge' | 'failed'

/** Children don't see members. The service is asked every time: the birthdate may have changed since the sign-in. */
function AgeVerifiedGroupListWrapper() {
  const [wasOfAge] = useState(() => !PersonStore.person || ofLoginAge(PersonStore.person))
  const [sortBy, setSortBy] = useDeferredSortBy('groups.memberships.sortBy', DEFAULT_ORDER, sortOptions)
  const { group, refetch } = useContext(GroupContext)
  const [check, setCheck] = useState<AgeCheck>('running')
  useEffect(() => {
    if (check !== 'running') return
    PersonStore.fetchRemoteOfAge().then(
      (isOfAge) => setCheck(isOfAge ? 'ofAge' : 'underAge'),
      () => setCheck('failed'),
    )
  }, [check])

  if (check === 'failed') return <LoadFailed onPress={() => setCheck('running')} />
  if (check === 'underAge') return <UnderAgeUser recentChange={wasOfAge} />
  if (check === 'running') return <GroupDetailSkeleton member graphic="circle" />
  if (!group) return null
  return (
    <>
      <ReadAhead hooks={readsOfMembers(group, sortBy)} />
      <FullGroupMembersList group={group} sortBy={sortBy} setSortBy={setSortBy} refetchGroup={refetch} />
    </>
  )
}
