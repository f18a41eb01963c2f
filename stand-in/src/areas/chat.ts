// What the chat knows of the person who is signed in.
import type { Area } from '../frame/area.ts'

export const chat: Area = {
  types: {
    ChatPerson: {
      shows: 'Person',
      called: 'Person',
      // The pending value falls back on can_chat before it falls back on true, so a person with
      // only can_chat set to false gets false for both. A missing unread count is 0, hence no
      // unread messages.
      attributes: ({ attributes }) => ({
        can_chat: attributes['can_chat'] ?? true,
        can_chat_pending_age_check: attributes['can_chat_pending_age_check'] ?? attributes['can_chat'] ?? true,
        unread_count: attributes['unread_chat_count'] ?? 0,
        unread_messages: Number(attributes['unread_chat_count'] ?? 0) > 0,
      }),
    },
  },
  routes: (on) => {
    on.get('/chat/v2/me', (ask) => ask.show({ ...ask.person, type: 'ChatPerson' }))
  },
}
