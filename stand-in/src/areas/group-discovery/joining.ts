// The ways into a group: signing up, asking its leaders, and the link that they hand out.

import { randomUUID } from 'node:crypto'
import { churchAddress } from '../../church-site/site_address.ts'
import { Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { churchTime } from '../../frame/church_time.ts'
import { type Attributes, refer, refersTo, type StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { cast, groupIds } from '../../samples/cast.ts'
import { grace } from '../../samples/sample_churches.ts'
import { contactOf, fullName, mailTo } from '../people/index.ts'
import { addMembership, groupOf, ledGroup, membershipIn, membershipsOf, visibleGroup } from './index.ts'
import { channelOfGroup, groupChannel, personOf } from './members.ts'

/**
 * Stores a pending request and announces nothing; `apply` adds the announcement, while the samples
 * call this directly. The passed attributes are spread last, so they win over the defaults: the
 * samples replace `applied_at` this way, and `apply` replaces `message`.
 */
export function addApplication(
  { store, clock }: World,
  group: StoredRecord,
  person: StoredRecord,
  attributes: Attributes = {},
): StoredRecord {
  return store.add({
    type: 'GroupApplication',
    church: group.church,
    attributes: { message: '', approval_status: 'pending', applied_at: clock.now().toISOString(), ...attributes },
    relationships: { group: refer(group), person: refer(person) },
  })
}

/**
 * Decided requests stay in the store with their status changed, so code that wants open requests
 * has to filter with this.
 */
export const isPending = ({ attributes }: StoredRecord): boolean => attributes['approval_status'] === 'pending'

/** A request as the leaders see it. */
export const forLeaders = (application: StoredRecord): StoredRecord => ({ ...application, type: 'ReviewedApplication' })

/**
 * Does not look for an existing membership. `enroll` and `applyToken` call `refuseRepetition`
 * first, and `decide` asks `membershipIn`; a new caller needs a check of its own.
 */
function join(world: World, group: StoredRecord, person: StoredRecord): StoredRecord {
  const membership = addMembership(world, group, person)
  world.announce(membership, 'created')
  return membership
}

/**
 * The stored record keeps the type `GroupApplication`; what is announced and returned is a copy
 * with the same id under the type `ReviewedApplication`, because that type carries the `announced`
 * entry with the channel. The default message steps in when none is passed, as from `applyToken`.
 */
function apply(world: World, group: StoredRecord, person: StoredRecord, message: unknown = ''): StoredRecord {
  const application = forLeaders(addApplication(world, group, person, { message }))
  world.announce(application, 'created')
  return application
}

/**
 * Changes the record in place, so the caller's `application` has the new status afterwards. The
 * mail to an approved person is not sent here but in `decision`.
 */
export function decide(world: World, application: StoredRecord, status: 'approved' | 'rejected'): void {
  // A decision is final: a second approval or rejection stops here with 422, before anything is
  // written or announced.
  if (!isPending(application)) throw new Refusal(422, 'This request has been decided already')
  application.attributes['approval_status'] = status
  world.announce(forLeaders(application), 'updated')
  const [group, person] = [groupOf(world, application), personOf(world, application)]
  // Approving someone who is a member by now only closes the request; joining again would give
  // them a second membership in the group.
  if (status === 'approved' && !membershipIn(world, group, person)) join(world, group, person)
}

/**
 * Only a pending request or a present membership stands in the way. Someone who was rejected, or
 * who was approved and has since left, may ask again.
 */
function refuseRepetition(ask: Ask, group: StoredRecord): void {
  const own = ask.store.owned('GroupApplication', 'person', ask.person).filter(isPending)
  // A person may have requests pending with several groups at once, so only one for this group
  // counts.
  const hasAsked = own.some(({ relationships }) => refersTo(relationships['group'], group.id))
  if (hasAsked || membershipIn(ask, group, ask.person)) throw new Refusal(422, 'has already applied', 'person')
}

/**
 * Three outcomes depend on `enrollment_strategy`: `closed` refuses, `open_signup` makes a
 * membership at once, and any other value files a request. Repetition is checked before the
 * strategy, so a member of a closed group gets 422 and not 403.
 */
function enroll(ask: Ask) {
  const group = visibleGroup(ask)
  const strategy = group.attributes['enrollment_strategy']
  refuseRepetition(ask, group)
  if (strategy === 'closed') throw new Refusal(403, 'The group takes no new members')
  const { message } = ask.input.attributes
  const made =
    strategy === 'open_signup' ? join(ask.world, group, ask.person) : apply(ask.world, group, ask.person, message)
  return ask.show(made, { status: 201 })
}

function contact(ask: Ask) {
  const group = visibleGroup(ask)
  if (!group.attributes['can_contact']) throw new Refusal(403, 'The group takes no questions')
  const { from_email_address, body } = ask.input.attributes
  const text = `${fullName(ask.person.attributes)} (${from_email_address}) asks about ${group.attributes['name']}: ${body}`
  // Each leader gets a mail of their own with the same text. In a group without leaders the loop
  // sends nothing and the request still succeeds.
  for (const membership of membershipsOf(ask, group)) {
    if (membership.attributes['role'] === 'leader') mailTo(ask.world, personOf(ask, membership), text)
  }
  return undefined
}

/** A leader's link lets people in at once; one that `asksFirst` only files their request. */
export function joinToken({ store }: World, group: StoredRecord, asksFirst = false): StoredRecord {
  // A group has up to two tokens here, one for each value of `asksFirst`. An existing one is
  // reused, so asking again gives the same link and links already passed on keep working.
  const known = store
    .owned('GroupJoinToken', 'group', group)
    .find(({ attributes }) => attributes['asksFirst'] === asksFirst)
  const relationships = { group: refer(group) }
  // The id becomes the last part of the link's address, which is why it is a random UUID.
  return (
    known ??
    store.add({
      type: 'GroupJoinToken',
      id: randomUUID(),
      church: group.church,
      attributes: { asksFirst },
      relationships,
    })
  )
}

/**
 * The token alone chooses between joining and asking; `enrollment_strategy` is not read here. The
 * token is not used up, so one link serves many people, each of them once while they are a member
 * or have a request pending.
 */
function applyToken(ask: Ask) {
  const token = ask.find('GroupJoinToken')
  const group = groupOf(ask, token)
  refuseRepetition(ask, group)
  return ask.show((token.attributes['asksFirst'] ? apply : join)(ask.world, group, ask.person), { status: 201 })
}

/**
 * The group comes from the path through `ledGroup`, and the request must belong to that same
 * group. Without the comparison, a leader of one group could open or decide a request to another
 * by putting its id in the path.
 */
function addressedApplication(ask: Ask): StoredRecord {
  const group = ledGroup(ask)
  const application = ask.find('GroupApplication', ask.params['application'])
  if (!refersTo(application.relationships['group'], group.id)) throw new Refusal(404, 'The request is of another group')
  return application
}

/**
 * Builds a route handler for one outcome, so approving and rejecting share the lookup, the
 * decision and the answer.
 */
const decision = (status: 'approved' | 'rejected') => (ask: Ask) => {
  const application = addressedApplication(ask)
  const welcome = ask.input.attributes['custom_welcome_message']
  // Throws if the request was decided before, so nobody is welcomed twice.
  decide(ask.world, application, status)
  if (status === 'approved') {
    const text = `Welcome to ${groupOf(ask, application).attributes['name']}! ${welcome ?? ''}`
    mailTo(ask.world, personOf(ask, application), text.trim())
  }
  return ask.show(forLeaders(application))
}

const requests = '/groups/v2/me/groups/:id/applications'

export const groupJoining = {
  types: {
    GroupApplication: {},
    ReviewedApplication: {
      shows: 'GroupApplication',
      called: 'Application',
      self: '/groups/v2/me/groups/:group/applications/:id',
      attributes: ({ attributes }) => attributes,
      relationships: {
        group: (application, view) => groupOf(view, application),
        // The person is retyped so that leaders get the `GroupApplicant` view, which adds the
        // contact details.
        person: (application, view) => ({ ...personOf(view, application), type: 'GroupApplicant' }),
      },
      filters: { pending: isPending },
      announced: { area: 'groups', model: 'group_application', channel: channelOfGroup('applications') },
    },
    GroupApplicant: {
      shows: 'Person',
      called: 'Person',
      attributes: (person, view) => {
        const { first_name, last_name, avatar_url } = person.attributes
        return { name: fullName(person.attributes), first_name, last_name, avatar_url, ...contactOf(view, person) }
      },
    },
    GroupJoinToken: {
      called: 'ApplicationUrl',
      secret: ['asksFirst'],
      attributes: (token, view) => ({ url: churchAddress(token, `/groups/join/${token.id}`, view) }),
    },
  },
  routes: (on) => {
    on.post('/groups/v2/groups/:id/enroll', enroll)
    on.post('/groups/v2/groups/:id/contact', contact)
    // The asker's own requests keep the type `GroupApplication`; the routes for leaders turn them
    // into `ReviewedApplication`.
    on.get('/groups/v2/me/group_applications', (ask) =>
      ask.list(ask.store.owned('GroupApplication', 'person', ask.person).filter(isPending)),
    )
    // `asksFirst` is left at false, so the link given here lets people in at once.
    on.get('/groups/v2/me/groups/:id/application_url', (ask) => ask.show(joinToken(ask.world, ledGroup(ask))))
    on.post('/groups/v2/expirable_tokens/:id/apply', applyToken)
    // Decided requests are listed too, unless the `pending` filter is used.
    on.get(requests, (ask) => ask.list(ask.store.owned('GroupApplication', 'group', ledGroup(ask)).map(forLeaders)))
    on.get(`${requests}/:application`, (ask) => ask.show(forLeaders(addressedApplication(ask))))
    on.post(`${requests}/:application/approve`, decision('approved'))
    on.post(`${requests}/:application/reject`, decision('rejected'))
    on.subscribeTokens(`${requests}_vexo_channel/subscribe`, (ask) => [groupChannel(ledGroup(ask).id, 'applications')])
  },
  samples: (world) => {
    const alpha = world.store.get('Group', groupIds.alpha)
    const asking = [
      [cast.emile, 'I moved here in the summer and would like to meet people.'],
      [cast.eva, ''],
      [cast.prince, 'Ruth invited me.'],
    ] as const
    for (const [index, [person, message]] of asking.entries()) {
      // With the indexes 0, 1 and 2 this passes -5, -4 and -3, so the three requests get different
      // times, which replace the clock's time in `addApplication`.
      const applied_at = churchTime(world, grace, index - 5, '12:00')
      addApplication(world, alpha, world.store.get('Person', person), { message, applied_at })
    }
  },
  controls: (world) => {
    const named = ({ group, person }: { group: string; person: string }) =>
      [world.store.get('Group', group), world.store.get('Person', person)] as const
    // These act on the world without an asker, so neither `refuseRepetition` nor the check for
    // leadership runs.
    return {
      /** Somebody asks to join, on another phone. Gives the request's id. */
      askToJoinGroup: (who: { group: string; person: string }): string => apply(world, ...named(who)).id,
      joinGroup: (who: { group: string; person: string }): string => join(world, ...named(who)).id,
      // Goes through `decide`, so a request that was decided before is refused here as well, and
      // no welcome mail goes out.
      decideGroupRequest: ({ id, status }: { id: string; status: 'approved' | 'rejected' }): void =>
        decide(world, world.store.get('GroupApplication', id), status),
      groupJoinToken: ({ group, asksFirst }: { group: string; asksFirst?: boolean }): string =>
        joinToken(world, world.store.get('Group', group), asksFirst).id,
    }
  },
} satisfies Area
