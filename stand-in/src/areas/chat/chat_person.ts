// What the chat knows of the person who is signed in, and their way to its live channels.
import { Refusal } from '../../frame/answers.ts'
import type { Routes } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import type { Attributes } from '../../frame/record_store.ts'
import { ageOf } from '../people/index.ts'
import { appOf, chatGroupOf, leads, sourcesOf } from './chat_groups.ts'
import { conversationsOf } from './conversation_records.ts'
import { conversationChannel, personChannel } from './events.ts'

/**
 * Shapes an answer like a record without putting it in the store.
 */
const unstored = (type: string, id: string, attributes: Attributes) => ({ type, id, attributes, relationships: {} })

/**
 * Both apps are listed, whether or not the person leads anything. Someone who leads one chatting
 * group and no team gets create_conversations true for "Groups" and false for "Didivizo".
 */
function appGrants(ask: Ask) {
  const led = sourcesOf(ask, ask.person).filter((source) => leads(ask, source, ask.person))
  const grant = (app_name: string) =>
    unstored('AppGrant', app_name, { app_name, create_conversations: led.some((source) => appOf(source) === app_name) })
  return ask.list([grant('Groups'), grant('Didivizo')])
}

const chatGroups = (ask: Ask) => sourcesOf(ask, ask.person).map((source) => chatGroupOf(ask, source))

/**
 * Looks only among the person's own sources, so a group that they don't chat in gives the same 404
 * as one that doesn't exist.
 */
function chatGroup(ask: Ask) {
  const group = chatGroups(ask).find(({ id }) => id === ask.params['id'])
  if (!group) throw new Refusal(404, `There is no Group ${ask.params['id']}`)
  return ask.show(group)
}

function checkAge(ask: Ask) {
  const { person, store } = ask
  const stated_date = String(ask.input.attributes['stated_date'])
  // A missing date becomes the text "undefined", which doesn't parse, so it is refused here too.
  if (Number.isNaN(Date.parse(stated_date))) throw new Refusal(422, 'is not a date', 'stated_date')
  // Has to come before ageOf, which reads the person. A plain year-month-day text is parsed as
  // midnight UTC, and toISOString gives UTC as well, so the day doesn't shift with the machine's
  // time zone.
  store.change(person, { attributes: { birthdate: new Date(stated_date).toISOString().slice(0, 10) } })
  // By the church's calendar, wherever this machine stands.
  const today = new Date(ask.now().toLocaleString('en-US', { timeZone: String(ask.church.attributes['time_zone']) }))
  // An age that can't be told counts as 0 and fails. Exactly 13 passes.
  const passed = (ageOf(person, today) ?? 0) >= 13
  store.change(person, { attributes: { age_qualification_status: passed ? 'qualified' : 'disqualified' } })
  return ask.show(unstored('AgeCheck', person.id, { stated_date, status: passed ? 'passed' : 'failed' }), {
    status: 201,
  })
}

function authorizeVexo(ask: Ask) {
  // Only the leading "http" is replaced, so "http:" becomes "ws:" and "https:" becomes "wss:".
  const wss_url = `${ask.origin.replace(/^http/, 'ws')}/vexo`
  return ask.show(unstored('VexoToken', ask.world.vexo.issueConnectToken(), { wss_url }), { status: 201 })
}

export function personRoutes(on: Routes): void {
  const forPeople = { token: 'person' } as const
  // The spread makes a copy, so the stored church keeps its own type.
  on.get('/chat/v2/', (ask) => ask.show({ ...ask.church, type: 'ChatOrganization' }), forPeople)
  on.get('/chat/v2/me', (ask) => ask.show({ ...ask.person, type: 'ChatPerson' }))
  on.get('/chat/v2/me/app_grants', appGrants)
  on.get('/chat/v2/me/groups', (ask) => ask.list(chatGroups(ask)))
  on.get('/chat/v2/me/groups/:id', chatGroup)
  // Metrics are accepted and not kept.
  on.post('/chat/v2/me/metrics', () => undefined, forPeople)
  on.post('/chat/v2/me/vexo_authorize', authorizeVexo, forPeople)
  // A person hears their own channel and that of each conversation in their list. For a child
  // conversationsOf is empty, which leaves only the first.
  on.subscribeTokens('/chat/v2/me/vexo_subscribe', (ask) => [
    personChannel(ask.person),
    ...conversationsOf(ask, ask.person).map(conversationChannel),
  ])
  on.post('/people/v2/me/age_checks', checkAge)
}
