// Reading and writing the messages of a conversation.
import { randomUUID } from 'node:crypto'
import { Refusal } from '../../frame/answers.ts'
import type { Routes } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { refersTo, type StoredRecord } from '../../frame/record_store.ts'
import { fullName } from '../people/index.ts'
import { attachmentsNamed } from './attachments.ts'
import { leadsConversation, membershipIn, membersOfConversation, myConversation } from './conversation_records.ts'
import { conversationChannel, sendMessage, tell } from './events.ts'
import { changeMessage, deleteMessage, setReaction } from './message_changes.ts'
import { attachmentsOf, authorOf, messagesOf, rootOf } from './message_records.ts'

/**
 * Checked both when a reaction is given and when it is taken back.
 */
const reactionValues = ['thumbs_up', 'thumbs_down', 'pray', 'laugh', 'heart']

/** The message that the path names, in a conversation of the asker's. */
function myMessage(ask: Ask, id = ask.params['message']) {
  // The conversation is settled first, so somebody outside it is turned away before the message is
  // looked up.
  const conversation = myConversation(ask)
  const message = ask.find('ChatMessage', id)
  // A message that exists in another conversation is answered as if there were none by that id.
  if (!refersTo(message.relationships['conversation'], conversation.id))
    throw new Refusal(404, `There is no Message ${id}`)
  return { conversation, message }
}

/** Pages follow an id, so that new messages don't shift them. */
function page(ask: Ask, messages: StoredRecord[]) {
  const before = ask.url.searchParams.get('where[id_lt]')
  // Ids are compared as texts, which follows time because they begin with it. The list must come
  // newest first, or the slice below would not take the messages next to the given id.
  const older = before ? messages.filter(({ id }) => id < before) : messages
  // No page is longer than 100, whatever was asked for.
  const shown = older.slice(0, Math.min(ask.query.perPage, 100))
  const hasMore = older.length > shown.length
  // The total counts the whole list, not what is left after the given id. With 250 messages and
  // pages of 100, the first two pages name their last id as the start of the next, and the third,
  // with 50, names none.
  return ask.list(shown, { total_count: messages.length, ...(hasMore && { next: { id_lt: shown.at(-1)?.id } }) })
}

/**
 * Pages through a thread with its root included. If the path names a reply, the page holds that
 * reply alone, as other messages point to the root and not to it.
 */
function replies(ask: Ask) {
  const { conversation, message: root } = myMessage(ask)
  return page(
    ask,
    messagesOf(ask, conversation).filter((one) => one === root || rootOf(ask, one) === root),
  )
}

function post(ask: Ask) {
  const { person: author, world } = ask
  const conversation = myConversation(ask)
  const { text = '', attachments: named, reply_root, idempotent_key } = ask.input.attributes
  // The author is compared too, so two people who happen to send the same key don't get each
  // other's message.
  const isRepeated = (one: StoredRecord) =>
    one.attributes['idempotent_key'] === idempotent_key && authorOf(ask, one) === author
  const known = idempotent_key ? messagesOf(ask, conversation).find(isRepeated) : undefined
  // Comes before the checks below, so a repeated request gets its first message back even if
  // replies have been disabled since. Nothing is sent twice.
  if (known) return ask.show(known)

  // Holds for new messages as well as for answers in a thread.
  if (conversation.attributes['replies_disabled'] && !leadsConversation(ask, conversation, author))
    throw new Refusal(403, 'Only leaders can send messages here')
  if (typeof text !== 'string') throw new Refusal(422, 'must be a text', 'text')
  const attachments = attachmentsNamed(ask, named, text)
  // Can be judged only once the attachments are known, since a message may consist of them alone.
  if (!text && attachments.length === 0) throw new Refusal(422, "can't be blank", 'text')
  // Goes through myMessage, so a root in another conversation is refused before anything is sent.
  const root = reply_root ? myMessage(ask, String((reply_root as { id?: string }).id)).message : undefined
  return ask.show(sendMessage(world, { conversation, author, text, attachments, root, idempotent_key }), {
    status: 201,
  })
}

function edit(ask: Ask) {
  const { message } = myMessage(ask)
  const { text } = ask.input.attributes
  // Stricter than deleting: a leader may delete the message of somebody else, but not rewrite it.
  if (authorOf(ask, message) !== ask.person || message.attributes['deleted_at'])
    throw new Refusal(403, 'You may not change this message')
  // Unlike a new message, an edited one needs text even if it has attachments.
  if (typeof text !== 'string' || !text) throw new Refusal(422, "can't be blank", 'text')
  changeMessage(ask.world, message, { text, text_edited_at: ask.now().toISOString() })
  return ask.show(message)
}

function checkRightToDelete(ask: Ask, conversation: StoredRecord, message: StoredRecord): void {
  if (authorOf(ask, message) !== ask.person && !leadsConversation(ask, conversation, ask.person))
    throw new Refusal(403, 'You may not delete this')
}

function remove(ask: Ask): undefined {
  const { conversation, message } = myMessage(ask)
  checkRightToDelete(ask, conversation, message)
  deleteMessage(ask.world, conversation, message)
}

/**
 * The path names no message, so the attachment is searched for in the whole conversation, and the
 * right to delete is judged by the message that holds it.
 */
function removeAttachment(ask: Ask): undefined {
  const conversation = myConversation(ask)
  const wanted = ask.params['attachment']
  const message = messagesOf(ask, conversation).find((one) => attachmentsOf(one).some(({ id }) => id === wanted))
  if (!message) throw new Refusal(404, `There is no MessageAttachment ${wanted}`)
  checkRightToDelete(ask, conversation, message)
  // Stores a new list without the attachment. The message stays, even if it is left with neither
  // text nor attachments.
  changeMessage(ask.world, message, { attachments: attachmentsOf(message).filter(({ id }) => id !== wanted) })
}

/**
 * Makes the handler for one direction. The two routes differ in nothing but the word that is
 * passed on to setReaction.
 */
const reacting = (change: 'created' | 'destroyed') => (ask: Ask) => {
  const found = myMessage(ask)
  // A missing value becomes the text "undefined", which is not in the list and so is refused.
  const value = String(ask.input.attributes['value'])
  if (!reactionValues.includes(value)) throw new Refusal(422, 'is not a reaction', 'value')
  setReaction(ask.world, { ...found, person: ask.person, value }, change)
  return ask.show(found.message)
}

function readReceipts(ask: Ask) {
  const { conversation, message } = myMessage(ask)
  // The key is compared as a text with the message's id, which is also its sort key. Having read
  // up to this message or any later one counts.
  const hasRead = (member: StoredRecord) =>
    String(membershipIn(ask, conversation, member).attributes['last_read_message_sort_key'] ?? '') >= message.id
  // The author is left out, however far they have read.
  const readers = membersOfConversation(ask, conversation).filter(
    (one) => one !== authorOf(ask, message) && hasRead(one),
  )
  return ask.list(
    readers.map(({ id, attributes }) => ({
      type: 'ReadReceipt',
      id,
      attributes: { name: fullName(attributes), avatar: attributes['avatar_url'] },
      relationships: {},
    })),
  )
}

/**
 * Stores no message: it just tells the conversation's channel. The new id tells one broadcast from
 * the next.
 */
function broadcastTyping(ask: Ask): undefined {
  tell(ask.world, conversationChannel(myConversation(ask)), 'typing.broadcast', {
    id: randomUUID(),
    author_id: ask.person.id,
    author_name: fullName(ask.person.attributes),
    reply_root_id: ask.input.attributes['reply_root_id'] ?? null,
  })
}

export function messageRoutes(on: Routes): void {
  const conversation = '/chat/v2/me/conversations/:id'
  const one = `${conversation}/messages/:message`
  on.get(`${conversation}/messages`, (ask) => page(ask, messagesOf(ask, myConversation(ask))))
  on.post(`${conversation}/messages`, post)
  on.get(one, (ask) => ask.show(myMessage(ask).message))
  on.patch(one, edit)
  on.delete(one, remove)
  on.get(`${one}/replies`, replies)
  on.post(`${one}/react`, reacting('created'))
  on.post(`${one}/unreact`, reacting('destroyed'))
  on.get(`${one}/read_receipts`, readReceipts)
  on.delete(`${conversation}/message_attachments/:attachment`, removeAttachment)
  on.post(`${conversation}/broadcast_typing_status`, broadcastTyping)
}
