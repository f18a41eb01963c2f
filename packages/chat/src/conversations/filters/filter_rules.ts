import type { ConversationFilter } from '../../service/conversations/conversation_requests'

export const FilterTypes = {
  All: 'All conversations',
  Groups: 'All my groups',
  Teams: 'All my teams and plans',
  More: 'More',
} as const

export const noFilter: ConversationFilter = { chat_group_graph_id: undefined, group_source_app_name: undefined }

export function filterKindOf({
  chat_group_graph_id,
  group_source_app_name = '',
}: ConversationFilter): keyof typeof FilterTypes {
  if (chat_group_graph_id) return 'More'
  if (/groups/i.test(group_source_app_name)) return 'Groups'
  // The area of the teams has two names.
  return /services|didivizo/i.test(group_source_app_name) ? 'Teams' : 'All'
}

/** The first few, and the active one among them: before all others, where it lies further down. */
export function selectActiveWithFirst<Row>(rows: Row[], count: number, isActive: (row: Row) => boolean): Row[] {
  const activeBeyond = rows.slice(count).filter(isActive).slice(0, 1)
  return [...activeBeyond, ...rows].slice(0, count)
}
