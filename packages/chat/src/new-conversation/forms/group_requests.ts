import { type RefObject, useMemo } from 'react'
import type { MemberResource } from '../../display/person'
import { useChatCurrentPerson } from '../../gate/current_person'
import { pathSegment } from '../../host/host'
import { useFirstPageAhead, useSuspensePaginator } from '../../service/cache/paged_reads'
import { freshWhileOpening } from '../../service/cache/query_client'
import { useSuspenseGet } from '../../service/cache/single_reads'
import type { GroupsGroup } from '../../service/conversations/chat_groups'
import type { Conversation } from '../../service/conversations/conversation'
import { conversationPath, getConversationsRequestArgs } from '../../service/conversations/conversation_requests'
import { type ApiClient, useApiClient } from '../../service/requests/api_client'
import type { RequestArgs } from '../../service/requests/request_args'
import { throwResponseError, unlessGone } from '../../service/requests/response_error'
import { createConversation, type IsWanted } from '../services_conversation'
import { useCreation } from './creation'

export type GroupId = number | string

interface Membership {
  id: string
  role: string
  person?: { id: string; firstName: string; lastName?: string | null; avatarUrl?: string; child: boolean } | null
}

const groupPath = (id: GroupId) => `/me/groups/${pathSegment(id)}`

const membersOf = (id: GroupId): RequestArgs => ({
  url: `${groupPath(id)}/memberships`,
  data: {
    perPage: 100,
    include: ['person'],
    fields: { Membership: ['person', 'role'], Person: ['avatar_url', 'name', 'first_name', 'last_name', 'child'] },
  },
  app: 'groups',
})

/** Its members are read beside it. */
export function useGroup(id: GroupId): GroupsGroup {
  useFirstPageAhead(membersOf(id))
  const args: RequestArgs = { url: groupPath(id), data: { fields: { Group: [] } }, app: 'groups' }
  return useSuspenseGet<GroupsGroup>(args, freshWhileOpening).data
}

function toMembers({ role, person }: Membership, ownId: number): MemberResource[] {
  if (!person) return []
  const id = Number(person.id)
  const name = [person.firstName, person.lastName].filter(Boolean).join(' ')
  const titles = [...(role === 'leader' ? ['Leader'] : []), ...(id === ownId ? ['Conversation owner'] : [])]
  return [
    {
      type: 'Member',
      id,
      name,
      avatar: person.avatarUrl,
      child: person.child,
      role,
      source: [],
      badges: titles.map((title) => ({ title })),
    },
  ]
}

export function useGroupMembersForNewConversation({ id }: { id: GroupId }) {
  const ownId = Number(useChatCurrentPerson().id)
  const query = useSuspensePaginator<Membership>(membersOf(id), freshWhileOpening)
  const members = useMemo(() => {
    const data = query.data.flatMap((membership) => toMembers(membership, ownId))
    return {
      data,
      adultMembers: data.filter(({ child }) => !child),
      childMembers: data.filter(({ child }) => child),
      isLeader: data.some((member) => member.id === ownId && member.role === 'leader'),
    }
  }, [query.data, ownId])
  return { ...query, ...members }
}

/** A try whose answer was lost has left an empty one behind, which its maker alone can see. */
async function findEmptyConversations({ chat }: ApiClient, groupId: GroupId) {
  const args = getConversationsRequestArgs({ chat_group_graph_id: `Groups-Group-${groupId}` })
  const { data } = await chat.get<Conversation[]>(args)
  return data.filter((one) => !one.lastMessageCreatedAt)
}

interface GroupCreation {
  groupId: GroupId
  title: string
  triedTitle: RefObject<string | undefined>
  onSuccess: (conversationId: string) => void
}

export function useGroupsConversationCreate({ groupId, title, triedTitle, onSuccess }: GroupCreation) {
  const clients = useApiClient()
  async function create(isWanted: IsWanted) {
    const [empty, { data }] = await Promise.all([
      findEmptyConversations(clients, groupId),
      clients.groups.post<{ value: unknown }>({
        url: `${groupPath(groupId)}/chat_conversation_payload`,
        data: { data: { type: '', attributes: { title } } },
      }),
    ])
    const withTitle = (wanted: string | undefined) => empty.find((one) => one.title === wanted)
    const left = withTitle(title)
    if (left) return left.id
    const corrected = triedTitle.current && withTitle(triedTitle.current)
    if (corrected) await clients.chat.delete({ url: conversationPath(corrected.id) }).catch(unlessGone)
    triedTitle.current = title
    return (await createConversation(clients, data.value, isWanted)).id
  }
  return useCreation((isWanted) => create(isWanted).catch(throwResponseError), onSuccess)
}
