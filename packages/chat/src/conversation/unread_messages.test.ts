import type { Message } from '../messages/message'
import type { Conversation } from '../service/conversations/conversation'
import { showsAllUnread } from './unread_messages'

test.each([
  ['the only unread message', 1, 'A', ['A', 'B'], true],
  ['one of two', 2, 'A', ['A', 'B'], false],
  ['none of the unread ones', 1, 'B', ['A', 'B'], false],
  ['all, and the person has never read there', 2, undefined, ['A', 'B'], true],
])('a thread that shows %s', (_, unreadCount, lastReadMessageSortKey, ids, expected) => {
  const conversation = { unreadCount, conversationMembership: { lastReadMessageSortKey } } as Conversation
  const messages = [...ids.map((id) => ({ id, mine: false })), { id: 'C', mine: true }]
  expect(showsAllUnread(conversation, messages as Message[])).toBe(expected)
})
