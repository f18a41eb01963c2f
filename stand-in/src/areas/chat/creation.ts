// Starting a conversation. The area that owns the recipients hands out a payload, which the chat takes back.
import { randomUUID } from 'node:crypto'
import { Refusal } from '../../frame/answers.ts'
import type { Routes } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { type Attributes, refer, refersTo, type StoredRecord } from '../../frame/record_store.ts'
import { myGroup } from '../group-discovery/index.ts'
import { fullName } from '../people/index.ts'
import { membersOfTeam, teamsLedBy } from '../scheduling/teams.ts'
import { graphIdOf, leads, nameOf, peopleOf, teamsWith, unique } from './chat_groups.ts'
import { addConversation } from './conversation_records.ts'
import { tellOfConversation } from './events.ts'

/**
 * Keeps title, sources and person in the store and gives out only the random id, so
 * createConversation takes none of them from the client.
 */
const issuePayload = (ask: Ask, title: string, sources: StoredRecord[]): string =>
  ask.store.add({
    type: 'ConversationPayload',
    id: randomUUID(),
    attributes: { title },
    relationships: { sources: sources.map(refer), person: refer(ask.person) },
  }).id

function groupPayload(ask: Ask) {
  const group = myGroup(ask)
  const { title } = ask.input.attributes
  // The group must have its chat switched on and the person must lead it. Being a member isn't
  // enough.
  if (!group.attributes['chat_enabled'] || !leads(ask, group, ask.person))
    throw new Refusal(403, 'You may not start a conversation here')
  if (typeof title !== 'string' || !title) throw new Refusal(422, "can't be blank", 'title')
  const attributes = { value: issuePayload(ask, title, [group]) }
  // The id is the group's. The payload that createConversation expects is in the value attribute.
  return ask.show({ type: 'ChatConversationPayload', id: group.id, attributes, relationships: {} }, { status: 201 })
}

function createConversation(ask: Ask) {
  const { person, store, world } = ask
  const payload = store.find('ConversationPayload', String(ask.input.attributes['payload']))
  // A payload works only for the person to whom it was issued. For anybody else it gets the same
  // answer as an unknown one.
  if (!payload || !refersTo(payload.relationships['person'], person.id))
    throw new Refusal(422, 'is not valid', 'payload')
  // The payload's attributes hold the title. The sources come from its relationships, as they were
  // when it was issued.
  const conversation = addConversation(world, {
    ...payload.attributes,
    sources: store.related(payload, 'sources'),
    creator: person,
  })
  // Only the creator hears of it now. sendMessage tells the other members when the first message
  // comes.
  tellOfConversation(world, conversation, 'created', [person])
  return ask.show(conversation, { status: 201 })
}

/**
 * A team can belong to several service types. It is grouped under the first one, or under "Other"
 * if it has none.
 */
function teamOption({ store }: Ask, team: StoredRecord): Attributes {
  const serviceTypes = store.related(team, 'service_types')
  const names = serviceTypes.map(nameOf)
  // An acronym takes the first character of each word: "Sunday morning" gives "SM".
  return {
    name: nameOf(team),
    team_name: nameOf(team),
    group: names[0] ?? 'Other',
    service_type_names: names,
    service_type_acronyms: names.map((name) => name.replace(/(\S)\S*\s*/g, '$1').toUpperCase()),
    value: { team_id: Number(team.id), service_type_ids: serviceTypes.map(({ id }) => Number(id)) },
  }
}

function planOption({ id, attributes }: StoredRecord, timeZone: string): Attributes {
  // The day depends on the time zone: two hours after midnight UTC is still the evening before in
  // a zone five hours behind.
  const day = new Date(String(attributes['sort_date'])).toLocaleDateString('en-US', { dateStyle: 'long', timeZone })
  // A plan without a title is named by its day alone, with no dash left over.
  return { value: Number(id), name: [day, attributes['title']].filter(Boolean).join(' – ') }
}

/** One record, of which a client asks for one attribute at a time. */
function servicesChat(ask: Ask) {
  const { person, store, url } = ask
  // Without team_id the split gives one empty text, which is dropped, so there are no teams.
  // "4,,9" gives teams 4 and 9.
  const teams = (url.searchParams.get('team_id') ?? '').split(',').flatMap((id) => (id ? ask.find('Team', id) : []))
  const planId = url.searchParams.get('plan_id')
  // The plan goes last, so its name also ends the title that payload puts together.
  const sources = [...teams, ...(planId ? [ask.find('Plan', planId)] : [])]
  const options = (some: StoredRecord[]) => some.map((team) => teamOption(ask, team))
  // The badge is for leading at least one of the teams asked about, not any other team.
  const member = (one: StoredRecord) => ({
    id: Number(one.id),
    name: fullName(one.attributes),
    avatar: one.attributes['avatar_url'],
    child: one.attributes['child'],
    badges: teams.some((team) => leads(ask, team, one)) ? [{ title: 'Leader' }] : [],
  })
  // Functions, so that only what is asked for is worked out. This matters for payload, which
  // stores a record and can refuse the whole request.
  const answers: Record<string, () => unknown> = {
    teams: () => options(ask.all('Team')),
    my_teams: () => options(teamsWith(ask, person)),
    teams_i_lead: () => options(teamsLedBy(ask, person)),
    // Of a plan: those who serve, without the leaders who don't.
    people: () =>
      unique(teams.flatMap((team) => (planId ? membersOfTeam(ask, team) : peopleOf(ask, team)))).map(member),
    // Teams can share a service type, and without unique its plans would be listed once for each
    // of them.
    plans: () =>
      unique(teams.flatMap((team) => store.related(team, 'service_types')))
        .flatMap((serviceType) => store.owned('Plan', 'service_type', serviceType))
        .map((plan) => planOption(plan, String(ask.church.attributes['time_zone']))),
    group_identifiers: () => sources.map(graphIdOf),
    // Being in one of the teams is enough, as leader or member. With no team at all this refuses,
    // even if a plan is named.
    payload() {
      if (!teams.some((team) => peopleOf(ask, team).includes(person)))
        throw new Refusal(403, 'You are in none of these teams')
      return issuePayload(ask, sources.map(nameOf).join(', '), sources)
    },
  }
  // A client that names no fields gets everything except payload. Once it names some, has()
  // answers true or false and the default no longer applies.
  const wanted = Object.entries(answers).filter(
    ([name]) => ask.query.fields.get('Chat')?.has(name) ?? name !== 'payload',
  )
  const attributes = Object.fromEntries(wanted.map(([name, answer]) => [name, answer()]))
  return ask.show({ type: 'Chat', id: person.id, attributes, relationships: {} })
}

export function creationRoutes(on: Routes): void {
  on.post('/groups/v2/me/groups/:id/chat_conversation_payload', groupPayload, { token: 'person' })
  on.get('/services/v2/chat', servicesChat)
  on.post('/chat/v2/me/conversations', createConversation)
}
