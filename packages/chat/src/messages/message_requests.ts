import { pathSegment } from '../host/host'
import { conversationPath } from '../service/conversations/conversation_requests'
import { getRequestQueryKey } from '../service/requests/request_args'

export const getMessageFields = {
  Message: [
    'text',
    'text_edited_at',
    'mine',
    'attachments',
    'created_at',
    'deleted_at',
    'author',
    'reaction_counts',
    'reply_count',
    'reply_root',
  ],
  Person: ['name', 'avatar'],
  ReactionCount: ['value', 'count', 'mine', 'message_id', 'author_ids'],
}

export const getMessagesInclude = ['author', 'reaction_counts']

/** A conversation's main list, or with a root one of its threads. */
export interface MessageList {
  conversation_id: string
  reply_root_id?: string | null | undefined
}

export const messagePath = (conversationId: string, messageId: string) =>
  `${conversationPath(conversationId)}/messages/${pathSegment(messageId)}`

export const getMessagesRequestArgs = ({ conversation_id, reply_root_id }: MessageList) => ({
  url: reply_root_id
    ? `${messagePath(conversation_id, reply_root_id)}/replies`
    : `${conversationPath(conversation_id)}/messages`,
  data: { perPage: 25, fields: getMessageFields, include: getMessagesInclude },
})

export const getMessagesQueryKey = (list: MessageList) => getRequestQueryKey(getMessagesRequestArgs(list))

type SingleMessage = { conversation_id: string; messageId: string }

export const getMessageRequestArgs = ({ conversation_id, messageId }: SingleMessage) => ({
  ...getMessagesRequestArgs({ conversation_id }),
  url: messagePath(conversation_id, messageId),
})

export const getMessageQueryKey = (message: SingleMessage) => getRequestQueryKey(getMessageRequestArgs(message))
