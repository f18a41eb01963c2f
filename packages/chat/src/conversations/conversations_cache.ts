import {
  deleteRecordInPagesData,
  type PagesData,
  updateAllRecordsInPagesData,
  updateOrCreateRecordInPagesData,
  updateRecordInPagesData,
} from '../service/cache/pages_data'
import { chatQueryClient } from '../service/cache/query_client'
import type { Conversation } from '../service/conversations/conversation'
import {
  CONVERSATIONS_PATH,
  type ConversationFilter,
  conversationPath,
  conversationShape,
  getConversationsRequestArgs,
} from '../service/conversations/conversation_requests'
import { useApiClient } from '../service/requests/api_client'
import { getRequestQueryKey } from '../service/requests/request_args'

type Pages = PagesData<Conversation> | undefined
type Patch = Partial<Conversation> & { id: string }
type Named = { id?: string | undefined }

const merge = (patch: Patch, current?: Conversation) => ({ ...current, ...patch }) as Conversation

/** Whatever their filter. The shown ones are read again. */
export const invalidateConversationLists = () => chatQueryClient.invalidateQueries({ queryKey: [CONVERSATIONS_PATH] })

/** Keeps the loaded pages of one list right without reading them again. */
export function useConversationsCache({ chat_group_graph_id, group_source_app_name }: ConversationFilter = {}) {
  const apiClient = useApiClient()
  const queryKey = getRequestQueryKey(getConversationsRequestArgs({ chat_group_graph_id, group_source_app_name }))
  const change = (changed: (data: Pages) => Pages) => void chatQueryClient.setQueryData<Pages>(queryKey, changed)

  async function fetchConversation({ id }: Named): Promise<Conversation | undefined> {
    if (!id) return undefined
    try {
      return (await apiClient.chat.get<Conversation>({ url: conversationPath(id), data: conversationShape })).data
    } catch {
      return undefined
    }
  }

  function updateOrCreate(record: Patch | undefined): void {
    if (record?.id) change((data) => updateOrCreateRecordInPagesData({ data, record, processRecord: merge }))
  }

  /** One that no loaded page holds is not added. */
  const updateKnown = (record: Patch) =>
    change((data) => updateRecordInPagesData({ data, record, processRecord: merge }))

  return {
    create: updateOrCreate,
    update: updateOrCreate,
    updateKnown,
    updateAll: (fields: Partial<Conversation>) =>
      change((data) => updateAllRecordsInPagesData({ data, processRecord: (current) => ({ ...current, ...fields }) })),
    destroy({ id }: Named): void {
      if (id) change((data) => deleteRecordInPagesData({ data, record: { id } }))
    },
    async fetchUpdate(named: Named): Promise<void> {
      const record = await fetchConversation(named)
      if (record?.id) updateKnown(record)
    },
    fetchCreate: async (named: Named) => updateOrCreate(await fetchConversation(named)),
    invalidate: () => void chatQueryClient.invalidateQueries({ queryKey }),
  }
}
