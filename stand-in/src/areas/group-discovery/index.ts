// Groups, their types, tags and places, and who belongs to them.
import { churchAddress } from '../../church-site/site_address.ts'
import { Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { type Attributes, refer, refersTo, type StoredRecord } from '../../frame/record_store.ts'
import type { View } from '../../frame/record_types.ts'
import type { World } from '../../frame/world.ts'

/**
 * The helpers below ask for nothing but the store, so a `World`, an `Ask` and a `View` can each be
 * passed as they are.
 */
type Records = Pick<World, 'store'>

export type Role = 'leader' | 'member'

/**
 * A whole run of other characters becomes a single hyphen: "Food & Faith" gives `food-faith`.
 * Letters with accents count as other characters.
 */
const slugOf = (name: string): string => name.toLowerCase().replace(/[^a-z0-9]+/g, '-')

interface NewGroupType extends Attributes {
  id?: string
  church: string
  name: string
}

export function addGroupType({ store }: World, { id, church, name, ...attributes }: NewGroupType): StoredRecord {
  // The count so far serves as the next position, so the types of a church are numbered 0, 1, 2 in
  // the order they are added.
  const position = store.all('GroupType', church).length
  const usual = { name, slug: slugOf(name), position, description: null, closed_and_full_groups_visible: false }
  // What the caller gives is spread last and wins, so a `slug` of its own replaces the one made
  // from the name.
  return store.add({ type: 'GroupType', id, church, attributes: { ...usual, ...attributes } })
}

/** A question by which groups are told apart, and its answers. Gives the tags. */
export function addTags(
  { store }: World,
  { church, name, tags, multiple = false }: { church: string; name: string; tags: string[]; multiple?: boolean },
): StoredRecord[] {
  const attributes = { name, position: store.all('GroupTagGroup', church).length, multiple_options_enabled: multiple }
  // The tag group has to be stored before its tags, since each of them refers to it. Its position
  // was counted before that, so the first one gets 0.
  const relationships = { tag_group: refer(store.add({ type: 'GroupTagGroup', church, attributes })) }
  // Positions start from 0 again in each tag group.
  return tags.map((tag, position) =>
    store.add({ type: 'GroupTag', church, attributes: { name: tag, position }, relationships }),
  )
}

/** `strategy` is "exact", "approximate" or "hidden". */
export function addGroupLocation({ store }: World, { church, ...attributes }: Attributes & { church: string }) {
  // Given attributes replace these one by one: a new `name` alone keeps the coordinates and the
  // address, so a different place has to bring all of them.
  const usual = {
    name: 'Fellowship Hall',
    strategy: 'exact',
    latitude: 41.9214,
    longitude: -87.6513,
    radius: 1000,
    full_formatted_address: '2200 N Lincoln Ave\nChicago, IL 60614',
  }
  return store.add({ type: 'GroupLocation', church, attributes: { ...usual, ...attributes } })
}

/**
 * Fields that aren't named here go into the attributes of the group and replace the defaults of
 * `addGroup`.
 */
export interface NewGroup extends Attributes {
  id?: string
  church: string
  name: string
  /** The id of its type: the church's first one, without a word about it. */
  groupType?: string
  enrollment_strategy?: 'open_signup' | 'request_to_join' | 'closed'
  location?: StoredRecord
  tags?: StoredRecord[]
  /** Their ids. */
  campuses?: string[]
}

export function addGroup({ store }: World, given: NewGroup): StoredRecord {
  const { id, church, name, groupType, location, tags = [], campuses = [], ...attributes } = given
  // A church without any type gives undefined here, and the group is then stored with `group_type`
  // null, which `groupAttributes` allows for.
  const type = groupType ? store.get('GroupType', groupType) : store.all('GroupType', church)[0]
  // Made from the name alone: "Table 7" points to `/uploads/scenes/table-7.jpg`. Nothing here
  // looks whether the picture exists; another one can be given as `header_image`.
  const picture = `/uploads/scenes/${slugOf(name)}.jpg`
  // Without a word about it a group is public and joined on request. Campuses come as ids and are
  // turned into references by hand, so they aren't looked up here.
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
      enrollment_strategy: 'request_to_join',
      can_contact: true,
      list_leader_names_publicly: true,
      chat_enabled: true,
      public: true,
      ...attributes,
    },
    relationships: {
      group_type: type ? refer(type) : null,
      location: location ? refer(location) : null,
      tags: tags.map(refer),
      campuses: campuses.map((campus) => ({ type: 'Campus', id: campus })),
    },
  })
}

/**
 * Doesn't look for an earlier membership. Added twice, a person counts twice in
 * `memberships_count`, while `membershipIn` finds only the first record.
 */
export function addMembership(
  { store, clock }: World,
  group: StoredRecord,
  person: StoredRecord,
  attributes: Attributes & { role?: Role } = {},
): StoredRecord {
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
 * Undefined both for somebody outside the group and for an asker who isn't signed in, so callers
 * need just one check.
 */
export const membershipIn = (records: Records, group: StoredRecord, person: StoredRecord | undefined) =>
  person && membershipsOf(records, group).find(({ relationships }) => refersTo(relationships['person'], person.id))

/**
 * Undefined means no membership. Callers rely on that and use the role as a yes or no too.
 */
export const roleIn = (records: Records, group: StoredRecord, person: StoredRecord | undefined) =>
  membershipIn(records, group, person)?.attributes['role'] as Role | undefined

/**
 * A membership whose group can't be found adds nothing to the list.
 */
export const groupsOf = ({ store }: Records, person: StoredRecord): StoredRecord[] =>
  store.owned('Membership', 'person', person).flatMap((membership) => store.related(membership, 'group'))

/**
 * The caller decides by the list it hands over what may be found. A group outside that list gets
 * the same 404 as one that doesn't exist.
 */
function namedAmong(records: StoredRecord[], idOrSlug: string | undefined): StoredRecord {
  const record = records.find(({ id, attributes }) => id === idOrSlug || attributes['slug'] === idOrSlug)
  if (!record) throw new Refusal(404, `There is no ${idOrSlug}`)
  return record
}

/**
 * Empty for an asker who isn't signed in, so every lookup built on it ends in a 404 rather than an
 * error.
 */
const myGroups = (ask: Ask): StoredRecord[] => (ask.asker ? groupsOf(ask, ask.asker) : [])

/** A group that the asker belongs to, by id or slug, or a 404 answer. */
export const myGroup = (ask: Ask, idOrSlug = ask.params['id']): StoredRecord => namedAmong(myGroups(ask), idOrSlug)

/** A group that the asker leads. A member is answered 403. */
export function ledGroup(ask: Ask, idOrSlug = ask.params['id']): StoredRecord {
  // Membership is settled first: an outsider gets the 404 of `myGroup`, and only a member who
  // doesn't lead reaches the 403 below.
  const group = myGroup(ask, idOrSlug)
  if (roleIn(ask, group, ask.asker) !== 'leader') throw new Refusal(403, 'Only for the leaders of the group')
  return group
}

const publicGroups = (ask: Ask) => ask.all('Group').filter(({ attributes }) => attributes['public'])

/** A group that is public or the asker's own, by id or slug, or a 404 answer. */
export const visibleGroup = (ask: Ask, idOrSlug = ask.params['id']): StoredRecord =>
  namedAmong([...publicGroups(ask), ...myGroups(ask)], idOrSlug)

/** Leaders see everybody. A member sees who shares their name, and in a confidential group only the leaders. */
export function visibleMemberships(ask: Ask, group: StoredRecord): StoredRecord[] {
  // Undefined for an outsider, who then sees what `isShown` lets through and nothing more.
  const own = membershipIn(ask, group, ask.asker)
  const all = membershipsOf(ask, group)
  if (own?.attributes['role'] === 'leader') return all
  // Only an explicit false hides a name; a membership without `name_visible` is shown. In a
  // confidential group with a leader and two members, each member sees the leader and themselves.
  const isShown = ({ attributes }: StoredRecord) =>
    attributes['role'] === 'leader' ||
    (!group.attributes['members_are_confidential'] && attributes['name_visible'] !== false)
  // Compares the objects themselves, so the store has to give the same one for a membership on
  // both reads above. Without this test, members who hide their name would miss themselves.
  return all.filter((one) => one === own || isShown(one))
}

/** The group of a membership, an event or a request. */
export function groupOf({ store }: Records, record: StoredRecord): StoredRecord {
  // Such a record belongs to one group, so the first is enough. Giving a group or throwing spares
  // the callers a check of their own.
  const [group] = store.related(record, 'group')
  if (!group) throw new Refusal(404, 'Its group is gone')
  return group
}

/** The values of a parameter such as `tag_id=1,2`. */
export const listed = ({ url }: Ask, name: string): string[] =>
  (url.searchParams.get(name) ?? '').split(',').filter(Boolean)

/** For a filter whose values stand in a parameter of their own: its route applies it. */
export const appliedByRoute = () => true

/**
 * Offsets are in seconds: 86,400 is 24 × 60 × 60, one day, and is also the first of the options.
 */
const reminderDefaults = {
  enabled: true,
  schedule_offset: 86_400,
  options_for_select: [
    { label: '1 day before', value: 86_400 },
    { label: '2 days before', value: 172_800 },
    { label: '1 week before', value: 604_800 },
  ],
}

/**
 * Worked out for whoever asks, so the same group looks different to a leader, a member and an
 * outsider. Without a role all the abilities are false.
 */
function groupAttributes(group: StoredRecord, view: View): Attributes {
  const role = roleIn(view, group, view.asker)
  const leads = role === 'leader'
  // Takes both a membership and a group with chat. Starting a conversation takes the lead of the
  // group as well.
  const hasChat = Boolean(role && group.attributes['chat_enabled'])
  // Keeps the web address whole for a group without a type, which would otherwise lack a part of
  // its path.
  const typeSlug = view.store.related(group, 'group_type')[0]?.attributes['slug'] ?? 'other'
  const feed = churchAddress(group, `/groups/${group.id}/events.ics`, view)
  // Enrollment counts as open for `request_to_join` too; only `closed` turns it off.
  return {
    kirkway_web_url: churchAddress(group, `/groups/${typeSlug}/${group.attributes['slug']}`, view),
    memberships_count: membershipsOf(view, group).length,
    enrollment_open: group.attributes['enrollment_strategy'] !== 'closed',
    enrollment_localization: { enrollment_open: 'OPEN', enrollment_not_open: 'CLOSED' },
    corvane_settings_url: churchAddress(group, `/groups/${group.id}/settings`, view),
    calendar_subscription_links: [
      { id: 'google', url: feed },
      { id: 'apple', url: feed.replace(/^https?/, 'webcal') },
    ],
    automated_event_reminder_defaults: reminderDefaults,
    can_create_conversation: leads && hasChat,
    abilities: {
      can_manage: leads,
      memberships: { can_create: leads },
      conversations: { can_read: hasChat, can_create: leads && hasChat },
      events: { can_manage: leads },
      attendances: { can_manage: leads },
      membership_attendances: { can_read: leads },
      resources: { can_create: leads },
      email_messages: { can_create: leads },
      application_url: { can_read: leads },
      digest: { can_read: Boolean(role) },
    },
  }
}

/**
 * Undefined for an outsider. The `memberships` link uses that to fall back to the path without
 * `/me`.
 */
const membersPath = (group: StoredRecord, view: View, end: string) =>
  roleIn(view, group, view.asker) && `/groups/v2/me/groups/${group.id}/${end}`

/**
 * Fixes the end of the path and leaves a function of group and view, the form in which `links`
 * takes them.
 */
const forMembers = (end: string) => (group: StoredRecord, view: View) => membersPath(group, view, end)

function groupsOfType(ask: Ask): StoredRecord[] {
  // Stands first so that an unknown type is answered 404 before any filter is read.
  const type = groupType(ask)
  // An empty list means no restriction, whether the filter wasn't asked for or its parameter holds
  // no values.
  const wanted = (filter: string, parameter: string) =>
    ask.query.filters.includes(filter) ? listed(ask, parameter) : []
  const enrollments = wanted('enrollment', 'enrollment')
  const campuses = wanted('campus', 'campus_id')
  // Ids without a tag in the store drop out here, so they neither match a group nor rule one out.
  const tags = wanted('tag', 'tag_id').flatMap((id) => ask.store.find('GroupTag', id) ?? [])
  // One tag of each tag group is enough.
  const choices = [...Map.groupBy(tags, (tag) => ask.store.related(tag, 'tag_group')[0]).values()]
  const campusesOf = (group: StoredRecord) => {
    const ids = ask.store.related(group, 'campuses').map(({ id }) => id)
    // A group without a campus counts as campus 0, so `campus_id=0` finds those groups and
    // `campus_id=0,5` adds those of campus 5.
    return ids.length > 0 ? ids : ['0']
  }
  // All conditions have to hold. With tags A and B of one tag group and C of another, a group
  // needs C and one of A or B. It starts from the public groups, so even a member doesn't find a
  // private group of their own here.
  return publicGroups(ask).filter(
    (group) =>
      refersTo(group.relationships['group_type'], type.id) &&
      (enrollments.length === 0 || enrollments.includes(String(group.attributes['enrollment_strategy']))) &&
      (campuses.length === 0 || campusesOf(group).some((id) => campuses.includes(id))) &&
      choices.every((choice) => choice.some(({ id }) => refersTo(group.relationships['tags'], id))),
  )
}

const groupType = (ask: Ask) => namedAmong(ask.all('GroupType'), ask.params['type'])

/**
 * The type is looked up only for its 404. Tags are stored for a church and not for a type, so the
 * list is the same under each type.
 */
function ofGroupType(ask: Ask, type: string) {
  groupType(ask)
  return ask.list(type)
}

export const groups: Area = {
  types: {
    GroupType: {
      // The plain text only loses its tags: `<p>Hello</p>` gives "Hello", and a missing
      // description gives an empty text.
      attributes: (type, view) => ({
        kirkway_web_url: churchAddress(type, `/groups/${type.attributes['slug']}`, view),
        description_as_plain_text: String(type.attributes['description'] ?? '').replace(/<[^>]*>/g, ''),
      }),
    },
    GroupTagGroup: { called: 'TagGroup' },
    GroupTag: { called: 'Tag' },
    GroupLocation: { called: 'Location' },
    Group: {
      self: '/groups/v2/me/groups/:id',
      links: {
        enroll: '/groups/v2/groups/:id/enroll',
        contact: '/groups/v2/groups/:id/contact',
        events: '/groups/v2/groups/:id/events',
        cross_app_events: '/groups/v2/groups/:id/cross_app_events',
        // Undefined for a group without a place, where the route would answer 404.
        location: ({ id, relationships }) =>
          relationships['location'] ? `/groups/v2/groups/${id}/location` : undefined,
        // Members are sent to the path under `/me`, everybody else to the public one.
        memberships: (group, view) =>
          membersPath(group, view, 'memberships') ?? `/groups/v2/groups/${group.id}/memberships`,
        my_membership: forMembers('my_membership'),
        my_shared_attributes: forMembers('my_shared_attributes'),
        set_shared_person_attributes: forMembers('set_shared_person_attributes'),
        resources: forMembers('resources'),
        email: forMembers('email'),
      },
      secret: ['public'],
      attributes: groupAttributes,
      relationships: {
        // No subscription is stored. The asker's membership stands in for it under another type,
        // with the same id and attributes; an outsider gets undefined.
        my_digest_subscription: (group, view) => {
          const own = membershipIn(view, group, view.asker)
          return own && { ...own, type: 'GroupDigestSubscription' }
        },
      },
      filters: { enrollment: appliedByRoute, tag: appliedByRoute, campus: appliedByRoute },
    },
  },
  routes: (on) => {
    // A campus without the attribute `hidden` is listed.
    on.get('/groups/v2/campuses', (ask) =>
      ask.list(ask.all('Campus').filter(({ attributes }) => !attributes['hidden'])),
    )
    on.get('/groups/v2/group_types', (ask) => ask.list('GroupType'))
    on.get('/groups/v2/group_types/:type', (ask) => ask.show(groupType(ask)))
    on.get('/groups/v2/group_types/:type/tag_groups', (ask) => ofGroupType(ask, 'GroupTagGroup'))
    on.get('/groups/v2/group_types/:type/tags', (ask) => ofGroupType(ask, 'GroupTag'))
    on.get('/groups/v2/group_types/:type/groups', (ask) => ask.list(groupsOfType(ask)))
    // The type in the path isn't checked: the group is found by its own id or slug, whichever type
    // is named.
    on.get('/groups/v2/group_types/:type/groups/:id/tags', (ask) =>
      ask.list(ask.store.related(visibleGroup(ask), 'tags')),
    )
    // Finds public groups only, even for a member, who reaches a private one under `/me/groups`.
    // The routes for tags and location use `visibleGroup` and do let members in.
    on.get('/groups/v2/groups/:id', (ask) => ask.show(namedAmong(publicGroups(ask), ask.params['id'])))
    on.get('/groups/v2/groups/:id/location', (ask) => {
      const [location] = ask.store.related(visibleGroup(ask), 'location')
      if (!location) throw new Refusal(404, 'The group has no location')
      return ask.show(location)
    })
    // Without a signed-in asker this is an empty list, while the route for a single group below
    // answers 404.
    on.get('/groups/v2/me/groups', (ask) => ask.list(myGroups(ask)))
    on.get('/groups/v2/me/groups/:id', (ask) => ask.show(myGroup(ask)))
  },
}
