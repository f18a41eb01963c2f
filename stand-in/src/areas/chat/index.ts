// The chat: conversations of groups and teams.
import type { Area } from '../../frame/area.ts'
import { cast } from '../../samples/cast.ts'
import { attachmentRoutes } from './attachments.ts'
import { personRoutes } from './chat_person.ts'
import { conversationRoutes } from './conversations.ts'
import { creationRoutes } from './creation.ts'
import { detailRoutes } from './details.ts'
import { sendMessage } from './events.ts'
import { helpRoutes, setThreadedReplies } from './help.ts'
import { addLongConversation } from './message_samples.ts'
import { messageRoutes } from './messages.ts'
import { recordTypes } from './record_types.ts'
import { addChatSamples, addManyConversations } from './samples.ts'

/**
 * What writeInChat takes from outside, where only ids can be named. It has no field for a root.
 */
interface Written {
  /** Ids. */
  conversation: string
  author: string
  text: string
  /**
   * Without it the message gets the time of the world's clock.
   */
  created_at?: string
  attachments?: object[]
}

/**
 * Checked with satisfies, so the object must fit Area while its own narrower types, such as those
 * of the controls, are kept for whoever uses them.
 */
export const chat = {
  types: recordTypes,
  // Each function adds its own routes to the same table.
  routes: (on) => {
    personRoutes(on)
    conversationRoutes(on)
    creationRoutes(on)
    messageRoutes(on)
    attachmentRoutes(on)
    detailRoutes(on)
    helpRoutes(on)
  },
  samples: addChatSamples,
  scenarios: {
    'many-conversations': {
      about: 'Ann has 300 conversations, 7 groups and 24 teams.',
      signedIn: [cast.ann],
      adds: addManyConversations,
    },
    'long-conversation': {
      about: 'Conversation 20 has 2,000 messages and 120 members.',
      signedIn: [cast.ann],
      adds: addLongConversation,
    },
    'unknown-age': { about: 'Nan is signed in, whose age the chat has to ask for.', signedIn: [cast.nan] },
  },
  // Made for one world, on whose store and channels they act. writeInChat replaces the two ids by
  // their records and passes the rest on as attributes, so the message is stored, counted as
  // unread and told by sendMessage, with the same events as any other message sent through it.
  controls: (world) => ({
    setThreadedReplies: ({ enabled }: { enabled: boolean }) => setThreadedReplies(world, enabled),
    /** Somebody writes in a conversation, and its members are told. */
    writeInChat: ({ conversation, author, ...message }: Written) =>
      sendMessage(world, {
        ...message,
        conversation: world.store.get('Conversation', conversation),
        author: world.store.get('Person', author),
      }),
  }),
} satisfies Area
