import { createContext, type ReactNode, useContext, useMemo, useState } from 'react'
import { afterLoadOf } from '../service/cache/changes_during_load'
import { type PagedOptions, useChatApiPaginator } from '../service/cache/paged_reads'
import { type Conversation, sortByLastMessage } from '../service/conversations/conversation'
import { type ConversationFilter, getConversationsRequestArgs } from '../service/conversations/conversation_requests'
import { getRequestQueryKey } from '../service/requests/request_args'

export function useConversations(
  { chat_group_graph_id, group_source_app_name }: ConversationFilter,
  settings?: PagedOptions,
) {
  const args = getConversationsRequestArgs({ chat_group_graph_id, group_source_app_name })
  const { data, ...query } = useChatApiPaginator<Conversation>(args, {
    ...settings,
    structuralSharing: afterLoadOf(getRequestQueryKey(args)),
  })
  return { ...query, conversations: useMemo(() => sortByLastMessage(data), [data]) }
}

type ListState = Pick<
  ReturnType<typeof useConversations>,
  | 'conversations'
  | 'hasPages'
  | 'isLoading'
  | 'isFetching'
  | 'isFetched'
  | 'isRefetching'
  | 'isError'
  | 'error'
  | 'hasNextPage'
  | 'fetchNextPage'
  | 'isFetchingNextPage'
  | 'isFetchNextPageError'
>

interface ListContextValue extends ListState {
  args: ConversationFilter
  refetch: () => Promise<unknown>
}

/** Outside a provider, changes go to the list without a filter. */
const ListContext = createContext<ListContextValue>({
  args: {},
  conversations: [],
  hasPages: false,
  isLoading: true,
  isFetching: false,
  isFetched: false,
  isRefetching: false,
  isError: false,
  error: null,
  hasNextPage: false,
  isFetchingNextPage: false,
  isFetchNextPageError: false,
  refetch: async () => null,
  fetchNextPage: () => {
    throw new Error('Function not implemented.')
  },
})

interface ActiveRow {
  /** The row whose actions were opened last. */
  activeConversationId: string | undefined
  setActiveConversationId: (id: string) => void
}

/** Apart from the list, which changes with everything that is read: no row has to be drawn again for that. */
const ActiveRowContext = createContext<ActiveRow>({
  activeConversationId: undefined,
  setActiveConversationId: () => {},
})

export const useActiveRow = () => useContext(ActiveRowContext)

export const useConversationsContext = () => ({ ...useContext(ListContext), ...useActiveRow() })

interface ProviderProps {
  args?: ConversationFilter | undefined
  settings?: PagedOptions
  children: ReactNode
}

export function ConversationsContextProvider({ args = {}, settings, children }: ProviderProps) {
  const [activeConversationId, setActiveConversationId] = useState<string>()
  const activeRow = useMemo(() => ({ activeConversationId, setActiveConversationId }), [activeConversationId])
  const list = { ...useConversations(args, settings), args }
  return (
    <ActiveRowContext value={activeRow}>
      <ListContext value={list}>{children}</ListContext>
    </ActiveRowContext>
  )
}
