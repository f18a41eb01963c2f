// Groups, their types and who belongs to them.
import { Refusal } from '../frame/answers.ts'
import type { Area } from '../frame/area.ts'
import type { Ask } from '../frame/ask.ts'
import { churchOriginBeside } from '../frame/hosts.ts'
import { type Attributes, refer, refersTo, type StoredRecord } from '../frame/record_store.ts'
import type { View } from '../frame/record_types.ts'
import type { World } from '../frame/world.ts'

/**
 * Functions that read take this narrow type, so they accept a World, an Ask or a View.
 */
type Records = Pick<World, 'store'>

export type Role = 'leader' | 'member'

/**
 * Each run of other characters becomes one hyphen: "Alpha & Friends" gives "alpha-friends".
 * Hyphens at the ends are kept, so "Alpha (new)" gives "alpha-new-", and accented letters count as
 * other characters.
 */
const slugOf = (name: string): string => name.toLowerCase().replace(/[^a-z0-9]+/g, '-')

/**
 * Keys beyond those named here are stored as attributes and may replace the derived slug and
 * position.
 */
export interface NewGroupType extends Attributes {
  id?: string
  church: string
  name: string
}

export function addGroupType({ store }: World, { id, church, name, ...attributes }: NewGroupType): StoredRecord {
  // The number of types the church already has, so the first gets 0 and each new one goes to the
  // end.
  const position = store.all('GroupType', church).length
  return store.add({ type: 'GroupType', id, church, attributes: { name, slug: slugOf(name), position, ...attributes } })
}

export interface NewGroup extends Attributes {
  id?: string
  church: string
  name: string
  /** The id of its type: the church's first one, without a word about it. */
  groupType?: string
}

export function addGroup({ store }: World, { id, church, name, groupType, ...attributes }: NewGroup): StoredRecord {
  // The default depends on what is stored already, so a church's types have to be added before its
  // groups. A church without types gets a group whose group_type is null.
  const type = groupType ? store.get('GroupType', groupType) : store.all('GroupType', church)[0]
  // Made from the name even if the caller gives a slug of its own, so the picture file has to be
  // named after the group's name.
  const picture = `/uploads/scenes/${slugOf(name)}.jpg`
  return store.add({
    type: 'Group',
    id,
    church,
    attributes: {
      name,
      slug: slugOf(name),
      description: null,
      schedule: null,
      header_image: { thumbnail: picture, medium: picture, original: picture },
      members_are_confidential: false,
      location_type_preference: 'physical',
      virtual_location_url: null,
      chat_enabled: true,
      public: true,
      ...attributes,
    },
    relationships: { group_type: type ? refer(type) : null },
  })
}

export function addMembership(
  { store, clock }: World,
  group: StoredRecord,
  person: StoredRecord,
  attributes: Attributes & { role?: Role } = {},
): StoredRecord {
  // Without attributes the person joins as a plain member, now; a given role or joined_at replaces
  // that.
  return store.add({
    type: 'Membership',
    church: group.church,
    attributes: { role: 'member', joined_at: clock.now().toISOString(), ...attributes },
    relationships: { group: refer(group), person: refer(person) },
  })
}

export const membershipsOf = ({ store }: Records, group: StoredRecord): StoredRecord[] =>
  store.owned('Membership', 'group', group)

/**
 * An undefined person, as when nobody is signed in, gives undefined, so callers can pass the asker
 * on without checking.
 */
export const membershipIn = (records: Records, group: StoredRecord, person: StoredRecord | undefined) =>
  person && membershipsOf(records, group).find(({ relationships }) => refersTo(relationships['person'], person.id))

/**
 * The cast is not checked at run time: the role is whatever was stored with the membership.
 */
export const roleIn = (records: Records, group: StoredRecord, person: StoredRecord | undefined) =>
  membershipIn(records, group, person)?.attributes['role'] as Role | undefined

export const groupsOf = ({ store }: Records, person: StoredRecord): StoredRecord[] =>
  store.owned('Membership', 'person', person).flatMap((membership) => store.related(membership, 'group'))

/**
 * Takes the first match by id or by slug, so when two groups share a slug the order of the list
 * decides.
 */
function namedAmong(groups: StoredRecord[], idOrSlug: string | undefined): StoredRecord {
  const group = groups.find(({ id, attributes }) => id === idOrSlug || attributes['slug'] === idOrSlug)
  if (!group) throw new Refusal(404, `There is no Group ${idOrSlug}`)
  return group
}

/**
 * Nobody signed in means no groups, so myGroup then answers 404 instead of failing.
 */
const myGroups = (ask: Ask): StoredRecord[] => (ask.asker ? groupsOf(ask, ask.asker) : [])

/** A group that the asker belongs to, by id or slug, or a 404 answer. */
export const myGroup = (ask: Ask, idOrSlug = ask.params['id']): StoredRecord => namedAmong(myGroups(ask), idOrSlug)

/** A group that is public or the asker's own, by id or slug, or a 404 answer. */
export function visibleGroup(ask: Ask, idOrSlug = ask.params['id']): StoredRecord {
  // A public group that the asker belongs to is in the joined list twice, which does no harm as
  // namedAmong stops at the first.
  const open = ask.all('Group').filter(({ attributes }) => attributes['public'])
  return namedAmong([...open, ...myGroups(ask)], idOrSlug)
}

/** In a confidential group a member knows only of the leaders. */
export function visibleMemberships(ask: Ask, group: StoredRecord): StoredRecord[] {
  const own = membershipIn(ask, group, ask.asker)
  // In a confidential group a plain member gets the leaders and their own membership. Somebody
  // outside it has `own` undefined and gets the leaders alone.
  const seesAll = !group.attributes['members_are_confidential'] || own?.attributes['role'] === 'leader'
  return membershipsOf(ask, group).filter((one) => seesAll || one === own || one.attributes['role'] === 'leader')
}

function groupAttributes(group: StoredRecord, view: View): Attributes {
  const role = roleIn(view, group, view.asker)
  const leads = role === 'leader'
  // Chat needs both a membership and the group's switch, so a visitor to a public group is not
  // offered it.
  const hasChat = Boolean(role && group.attributes['chat_enabled'])
  const { subdomain } = view.store.get('Organization', group.church ?? '').attributes
  // A group without a type still gets a complete address, with "other" in the place of the type.
  const typeSlug = view.store.related(group, 'group_type')[0]?.attributes['slug'] ?? 'other'
  return {
    kirkway_web_url: `${churchOriginBeside(view.origin, String(subdomain))}/groups/${typeSlug}/${group.attributes['slug']}`,
    memberships_count: membershipsOf(view, group).length,
    can_create_conversation: leads && hasChat,
    abilities: { can_manage: leads, memberships: { can_create: leads }, conversations: { can_read: hasChat } },
  }
}

/**
 * Names and picture are read from the person each time, not copied into the membership, so they
 * follow changes to the person. Without a related person all four are undefined.
 */
function membershipAttributes(membership: StoredRecord, { store }: View): Attributes {
  const { first_name, last_name, avatar_url, child } = store.related(membership, 'person')[0]?.attributes ?? {}
  return { first_name, last_name, avatar_url, child }
}

export const groups: Area = {
  types: {
    Group: {
      self: '/groups/v2/me/groups/:id',
      links: { memberships: '/groups/v2/me/groups/:id/memberships' },
      secret: ['public'],
      attributes: groupAttributes,
    },
    Membership: { self: '/groups/v2/me/groups/:group/memberships/:id', attributes: membershipAttributes },
  },
  // The routes under `me` go through myGroup, so even a public group is a 404 there for somebody
  // outside it. The last route uses visibleGroup and shows public groups as well.
  routes: (on) => {
    on.get('/groups/v2/me/groups', (ask) => ask.list(myGroups(ask)))
    on.get('/groups/v2/me/groups/:id', (ask) => ask.show(myGroup(ask)))
    on.get('/groups/v2/me/groups/:id/memberships', (ask) => ask.list(visibleMemberships(ask, myGroup(ask))))
    on.get('/groups/v2/groups/:id', (ask) => ask.show(visibleGroup(ask)))
  },
}
