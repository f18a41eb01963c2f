import type { Optional } from 'brindo/primitives'
import { pathSegment } from '../../host/host'

/** What the list is narrowed to: one group or team, or all of an area. */
export type ConversationFilter = Optional<{ chat_group_graph_id: string; group_source_app_name: string }>

/** Also the first member of every list's cache key. */
export const CONVERSATIONS_PATH = '/me/conversations'

export const conversationPath = (id: string) => `${CONVERSATIONS_PATH}/${pathSegment(id)}`

/** What a row of the list needs. */
export const conversationShape = {
  fields: {
    Conversation: [
      'created_at',
      'badges',
      'groups',
      'last_message_author_id',
      'last_message_author_name',
      'last_message_created_at',
      'last_message_text_preview',
      'preview_avatar_urls',
      'member_ability',
      'muted',
      'replies_disabled',
      'title',
      'unread_count',
      'updated_at',
    ],
    ConversationBadge: ['app_name', 'cvn_resource_type', 'text'],
  },
  include: ['badges'],
}

const EVERYTHING = 'mine_or_not_empty'

export function getConversationsRequestArgs(args: ConversationFilter & { gids?: string | undefined } = {}) {
  const { gids, chat_group_graph_id: group, group_source_app_name } = args
  const filter = group ? 'group' : group_source_app_name ? 'group_source_app_name' : EVERYTHING
  return {
    url: CONVERSATIONS_PATH,
    data: { perPage: 20, order: '-last_message', filter, gids, group, group_source_app_name, ...conversationShape },
  }
}

/** By a list's cache key. */
export const isUnfiltered = ([, data]: readonly unknown[]): boolean =>
  (data as { filter?: string } | undefined)?.filter === EVERYTHING
