// What the app, or the login, has ended over. Apart, since each start asks for it, long before the chat is loaded.
import type { Message } from './message'
import type { StoredUnsent } from './stored_unsent'

export { isNewMessage } from './message'

export const UNSENT_KEY = 'chat_unsent_messages'

/** The person's messages that nobody has been sending since the login began, until they are told. */
export const brokenOff = (stored: unknown, personId: string, begun: number): StoredUnsent[] =>
  (Array.isArray(stored) ? (stored as StoredUnsent[]) : []).filter(
    ({ record, keptAt, isTold }) => !isTold && record?.author?.id === personId && keptAt < begun,
  )

export const asTold = (told: StoredUnsent): StoredUnsent => ({ ...told, isTold: true })

/** Whether the service holds what was sent, as far as its words and files tell. */
export const isSameMessage = (
  { sentAfter = '', text, attachments }: Message,
  stored: Pick<Message, 'id' | 'mine' | 'text' | 'attachments'>,
): boolean =>
  stored.mine &&
  stored.id > sentAfter &&
  stored.text === text &&
  (attachments ?? []).every(({ id }) => stored.attachments?.some((one) => one.id === id))
