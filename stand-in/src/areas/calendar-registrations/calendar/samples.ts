/*
 * Fills a world with calendar data: a small hand-written set for two churches and, by a separate
 * function, a large generated one. Tags are added before events, because events are handed the
 * records that adding a tag returns. Times are a number of days with a clock time, some counted
 * from a Sunday and some fixed. The groups that two events belong to are read from the store, so
 * they have to be there first; the signup event is only linked by its id.
 */
import { daysToSunday } from '../../../frame/church_time.ts'
import type { World } from '../../../frame/world.ts'
import { scene } from '../../../pictures/addresses.ts'
import { groupIds } from '../../../samples/cast.ts'
import { grace, riverside } from '../../../samples/sample_churches.ts'
import { signupIds } from '../registrations/samples.ts'
import { addCalendarEvent, addCampusTag, addCategoryTag, configureCalendar, type NewCalendarEvent } from './events.ts'

const campusTagIds = { lincolnPark: '12', evanston: '13', withoutEvents: '14' }

/** The further dates of the weekly ones count on from these. */
export const calendarEventIds = {
  services: '5100',
  choir: '5200',
  breakfast: '5001',
  concert: '5002',
  retreat: '5003',
  bookSale: '5004',
  online: '5005',
  withSchedule: '5006',
  withSignup: '5007',
  ofAnnsGroup: '5008',
  ofAnotherGroup: '5009',
}

const sanctuary = {
  name: 'Grace Church',
  full_formatted_address: '200 Main St, #4, Chicago, IL 60614',
  latitude: '41.9227',
  longitude: '-87.6533',
}

export function addSampleCalendars(world: World): void {
  const ids = calendarEventIds
  const lincolnPark = addCampusTag(world, { id: campusTagIds.lincolnPark, name: 'Lincoln Park' })
  const evanston = addCampusTag(world, { id: campusTagIds.evanston, name: 'Evanston' })
  // The returned tag is not kept, so none of the events below has it, and there is a campus to
  // filter by that finds nothing.
  addCampusTag(world, { id: campusTagIds.withoutEvents, name: 'Oak Park' })
  const worship = addCategoryTag(world, { id: '21', name: 'Worship' })
  const music = addCategoryTag(world, { id: '22', name: 'Music' })
  const community = addCategoryTag(world, { id: '23', name: 'Community' })
  configureCalendar(world, grace)

  // A result of 0 becomes 7, so that the first service is a week off instead of on the current
  // day. The offsets below count on from it: 3 is a Wednesday, 5 a Friday, 6 a Saturday.
  const sunday = daysToSunday(world, grace) || 7
  const add = (event: NewCalendarEvent) => addCalendarEvent(world, event)
  // Turns days and clock times into the two fields of an event. Without lastDay it ends on the day
  // it starts. Using satisfies checks the pairs yet keeps them as tuples; a plain array of numbers
  // and strings would not fit the event type.
  const between = (days: number, start: string, end: string, lastDay = days) =>
    ({ from: [days, start], until: [lastDay, end] }) satisfies Partial<NewCalendarEvent>

  // The later dates take ids counting on from 5100, and the choir starts at 5200, so the number of
  // weeks is bounded by the gap between the two.
  add({
    id: ids.services,
    name: 'Sunday service',
    ...between(sunday, '09:00', '10:30'),
    weeks: 30,
    campuses: [lincolnPark, evanston],
    categories: [worship],
    location: sanctuary,
    attributes: { recurrence_description: 'Every Sunday', image_url: scene('chapel') },
  })
  add({
    id: ids.choir,
    name: 'Choir, open to all',
    ...between(sunday + 3, '19:00', '20:30'),
    weeks: 30,
    campuses: [lincolnPark],
    categories: [music],
    location: { name: 'Choir loft' },
    attributes: { recurrence_description: 'Every Wednesday', description: '<p>Nobody has to read music.</p>' },
  })
  add({
    id: ids.breakfast,
    name: 'Neighbourhood breakfast',
    ...between(sunday + 6, '08:30', '11:00'),
    campuses: [lincolnPark],
    categories: [community],
    location: sanctuary,
    attributes: {
      featured: true,
      image_url: scene('kitchen'),
      description:
        '<p>Pancakes for <strong>the whole street</strong>. It\'s free.</p><ul><li>Bring a neighbour</li><li>or <a href="/pages/serve">lend a hand</a></li></ul>',
    },
  })
  add({
    id: ids.concert,
    name: 'Concert by candlelight',
    ...between(sunday + 12, '20:30', '22:00'),
    campuses: [evanston],
    categories: [music, community],
    location: { name: 'Evanston chapel' },
    attributes: { featured: true },
  })
  // Spans days: from Friday at 18:00 to Sunday at 12:00. It names no campuses.
  add({
    id: ids.retreat,
    name: 'Quiet days',
    ...between(sunday + 5, '18:00', '12:00', sunday + 7),
    categories: [worship],
    location: { name: 'Cedar House', full_formatted_address: '4 Shore Rd, Lake Geneva, WI 53147' },
    attributes: { image_url: scene('evening') },
  })
  // An event of two whole days, Monday and Tuesday, which is why it ends at 23:59 on the second
  // and not on the first.
  add({
    id: ids.bookSale,
    name: 'Book sale',
    ...between(sunday + 1, '00:00', '23:59', sunday + 2),
    campuses: [evanston],
    attributes: { all_day_event: true },
  })
  // The name after the spread replaces "Grace Church", while the address and the coordinates of
  // the sanctuary stay.
  add({
    id: ids.online,
    name: 'Prayer at noon',
    ...between(1, '12:00', '12:30'),
    categories: [worship],
    location: { ...sanctuary, name: 'Online', url: 'https://meet.example/prayer' },
  })
  add({
    id: ids.withSchedule,
    name: 'Family day',
    ...between(sunday + 13, '10:00', '16:00'),
    campuses: [lincolnPark],
    schedule: { '10:00': 'Games in the garden', '12:30': 'Lunch', '14:00': 'Puppet theatre' },
  })
  // The name, the day and the hours are the same as those of the signup event it links to, so a
  // change to one has to be made to the other.
  add({
    id: ids.withSignup,
    name: 'Newcomers’ dinner',
    ...between(9, '18:00', '20:00'),
    campuses: [lincolnPark],
    signup: { url: `/registrations/events/${signupIds.free}` },
  })
  const group = (id: string) => world.store.get('Group', id)
  add({ id: ids.ofAnnsGroup, name: 'Walk by the lake', ...between(2, '17:00', '19:00'), group: group(groupIds.hikers) })
  add({ id: ids.ofAnotherGroup, name: 'Open rehearsal', ...between(4, '15:00', '17:00'), group: group(groupIds.choir) })

  configureCalendar(world, riverside, { available_views: ['gallery'], default_view: 'gallery' })
  // The week counts from 0, so the three fall on days 3, 10 and 17.
  for (const [week, name] of ['Evensong', 'Harvest supper', 'Bell ringers’ open evening'].entries()) {
    add({ church: riverside, name, ...between(3 + 7 * week, '18:00', '19:30') })
  }
}

/** 1,500 dates within a year, 30 campuses and 60 categories. */
export function addBusyCalendar(world: World): void {
  const campuses = Array.from({ length: 30 }, (_, index) => addCampusTag(world, { name: `Campus ${index + 1}` }))
  const categories = Array.from({ length: 60 }, (_, index) => addCategoryTag(world, { name: `Topic ${index + 1}` }))
  for (const [index, campus] of campuses.entries()) {
    // Days run from 1 to 7 and hours from 8 to 19. As 7 and 12 share no divisor, the pair would
    // repeat only after 84 meetings, so no two of the 30 begin at the same time: number 1 is on
    // day 1 at 8, number 13 on day 6 at 8.
    const [day, hour] = [1 + (index % 7), 8 + (index % 12)]
    // 30 meetings of 50 weeks make the 1,500 dates. Each meeting takes the next two categories,
    // the last one those at 58 and 59, so all 60 are used once. Changing the number of campuses
    // changes both sums.
    addCalendarEvent(world, {
      name: `Meeting ${index + 1}`,
      from: [day, `${hour}:00`],
      until: [day, `${hour}:45`],
      weeks: 50,
      campuses: [campus],
      categories: categories.slice(2 * index, 2 * index + 2),
      location: { name: `Room ${index + 1}` },
    })
  }
}
