// Who comes to an event.
import { jsonApi, Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { refer, refersTo, type StoredRecord, timeOf } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { eventsOf } from '../group-discovery/events.ts'
import { groupOf, groupsOf } from '../group-discovery/index.ts'
import { personOf } from '../group-discovery/members.ts'
import { fullName } from '../people/index.ts'
import { addressedEvent, eventPath, may, recordOf } from './event_view.ts'

/**
 * The keys are the answers that `setAnswer` accepts and also the ids of the `GroupRsvpResponse`
 * records. Each row must keep its order, since `samples` takes it apart by position: first person,
 * second person, short label.
 */
const wordings = {
  awaiting_response: ['I have not decided', 'You have not responded', 'Awaiting response'],
  yes: ['I am going', 'You are going', 'Going'],
  no: ['I am not going', 'You are not going', 'Not going'],
  maybe: ['I might go', 'You might go', 'Maybe'],
  not_sent: ['I was not asked', 'You were not asked', 'Not sent'],
}

/**
 * Keeps one answer for each person and event: a later answer changes the existing record, so its
 * id stays the same.
 */
export function setAnswer(world: World, event: StoredRecord, person: StoredRecord, response: unknown): StoredRecord {
  // `Object.hasOwn` looks at own keys only, so an inherited name such as `toString` is refused. A
  // missing response becomes the text "undefined" and is refused too.
  if (!Object.hasOwn(wordings, String(response))) throw new Refusal(422, 'is not included in the list', 'response')
  const known = recordOf(world, 'GroupRsvp', event, person)
  if (known) return world.store.change(known, { attributes: { response } })
  // The group is stored as well, because the record's `self` path names the group besides the
  // event.
  const relationships = { event: refer(event), person: refer(person), group: refer(groupOf(world, event)) }
  return world.store.add({ type: 'GroupRsvp', church: event.church, attributes: { response }, relationships })
}

/** The events of a person's groups that have not ended, the earliest first, each with their answer if they gave one. */
export function upcomingEventsOf(world: World, person: StoredRecord) {
  // The sort comes after the groups are merged, so events of different groups mix by start. An
  // event that ends exactly now is still included.
  return groupsOf(world, person)
    .flatMap((group) => eventsOf(world, group).map((event) => ({ group, event })))
    .filter(({ event }) => timeOf(event, 'ends_at') >= world.clock.now().getTime())
    .sort((a, b) => timeOf(a.event, 'starts_at') - timeOf(b.event, 'starts_at'))
    .map((entry) => {
      // Stays undefined when the person has no record, which differs from a stored
      // `awaiting_response`.
      const response = recordOf(world, 'GroupRsvp', entry.event, person)?.attributes['response'] as string | undefined
      return { ...entry, response }
    })
}

interface LinkedAnswer {
  event: string
  person: string
  response: string
}

/**
 * The result is `Partial` because parsing proves nothing about the fields; the caller has to cope
 * with each one missing.
 */
function readToken(token: unknown): Partial<LinkedAnswer> {
  try {
    return JSON.parse(Buffer.from(String(token), 'base64url').toString()) ?? {}
  } catch {
    throw new Refusal(422, 'is invalid', 'token')
  }
}

/**
 * The person who answers is the one in the token, not the asker.
 */
function answerByLink(ask: Ask) {
  const { event: eventId = '', person = '', response } = readToken(ask.input.attributes['token'])
  const event = ask.find('GroupEvent', eventId)
  // Only an explicit `false` turns answers off. The link may be older than that setting, so it is
  // checked on each use.
  if (event.attributes['rsvps_enabled'] === false) {
    const detail = 'This event does not ask for RSVPs any more.'
    return jsonApi({ errors: [{ status: '422', title: 'RSVPs are disabled', detail }] }, 422)
  }
  return ask.show(setAnswer(ask.world, event, ask.find('Person', person), response))
}

export const groupEventAnswers = {
  types: {
    GroupRsvpResponse: { called: 'RsvpResponse' },
    GroupRsvp: {
      called: 'Rsvp',
      self: '/groups/v2/me/groups/:group/events/:event/rsvps/:id',
      attributes: (rsvp, view) => {
        const { attributes } = personOf(view, rsvp)
        return { name: fullName(attributes), avatar_url: attributes['avatar_url'] }
      },
    },
  },
  routes: (on) => {
    on.get(`${eventPath}/rsvps`, (ask) => {
      const event = addressedEvent(ask)
      // Someone who may not see the answers gets an empty list instead of an error.
      return ask.list(
        may(ask, event, ({ rsvps }) => rsvps.can_index) ? ask.store.owned('GroupRsvp', 'event', event) : [],
      )
    })
    on.patch(`${eventPath}/rsvps/:rsvp`, (ask) => {
      const event = addressedEvent(ask, ({ can_manage }) => can_manage)
      const rsvp = ask.find('GroupRsvp', ask.params['rsvp'])
      // The event in the path is what the permission was checked for, so an answer to another
      // event must not be changed through it.
      if (!refersTo(rsvp.relationships['event'], event.id)) throw new Refusal(404, 'The answer is to another event')
      // The person is taken from the record, so `setAnswer` finds that same answer again and
      // changes it, whoever is asking.
      return ask.show(setAnswer(ask.world, event, personOf(ask, rsvp), ask.input.attributes['response']))
    })
    on.post(`${eventPath}/rsvp`, (ask) => {
      const event = addressedEvent(ask, ({ my_rsvp }) => my_rsvp.can_manage)
      return ask.show(setAnswer(ask.world, event, ask.person, ask.input.attributes['response']))
    })
    on.post('/groups/v2/update_encrypted_rsvp', answerByLink)
  },
  samples: ({ store }) => {
    for (const [id, [first_person, second_person, response]] of Object.entries(wordings)) {
      store.add({ type: 'GroupRsvpResponse', id, attributes: { labels: { first_person, second_person, response } } })
    }
  },
  controls: () => ({
    /** What the link `groups/encrypted_rsvps/<token>` of a reminder carries. */
    rsvpToken: (answer: LinkedAnswer): string => Buffer.from(JSON.stringify(answer)).toString('base64url'),
  }),
} satisfies Area
