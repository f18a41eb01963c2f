import { type ReactNode, useContext, useId, useState } from 'react'
import { ReadAhead } from '@/core-services/query-cache/read_ahead'
import { useRead } from '@/core-services/query-cache/reads'
import { ofLoginAge } from '@/core-services/session/person_names'
import { PersonStore } from '@/core-services/session/person_store'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { GroupContext } from '../data/group_context'
import { GroupDetailSkeleton } from '../parts/group_detail_skeleton'
import { Screen } from '../parts/screen'
import { useDeferredSortBy } from '../parts/sorting'
import { FullGroupMembersList } from './full_group_members_list'
import { DEFAULT_ORDER, sortOptions } from './member_list_rules'
import { readsOfMembers } from './members_api'
import { UnderAgeUser } from './under_age_user'

/** The members tab of the group in `GroupContext`. Children don't see members. */
export function FullGroupMembers() {
  const [wasOfAge] = useState(() => !PersonStore.person || ofLoginAge(PersonStore.person))
  const opening = useId()
  return (
    <Screen>
      <Loaded what="this group" icon="groups" loading={<GroupDetailSkeleton member graphic="circle" />}>
        <Members wasOfAge={wasOfAge} opening={opening} />
      </Loaded>
    </Screen>
  )
}

function Members({ wasOfAge, opening }: { wasOfAge: boolean; opening: string }) {
  const [sortBy, setSortBy] = useDeferredSortBy('groups.memberships.sortBy', DEFAULT_ORDER, sortOptions)
  const { group, refetch } = useContext(GroupContext)
  return (
    <>
      {group && wasOfAge && <ReadAhead hooks={readsOfMembers(group, sortBy)} />}
      <UnlessChild wasOfAge={wasOfAge} opening={opening}>
        {group && <FullGroupMembersList group={group} sortBy={sortBy} setSortBy={setSortBy} refetchGroup={refetch} />}
      </UnlessChild>
    </>
  )
}

interface UnlessChildProps {
  wasOfAge: boolean
  opening: string
  children: ReactNode
}

/** The service is asked at every opening: the birthdate may have changed since the last one. */
function UnlessChild({ wasOfAge, opening, children }: UnlessChildProps) {
  const { data: isOfAge } = useRead({ key: ['ageCheck', opening], function: () => PersonStore.fetchRemoteOfAge() })
  return isOfAge ? children : <UnderAgeUser recentChange={wasOfAge} />
}
