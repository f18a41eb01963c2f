// When groups meet, what other areas share with them, and who came.
import { Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { churchTime, daysToSunday } from '../../frame/church_time.ts'
import { type Attributes, refer, refersTo, type StoredRecord, timeOf } from '../../frame/record_store.ts'
import type { View } from '../../frame/record_types.ts'
import type { World } from '../../frame/world.ts'
import { cast, groupIds, groupTypeIds } from '../../samples/cast.ts'
import { addCrowd } from '../../samples/crowd.ts'
import { grace, harbor } from '../../samples/sample_churches.ts'
import { ann } from '../../samples/sample_people.ts'
import { calendarEventIds } from '../calendar-registrations/calendar/samples.ts'
import { describeAttendance, eventAttributes, eventRelationships } from '../group-member-area/event_view.ts'
import { addAppSettings } from '../published-pages/index.ts'
import {
  addGroup,
  addMembership,
  appliedByRoute,
  groupOf,
  ledGroup,
  listed,
  membershipsOf,
  myGroup,
  visibleGroup,
} from './index.ts'
import { addApplication } from './joining.ts'
import { personOf } from './members.ts'

export interface NewGroupEvent extends Attributes {
  id?: string
  starts_at?: string
  /** A series of `addEventSeries`. */
  series?: StoredRecord
  /** The group's own, without a word about it. */
  location?: StoredRecord | null
}

/** Tomorrow evening for an hour and a half, without a word about it. */
function usualTimes(world: World, { church = '' }: StoredRecord, starts_at = churchTime(world, church, 1, '19:00')) {
  // A start at 19:00 ends at 20:30. The end is written in UTC, whatever offset the start carries.
  const ends_at = new Date(Date.parse(starts_at) + 90 * 60_000).toISOString()
  return { starts_at, ends_at, time_zone: world.store.get('Organization', church).attributes['time_zone'] }
}

export function addGroupEvent(world: World, group: StoredRecord, given: NewGroupEvent = {}): StoredRecord {
  // The default steps in only when `location` is undefined. An explicit null therefore makes an
  // event without a place, even if the group has one.
  const { id, series, location = world.store.related(group, 'location')[0], ...attributes } = given
  // The given attributes are spread last, so a given `ends_at` wins over the hour and a half. The
  // frequency is copied from the series when the event is made; an event on its own says `never`.
  return world.store.add({
    type: 'GroupEvent',
    id,
    church: group.church,
    attributes: {
      name: group.attributes['name'],
      description: null,
      image: null,
      canceled_at: null,
      frequency_name: series?.attributes['frequency_name'] ?? 'never',
      attendance_recording_status: 'no_recording',
      attendance_requested: true,
      attendance_description: null,
      visitors_count: 0,
      visitors_count_version: 0,
      rsvps_enabled: true,
      reminder_offset: null,
      location_type_preference: group.attributes['location_type_preference'],
      virtual_location_url: group.attributes['virtual_location_url'],
      ...usualTimes(world, group, given.starts_at),
      ...attributes,
    },
    relationships: {
      group: refer(group),
      location: location ? refer(location) : null,
      repeating_event: series ? refer(series) : null,
    },
  })
}

/**
 * Makes no events. The caller adds each one through `addGroupEvent` with this record as `series`.
 * Only the church of the group is used, so the series itself holds no link to the group.
 */
export const addEventSeries = ({ store }: World, { church }: StoredRecord, attributes: Attributes = {}): StoredRecord =>
  store.add({ type: 'GroupRepeatingEvent', church, attributes: { frequency_name: 'weekly', ...attributes } })

/** An event of the church's calendar, shown in a group as it stands there. */
export function addSharedEvent({ store }: World, group: StoredRecord, instance: string): StoredRecord {
  // Name and times are copied here, so a later change to the calendar's event doesn't reach the
  // group's record. `source` keeps the id that leads back to it.
  const { name, starts_at, ends_at } = store.get('CalendarEvent', instance).attributes
  const source = { app: 'Calendar', params: { event_instance_id: instance } }
  const { time_zone } = store.get('Organization', group.church ?? '').attributes
  return store.add({
    type: 'GroupSharedEvent',
    church: group.church,
    attributes: { name, source, starts_at, ends_at, time_zone },
    relationships: { group: refer(group) },
  })
}

/**
 * Absence is stored as well: a mark with `attended` false says that somebody was missed, which is
 * different from having no mark.
 */
export const addAttendance = ({ store }: World, event: StoredRecord, person: StoredRecord, attended = true) =>
  store.add({
    type: 'GroupAttendance',
    church: event.church,
    attributes: { attended },
    relationships: { event: refer(event), person: refer(person) },
  })

const byStart = (a: StoredRecord, b: StoredRecord) => timeOf(a, 'starts_at') - timeOf(b, 'starts_at')

/** The earliest first. */
export const eventsOf = ({ store }: Pick<World, 'store'>, group: StoredRecord, type = 'GroupEvent'): StoredRecord[] =>
  store.owned(type, 'group', group).toSorted(byStart)

/**
 * Judged by the end, so a meeting that is under way still counts as upcoming. A missing or
 * unreadable end compares as false and is upcoming too.
 */
const isPast = ({ attributes }: StoredRecord, { now }: View) =>
  Date.parse(String(attributes['ends_at'])) < now().getTime()
/**
 * Accepts undefined because an attendance looks its event up first and may find none; that counts
 * as not completed.
 */
const isCompleted = (event: StoredRecord | undefined) => event?.attributes['attendance_recording_status'] === 'complete'
const inTime = { past: isPast, upcoming: (event: StoredRecord, view: View) => !isPast(event, view) }

/**
 * `ledGroup` comes first, so an outsider is answered 404 and a plain member 403 before any mark is
 * read.
 */
function attendances(ask: Ask) {
  const events = new Set(eventsOf(ask, ledGroup(ask)).map(({ id }) => id))
  // Builds one test for each filter. The parameter counts only if the filter is asked for by name:
  // `event_ids=1101` alone narrows nothing, while `by_event` without ids keeps nothing.
  const keeps = (filter: string, parameter: string, relationship: string) => {
    const ids = listed(ask, parameter)
    const isAsked = ask.query.filters.includes(filter)
    return ({ relationships }: StoredRecord) => !isAsked || ids.some((id) => refersTo(relationships[relationship], id))
  }
  // A mark knows its event but not its group, so the group's marks are found through the ids of
  // its events.
  const marks = ask.all('GroupAttendance').filter((mark) => events.has(ask.store.related(mark, 'event')[0]?.id ?? ''))
  // Each filter narrows what the one before it left, so with both asked a mark has to match an
  // event and a person.
  return ask.list(
    marks.filter(keeps('by_event', 'event_ids', 'event')).filter(keeps('by_person', 'person_ids', 'person')),
  )
}

/** Every Tuesday of the last weeks. Three of the newest aren't recorded yet, and one was recorded without anybody. */
function addPastMeetings(world: World, group: StoredRecord, fromWeek: number, toWeek: number): void {
  // Lands between 1 and 7 days ago, never on today. On a Wednesday, 4 days before Sunday, (5 - 4 +
  // 6) % 7 is 0, which gives -1. On a Tuesday the remainder is 6, which gives -7. Adding 6 keeps
  // the remainder from going negative.
  const lastTuesday = -(((5 - daysToSunday(world, grace) + 6) % 7) + 1)
  // Taken once before the loop: only those who belong to the group at the time of the call get
  // marks, and at most thirty of them.
  const people = membershipsOf(world, group)
    .slice(0, 30)
    .map((membership) => personOf(world, membership))
  // Keyed by weeks back from the latest Tuesday, which is week 0.
  const unrecorded: Record<number, string> = { 2: 'draft', 9: 'no_recording', 11: 'processing' }
  // `toWeek` is left out, so the ranges 0 to 28 and 28 to 200 join without a meeting in common.
  for (let week = fromWeek; week < toWeek; week += 1) {
    const starts_at = churchTime(world, grace, lastTuesday - 7 * week, '19:00')
    const status = unrecorded[week] ?? 'complete'
    const event = addGroupEvent(world, group, { name: 'Alpha evening', starts_at, attendance_recording_status: status })
    // Week 13 keeps the status `complete` but gets no marks, and its description stays null
    // because the last step is skipped as well.
    if (status !== 'complete' || week === 13) continue
    // One in four is absent, and it moves on each week: places 0, 4 and 8 in week 0, places 3, 7
    // and 11 in week 1.
    for (const [index, person] of people.entries()) addAttendance(world, event, person, (index + week) % 4 !== 0)
    // Comes after the loop, when all marks of the evening are in the store.
    describeAttendance(world, event)
  }
}

/**
 * Looks up two groups and the calendar's breakfast by id, so these have to be in the store before
 * it runs.
 */
function addSampleEvents(world: World): void {
  addPastMeetings(world, world.store.get('Group', groupIds.alpha), 0, 28)
  const food = world.store.get('Group', groupIds.foodAndFaith)
  // Days count from the church's today, so `on(-1)` is yesterday and the samples stay current
  // whenever the world is built.
  const on = (days: number) => churchTime(world, grace, days, '18:00')
  const picture = '/uploads/scenes/pasta-night.jpg'
  addGroupEvent(world, food, {
    id: '1101',
    name: 'Pasta night',
    starts_at: on(2),
    image: { thumbnail: picture, medium: picture, original: picture },
    description: '<p>We make the noodles ourselves. Bring an apron.</p>',
  })
  // Still lies ahead although it is canceled, so `upcoming` keeps it and `not_canceled` drops it.
  addGroupEvent(world, food, { id: '1102', name: 'Bread baking', starts_at: on(4), canceled_at: on(-1) })
  addSharedEvent(world, food, calendarEventIds.breakfast)
  const series = addEventSeries(world, food)
  for (const days of [14, 21, 28])
    addGroupEvent(world, food, { name: 'Soup and Scripture', starts_at: on(days), series })
}

/**
 * Fills lists far beyond the usual samples: 172 more meetings, 471 members, 57 applications and
 * 300 groups.
 */
export function addBigGroups(world: World): void {
  const alpha = world.store.get('Group', groupIds.alpha)
  const member = world.store.get('Person', cast.ann)
  // Goes on at week 28, where the samples stop. It runs before the crowd joins, so the new members
  // have no marks in these meetings.
  addPastMeetings(world, alpha, 28, 200)
  for (const person of addCrowd(world, { church: grace, size: 471 })) addMembership(world, alpha, person)
  for (const person of addCrowd(world, { church: grace, size: 57 })) addApplication(world, alpha, person)
  for (let number = 1; number <= 300; number += 1) {
    const group = addGroup(world, { church: grace, name: `Table ${number}`, groupType: groupTypeIds.other })
    // Ann joins the first 117 only, so her own list is shorter than that of the church.
    if (number <= 117) addMembership(world, group, member)
  }
}

export const groupEvents: Area = {
  types: {
    GroupEvent: {
      called: 'Event',
      self: '/groups/v2/me/groups/:group/events/:id',
      attributes: eventAttributes,
      relationships: eventRelationships,
      secret: ['reminder_offset'],
      filters: {
        ...inTime,
        completed: isCompleted,
        // An event without the attribute counts as not requested.
        attendance_requested: ({ attributes }) => Boolean(attributes['attendance_requested']),
        not_canceled: ({ attributes }) => !attributes['canceled_at'],
        // `processing` is neither unfinished here nor completed above, so such an event appears
        // under neither filter.
        unfinished_attendance_recording: ({ attributes }) =>
          ['no_recording', 'draft'].includes(String(attributes['attendance_recording_status'])),
      },
    },
    GroupSharedEvent: { called: 'Event', filters: inTime },
    GroupRepeatingEvent: { called: 'RepeatingEvent' },
    GroupAttendance: {
      called: 'Attendance',
      filters: {
        // The mark has no status of its own; that of its event decides.
        completed: (mark, { store }) => isCompleted(store.related(mark, 'event')[0]),
        by_event: appliedByRoute,
        by_person: appliedByRoute,
      },
    },
  },
  routes: (on) => {
    on.get('/groups/v2/groups/:id/events', (ask) => ask.list(eventsOf(ask, visibleGroup(ask))))
    on.get('/groups/v2/groups/:id/cross_app_events', (ask) =>
      ask.list(eventsOf(ask, visibleGroup(ask), 'GroupSharedEvent')),
    )
    // Membership isn't asked here: an event of a group that isn't public is answered 404 even to
    // its members, who list theirs under `/me/groups`.
    on.get('/groups/v2/events/:id', (ask) => {
      const event = ask.find('GroupEvent')
      if (!groupOf(ask, event).attributes['public']) throw new Refusal(404, `There is no Event ${event.id}`)
      return ask.show(event)
    })
    // Needs membership, so a public group that the asker hasn't joined is answered 404 here,
    // though the route without `/me` lists its events.
    on.get('/groups/v2/me/groups/:id/events', (ask) => ask.list(eventsOf(ask, myGroup(ask))))
    on.get('/groups/v2/me/groups/:id/attendances', attendances)
  },
  samples: addSampleEvents,
  scenarios: {
    'one-group-type': {
      about: 'Ann is signed in to Harbor Chapel: one group type, and she is in no group.',
      signedIn: [ann.atHarbor],
      adds: (world) => addAppSettings(world, harbor),
    },
  },
}
