// The members of a group: what they see of each other, their digest, and what leaders may change.
import { churchAddress } from '../../church-site/site_address.ts'
import { jsonApi, Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import type { Attributes, Reference, StoredRecord } from '../../frame/record_store.ts'
import type { View } from '../../frame/record_types.ts'
import type { World } from '../../frame/world.ts'
import { contactOf, fullName, mailTo } from '../people/index.ts'
import {
  groupOf,
  ledGroup,
  membershipIn,
  membershipsOf,
  myGroup,
  roleIn,
  visibleGroup,
  visibleMemberships,
} from './index.ts'

/**
 * Only the store is needed, so a world, an ask and a view can all be passed to `personOf`.
 */
type Records = Pick<World, 'store'>

/**
 * Announcements and subscriptions both build the name here, and they must agree or subscribers
 * hear nothing. For the group `7` and `memberships` it gives `kirkway.groups.group.7.memberships`.
 */
export const groupChannel = (groupId: string, about: 'memberships' | 'applications') =>
  `kirkway.groups.group.${groupId}.${about}`

/**
 * Takes the topic first and the record later, which lets a type's `announced` entry hold the
 * function. The record must have a single `group` reference: without one, reading `id` throws.
 */
export const channelOfGroup = (about: 'memberships' | 'applications') => (record: StoredRecord) =>
  groupChannel((record.relationships['group'] as Reference).id, about)

/** The person of a membership or a request. */
export function personOf({ store }: Records, record: StoredRecord): StoredRecord {
  // `related` gives a list, of which the first entry counts. A missing person becomes a 404 here,
  // so callers can use the result without a check.
  const [person] = store.related(record, 'person')
  if (!person) throw new Refusal(404, 'Its person is gone')
  return person
}

/**
 * The record object outlives its removal from the store: the announcement still needs its `group`
 * reference to find the channel, and the delete route reads its person afterwards.
 */
export function removeMembership(world: World, membership: StoredRecord): void {
  world.store.remove(membership)
  world.announce(membership, 'destroyed')
}

/** What a link in a digest carries. */
export const digestToken = (membership: Reference, subscribe: boolean): string =>
  Buffer.from(JSON.stringify({ membership: membership.id, subscribe })).toString('base64url')

/**
 * The same membership looks different to different askers: contact details and abilities depend on
 * whether the asker leads the group or is the person shown.
 */
function membershipAttributes(membership: StoredRecord, view: View): Attributes {
  const person = personOf(view, membership)
  const { first_name, last_name, avatar_url, child } = person.attributes
  const { email_address, phone_number } = contactOf(view, person)
  const leads = roleIn(view, groupOf(view, membership), view.asker) === 'leader'
  const isOwn = view.asker?.id === person.id
  // Only an explicit `false` hides a value, so a choice that was never made counts as visible.
  // With `email_visible` false, another plain member gets null, while a leader and the person
  // themselves still get the address. The key stays in the answer either way.
  const shown = (choice: string, value: unknown) =>
    leads || isOwn || membership.attributes[choice] !== false ? value : null
  // The abilities describe the asker, not the person shown. A leader gets `can_delete` for others
  // but not for their own membership, and cannot manage `attendance_taker` on a membership that is
  // itself a leader's.
  return {
    first_name,
    last_name,
    child,
    avatar_url: shown('avatar_visible', avatar_url),
    email_address: shown('email_visible', email_address),
    phone_number: shown('phone_visible', phone_number),
    group_permissions: { attendance_taker: Boolean(membership.attributes['attendance_taker']) },
    abilities: {
      can_delete: leads && !isOwn,
      attendances: { can_index: leads },
      permissions: { attendance_taker: { can_manage: leads && membership.attributes['role'] !== 'leader' } },
    },
  }
}

function addressedMembership(ask: Ask, group: StoredRecord): StoredRecord {
  // Searches what the asker may see of this group instead of the whole store, so a membership of
  // another group, or one kept from the asker, gives the same 404 as an id that does not exist.
  const membership = visibleMemberships(ask, group).find(({ id }) => id === ask.params['membership'])
  if (!membership) throw new Refusal(404, `There is no Membership ${ask.params['membership']}`)
  return membership
}

/** The asker's membership in the group of the path. */
export function ownMembership(ask: Ask): StoredRecord {
  // Looks the membership up by person, so the path needs no membership id and cannot point to
  // someone else's.
  const own = membershipIn(ask, myGroup(ask), ask.person)
  if (!own) throw new Refusal(404, 'Membership not found')
  return own
}

/**
 * Pairs each value with whether it is shared. Unlike `membershipAttributes` it holds nothing back,
 * because the routes here use it for the asker's own membership.
 */
function sharedAttributes(membership: StoredRecord, view: View): Attributes {
  const person = personOf(view, membership)
  const { email_address, phone_number } = contactOf(view, person)
  // Follows the same rule as `membershipAttributes`: anything but an explicit `false` counts as
  // shared.
  const entry = (choice: string, value: unknown) => ({ shared: membership.attributes[choice] !== false, value })
  // This only explains the rule to the reader; `setSharedAttributes` is what keeps a leader's name
  // visible.
  const leads = membership.attributes['role'] === 'leader'
  return {
    name: {
      ...entry('name_visible', fullName(person.attributes)),
      must_share_reason: leads ? 'As a leader, your name is always visible to the members of this group.' : null,
    },
    avatar: entry('avatar_visible', person.attributes['avatar_url']),
    email_addresses: email_address ? [entry('email_visible', email_address)] : [],
    phone_numbers: phone_number ? [entry('phone_visible', phone_number)] : [],
  }
}

function setSharedAttributes(ask: Ask) {
  const own = ownMembership(ask)
  const { attributes } = ask.input
  // Keeps only the choices that were sent, so the others stay as they are. It is also the list of
  // what may be written: a `role` in the input goes no further.
  const choices = ['name_visible', 'avatar_visible', 'email_visible', 'phone_visible'].filter(
    (name) => name in attributes,
  )
  // Only the literal `true` shares something; the text "true" or the number 1 is stored as false.
  const chosen = Object.fromEntries(choices.map((name) => [name, attributes[name] === true]))
  // With `apply_to_current_groups` the same choices go to all the person's memberships, otherwise
  // just to the one in the path's group.
  const memberships = attributes['apply_to_current_groups']
    ? ask.store.owned('Membership', 'person', ask.person)
    : [own]
  for (const membership of memberships) {
    // Worked out for each membership, since a person may lead one group and be a plain member of
    // another. Sending `name_visible: false` therefore stores true where they lead and false
    // elsewhere. For a plain member `asLeader` is false, and spreading that adds nothing.
    const asLeader = membership.attributes['role'] === 'leader' && { name_visible: true }
    ask.world.announce(ask.store.change(membership, { attributes: { ...chosen, ...asLeader } }), 'updated')
  }
  return ask.show({ ...own, type: 'SharedPersonAttributes' })
}

function readDigestToken(token: unknown): { membership?: unknown; subscribe?: unknown } {
  try {
    // Node's base64url decoding skips bad characters instead of throwing, so a damaged token
    // usually shows up as a JSON error. `?? {}` covers a token that holds the JSON value null,
    // which the caller could not take apart.
    return JSON.parse(Buffer.from(String(token), 'base64url').toString()) ?? {}
  } catch {
    throw new Refusal(422, 'Token does not contain valid JSON')
  }
}

/**
 * The membership comes from the token and not from the asker, so the link in the mail is enough to
 * subscribe or unsubscribe.
 */
function applyDigestToken(ask: Ask) {
  const { membership: id, subscribe } = readDigestToken(ask.input.attributes['token'])
  // Any JSON parses, so the types are checked here: the number 5, for example, yields neither
  // field and is refused.
  if (typeof id !== 'string' || typeof subscribe !== 'boolean') throw new Refusal(422, 'Token seems to be malformed')
  const membership = ask.store.find('Membership', id)
  if (!membership) throw new Refusal(404, 'Membership not found')
  const { email_address } = contactOf(ask, personOf(ask, membership))
  // Checked before the write, so a refusal leaves the subscription as it was.
  if (!email_address) throw new Refusal(422, 'Could not update subscription')
  // This one field is the whole state of the subscription: a time means active, null means not.
  membership.attributes['digest_activated_at'] = subscribe ? ask.now().toISOString() : null
  const group = groupOf(ask, membership)
  // The last entry carries the token for the opposite step: after subscribing it is an
  // `UnsubscribeToken` whose content says `subscribe: false`, so the choice can be undone.
  return jsonApi({
    data: [
      { type: 'Group', id: group.id, attributes: { name: group.attributes['name'] } },
      { type: 'Membership', id, attributes: { email_address } },
      {
        type: subscribe ? 'UnsubscribeToken' : 'SubscribeToken',
        id: digestToken(membership, !subscribe),
        attributes: {},
      },
    ],
  })
}

const members = '/groups/v2/me/groups/:id/memberships'

export const groupMembers = {
  types: {
    Membership: {
      self: '/groups/v2/me/groups/:group/memberships/:id',
      secret: ['digest_activated_at', 'digest_invited_at'],
      attributes: membershipAttributes,
      announced: { area: 'groups', model: 'membership', channel: channelOfGroup('memberships') },
    },
    PublicLeader: {
      shows: 'Membership',
      called: 'Membership',
      // The role can be a constant because the public route turns only leaders into this type. It
      // gives away the first name and nothing else about the person.
      attributes: (leader, view) => ({ role: 'leader', first_name: personOf(view, leader).attributes['first_name'] }),
    },
    SharedPersonAttributes: { shows: 'Membership', attributes: sharedAttributes },
    GroupDigestSubscription: {
      shows: 'Membership',
      // Both tokens are given whatever the present state; `active` tells which of them would
      // change it.
      attributes: ({ type, id, attributes }) => ({
        active: Boolean(attributes['digest_activated_at']),
        subscribe_token: digestToken({ type, id }, true),
        unsubscribe_token: digestToken({ type, id }, false),
        activated_at: attributes['digest_activated_at'] ?? null,
        invited_at: attributes['digest_invited_at'] ?? null,
      }),
    },
  },
  routes: (on) => {
    on.get('/groups/v2/groups/:id/memberships', (ask) => {
      const group = visibleGroup(ask)
      // A group that does not publish its leaders answers with an empty list, not with a refusal.
      const named = group.attributes['list_leader_names_publicly'] ? membershipsOf(ask, group) : []
      const leaders = named.filter(({ attributes }) => attributes['role'] === 'leader')
      return ask.list(leaders.map((leader) => ({ ...leader, type: 'PublicLeader' })))
    })
    on.get(members, (ask) => ask.list(visibleMemberships(ask, myGroup(ask))))
    on.get(`${members}/:membership`, (ask) => ask.show(addressedMembership(ask, myGroup(ask))))
    on.delete(`${members}/:membership`, (ask) => {
      const group = ledGroup(ask)
      const membership = addressedMembership(ask, group)
      removeMembership(ask.world, membership)
      // The mail is sent after the removal, from the record still in hand. The flag is read from
      // `ask.json`, not from the input's attributes.
      if (ask.json['notify_member'])
        mailTo(ask.world, personOf(ask, membership), `You have been removed from ${group.attributes['name']}.`)
      return undefined
    })
    on.post(`${members}/:membership/set_permission`, (ask) => {
      const attributes = { attendance_taker: ask.input.attributes['attendance_taker'] === true }
      return ask.show(ask.store.change(addressedMembership(ask, ledGroup(ask)), { attributes }))
    })
    on.get(`${members}/:membership/digest_subscription`, (ask) =>
      ask.show({ ...addressedMembership(ask, myGroup(ask)), type: 'GroupDigestSubscription' }),
    )
    on.post(`${members}/:membership/digest_invite`, (ask) => {
      const membership = addressedMembership(ask, ledGroup(ask))
      // Notes only that the invitation went out. The digest becomes active when the link's token
      // reaches `applyDigestToken`.
      membership.attributes['digest_invited_at'] = ask.now().toISOString()
      const link = churchAddress(membership, `/groups/digest_subscriptions/${digestToken(membership, true)}`, ask)
      mailTo(ask.world, personOf(ask, membership), `Get your group's daily digest: ${link}`)
      return undefined
    })
    on.post('/groups/v2/group_digest_subscription', applyDigestToken)
    on.get('/groups/v2/me/groups/:id/my_membership', (ask) => ask.show(ownMembership(ask)))
    on.get('/groups/v2/me/groups/:id/my_shared_attributes', (ask) =>
      ask.show({ ...ownMembership(ask), type: 'SharedPersonAttributes' }),
    )
    on.post('/groups/v2/me/groups/:id/set_shared_person_attributes', setSharedAttributes)
    // Goes through `myGroup`, whereas the channel for applications asks for `ledGroup`.
    on.subscribeTokens(`${members}_vexo_channel/subscribe`, (ask) => [groupChannel(myGroup(ask).id, 'memberships')])
  },
  controls: (world) => ({
    /** The id of a person's membership in a group. */
    membershipId: ({ group, person }: { group: string; person: string }): string =>
      membershipIn(world, world.store.get('Group', group), world.store.get('Person', person))?.id ?? '',
    digestToken: ({ membership, subscribe = true }: { membership: string; subscribe?: boolean }): string =>
      digestToken({ type: 'Membership', id: membership }, subscribe),
  }),
} satisfies Area
