// A conversation's people, and what its leaders can do to it.
import { jsonApi, Refusal } from '../../frame/answers.ts'
import type { Routes } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { pageOf } from '../../frame/documents.ts'
import type { StoredRecord } from '../../frame/record_store.ts'
import { fullName } from '../people/index.ts'
import { leadsConversation, myConversation, peopleOfConversation } from './conversation_records.ts'
import { tellOfConversation } from './events.ts'

/**
 * Lists children as well, marked by child, although they can't open the conversation themselves.
 */
function members(ask: Ask) {
  const conversation = myConversation(ask)
  const records = peopleOfConversation(ask, conversation).map((person): StoredRecord => {
    const { first_name, last_name, avatar_url: avatar, child } = person.attributes
    // Checked against all the sources, so the leader of one team is a leader in the whole
    // conversation.
    const leads = leadsConversation(ask, conversation, person)
    const standing = { role: leads ? 'leader' : 'member', badges: leads ? [{ title: 'Leader' }] : [] }
    const attributes = { name: fullName(person.attributes), first_name, last_name, avatar, child, ...standing }
    // Made for this answer only and not stored. The id is the person's, so the same person keeps
    // it in every conversation.
    return {
      type: 'ChatMember',
      id: person.id,
      attributes,
      relationships: { person: { type: 'ChatPerson', id: person.id } },
    }
  })
  // A limit in the address takes precedence over the page size that the query would give.
  const perPage = Number(ask.url.searchParams.get('limit') ?? ask.query.perPage)
  return jsonApi(pageOf(records, ask, { ...ask.query, perPage }, ask.url))
}

/**
 * The gate for both update and remove. Whoever isn't a member is already refused by
 * myConversation, with its own message.
 */
function ledConversation(ask: Ask): StoredRecord {
  const conversation = myConversation(ask)
  if (!leadsConversation(ask, conversation, ask.person)) throw new Refusal(403, 'Only leaders may do this')
  return conversation
}

function update(ask: Ask) {
  const conversation = ledConversation(ask)
  // What was sent goes over what is stored, so a request with only replies_disabled keeps the
  // title and passes the check below. Other fields that were sent are not taken over.
  const { title, replies_disabled } = { ...conversation.attributes, ...ask.input.attributes }
  if (typeof title !== 'string' || !title) throw new Refusal(422, "can't be blank", 'title')
  ask.store.change(conversation, { attributes: { title, replies_disabled: Boolean(replies_disabled) } })
  // Comes after the change, because the event carries the conversation's attributes.
  tellOfConversation(ask.world, conversation, 'updated')
  return ask.show(conversation)
}

function remove(ask: Ask): undefined {
  const conversation = ledConversation(ask)
  // Told before the removal, while the members and the last message can still be looked up from
  // the conversation.
  tellOfConversation(ask.world, conversation, 'destroyed')
  ask.store.remove(conversation)
}

export function detailRoutes(on: Routes): void {
  const one = '/chat/v2/me/conversations/:id'
  on.get(`${one}/members`, members)
  on.patch(one, update)
  on.delete(one, remove)
}
