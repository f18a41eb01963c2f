/*
 * Fills the group Alpha with sample events, answers, notes and resources, and offers a larger
 * scenario and two controls that add events on demand. Alpha and its members are fetched by id, so
 * they have to be in the store beforehand. Event times are reckoned from the world's clock, which
 * keeps them near the present whenever the samples are laid. The ordinary samples come from
 * addEvents and addResources; the `big-groups` scenario tops them up to round totals, so a record
 * added to or taken from the ordinary ones shifts those totals.
 */
import type { Area } from '../../frame/area.ts'
import { churchTime, daysToSunday } from '../../frame/church_time.ts'
import type { Attributes } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { cast, groupIds } from '../../samples/cast.ts'
import { grace } from '../../samples/sample_churches.ts'
import { calendarEventIds } from '../calendar-registrations/calendar/samples.ts'
import {
  addBigGroups,
  addEventSeries,
  addGroupEvent,
  addSharedEvent,
  groupEvents,
  type NewGroupEvent,
} from '../group-discovery/events.ts'
import { membershipsOf } from '../group-discovery/index.ts'
import { personOf } from '../group-discovery/members.ts'
import { setAnswer } from './answers.ts'
import { addEventNote } from './notes.ts'
import { addGroupResource, fileAttributes } from './resources.ts'

/** Alpha's next events. */
export const alphaEventIds = {
  /** Began half an hour ago: a draft with 4 visitors. */
  running: '701',
  /** With a picture, 30 answers (none of Ann's) and notes of Ruth and June. */
  supper: '702',
  canceled: '703',
  /** The first of three, with a reminder. */
  weekly: '704',
  /** With a place and a reminder. */
  withoutRsvps: '705',
  /** Only in `big-groups`: 500 answers. */
  crowded: '706',
}

/**
 * addResources gives these ids to one resource of each sort: a link, a picture, a pdf and a file
 * for leaders.
 */
export const alphaResourceIds = { link: '711', picture: '712', pdf: '713', forLeaders: '714' }

/**
 * Deals the answers out in turn, two yes in every four. Thirty guests give 16 yes, 7 no and 7
 * awaiting.
 */
const answerOf = (index: number) => ['yes', 'yes', 'no', 'awaiting_response'][index % 4]

/**
 * Ann is left out so that events answered by the others still wait for her own answer.
 */
function othersInAlpha(world: World) {
  const members = membershipsOf(world, world.store.get('Group', groupIds.alpha))
  return members.map((membership) => personOf(world, membership)).filter(({ id }) => id !== cast.ann)
}

function addEvents(world: World): void {
  const ids = alphaEventIds
  const alpha = world.store.get('Group', groupIds.alpha)
  const person = (id: string) => world.store.get('Person', id)
  const on = (days: number) => churchTime(world, grace, days, '19:00')
  const add = (event: NewGroupEvent) => addGroupEvent(world, alpha, event)

  // The clock is rounded down to five minutes before half an hour is taken off: at 10:03 the start
  // is 9:30. The event therefore began between 30 and 35 minutes ago, and its time does not shift
  // with every second.
  add({
    id: ids.running,
    name: 'Open house',
    starts_at: new Date(Math.floor(world.clock.now().getTime() / 300_000) * 300_000 - 30 * 60_000).toISOString(),
    attendance_recording_status: 'draft',
    visitors_count: 4,
    visitors_count_version: 4,
  })
  const picture = '/uploads/scenes/welcome-supper.jpg'
  const supper = add({
    id: ids.supper,
    name: 'Welcome supper',
    starts_at: on(2),
    image: { thumbnail: picture, medium: picture, original: picture },
    description: '<p>Bring a friend, and <b>something for the table</b>.</p>',
  })
  // June is added by hand at the end of the guests, and the position in this joined list decides
  // each answer.
  for (const [index, guest] of [...othersInAlpha(world), person(cast.june)].entries())
    setAnswer(world, supper, guest, answerOf(index))
  addEventNote(world, supper, person(cast.ruth), 'Two of the guests eat no gluten.')
  addEventNote(world, supper, person(cast.june), 'The kitchen is ours from five.')
  // Canceled the day before, while the event itself is still to come.
  add({ id: ids.canceled, name: 'Film night', starts_at: on(4), canceled_at: on(-1) })
  add({ id: ids.withoutRsvps, name: 'Day away', starts_at: on(5), rsvps_enabled: false, reminder_offset: 86_400 })
  addSharedEvent(world, alpha, calendarEventIds.concert)

  // Nine days after the coming Sunday is a Tuesday. On a Friday, with Sunday 2 days off, that is
  // day 11.
  const tuesday = daysToSunday(world, grace) + 9
  // 14 days on is the third evening, so this must move along with the number of weeks in the loop
  // below. The first ten characters are the date without the time.
  const last_occurrence_date = churchTime(world, grace, tuesday + 14, '09:00').slice(0, 10)
  const series = addEventSeries(world, alpha, { repeating_frequency: 'weekly', last_occurrence_date })
  // The first week alone gets the known id. For the others the spread of `false` adds nothing, and
  // the store is given no id.
  for (const week of [0, 1, 2]) {
    add({
      ...(week === 0 && { id: ids.weekly }),
      name: 'Alpha evening',
      starts_at: on(tuesday + 7 * week),
      series,
      reminder_offset: 86_400,
    })
  }
}

function addResources(world: World): void {
  const ids = alphaResourceIds
  const add = (resource: Attributes) => addGroupResource(world, world.store.get('Group', groupIds.alpha), resource)
  const file = (name: string, folder: string) => fileAttributes(name, 48_200, `/uploads/${folder}/${name}`)
  // Being shared, this one cannot be changed or deleted even by a leader, as managedResource
  // refuses it.
  add({
    id: ids.link,
    name: 'Reading plan',
    description: 'A chapter a day',
    link_url: 'https://example.com/reading-plan',
    shared: true,
  })
  add({ id: ids.picture, name: 'Group photo', ...file('group-photo.jpg', 'scenes') })
  add({
    id: ids.pdf,
    name: 'Study guide',
    description: 'Questions for every evening',
    ...file('Guide.pdf', 'documents'),
  })
  // The one resource that visibleResources keeps from plain members.
  add({ id: ids.forLeaders, name: 'Hosting tips', visibility: 'leaders', ...file('Hosting.pdf', 'documents') })
}

/** Fills Alpha up to 100 upcoming events and 150 resources. */
function addBigAlpha(world: World): void {
  const alpha = world.store.get('Group', groupIds.alpha)
  const on = (days: number) => churchTime(world, grace, days, '12:00')
  const crowded = addGroupEvent(world, alpha, { id: alphaEventIds.crowded, name: 'Reunion', starts_at: on(3) })
  // Takes the members present at this moment: 501 without Ann make the 500 answers, so the members
  // must be added first.
  for (const [index, guest] of othersInAlpha(world).entries()) setAnswer(world, crowded, guest, answerOf(index))
  // Seven events from addEvents are still to come, counting the canceled one and the concert but
  // not the open house. With the reunion and these 92 that makes 100.
  for (let number = 1; number <= 92; number += 1)
    addGroupEvent(world, alpha, { name: `Lunch ${number}`, starts_at: on(30 + number) })
  // Together with the four of addResources this makes 150.
  for (let number = 1; number <= 146; number += 1) addGroupResource(world, alpha, { name: `Talk ${number}` })
}

export const insideGroupSamples = {
  after: [groupEvents],
  samples: (world) => {
    addEvents(world)
    addResources(world)
  },
  scenarios: {
    'big-groups': {
      about:
        'A type with 300 groups, Ann in 120, and Alpha with 501 members, 60 requests, 200 past and 100 upcoming events, and 150 resources.',
      signedIn: [cast.ann],
      // The order matters: addBigAlpha gives an answer for each member it finds, so addBigGroups
      // has to bring the members in before it.
      adds: (world) => {
        addBigGroups(world)
        addBigAlpha(world)
      },
    },
  },
  controls: (world) => ({
    /** Gives its id. */
    addGroupEvent: ({ group, ...event }: { group: string; name?: string; starts_at?: string }): string =>
      addGroupEvent(world, world.store.get('Group', group), event).id,
    /** `instance` is the event's id in the church's calendar. */
    shareEvent: ({ group, instance }: { group: string; instance: string }): string =>
      addSharedEvent(world, world.store.get('Group', group), instance).id,
  }),
} satisfies Area
