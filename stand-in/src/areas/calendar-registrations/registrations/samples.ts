/*
 * Fills a world with events to sign up for: eight hand-written ones that differ in price, room,
 * times and state, and by a separate function 300 generated ones. Campuses and categories come
 * first, since events are given their records. What an event leaves out is filled in by the
 * builder, so each entry states just what sets it apart. The last step registers one person, who
 * must already be in the store.
 */
import { churchTime } from '../../../frame/church_time.ts'
import type { World } from '../../../frame/world.ts'
import { cast } from '../../../samples/cast.ts'
import { grace } from '../../../samples/sample_churches.ts'
import {
  addRegistration,
  addSignupCampus,
  addSignupCategory,
  addSignupEvent,
  type NewSignupEvent,
  type NewSignupTime,
} from './signups.ts'

const signupCampusIds = { lincolnPark: '61', evanston: '62' }
const signupCategoryIds = { families: '71', courses: '72' }

/**
 * Fixed ids, so that other samples can link to an event; the calendar does so with the free one.
 */
export const signupIds = {
  free: '6001',
  priced: '6002',
  soldOut: '6003',
  withWaitlist: '6004',
  closed: '6005',
  separateTimes: '6006',
  announcement: '6007',
  /** Ann's registration for it has the id 55. */
  anns: '6008',
}

const evening = (days: number): NewSignupTime => ({ from: [days, '18:00'], until: [days, '20:00'] })
/**
 * Spread into an attendee type or into an event. Neither follows from the other, so an event that
 * is full as a whole needs it in both places.
 */
const full = { at_maximum_capacity: true }

export function addSampleSignups(world: World): void {
  const lincolnPark = addSignupCampus(world, { id: signupCampusIds.lincolnPark, name: 'Lincoln Park' })
  const evanston = addSignupCampus(world, { id: signupCampusIds.evanston, name: 'Evanston' })
  const families = addSignupCategory(world, { id: signupCategoryIds.families, name: 'Families' })
  const courses = addSignupCategory(world, { id: signupCategoryIds.courses, name: 'Courses' })
  const add = (event: NewSignupEvent) => addSignupEvent(world, event)

  add({
    id: signupIds.free,
    name: 'Newcomers’ dinner',
    times: [evening(9)],
    types: [{ name: 'Guest', constrained_capacity: 18 }],
    campuses: [lincolnPark],
    location: {
      location_type: 'address',
      name: 'Grace Church',
      subpremise: 'Fellowship hall',
      formatted_address: '200 Main St, Chicago, IL 60614',
      latitude: '41.9227',
      longitude: '-87.6533',
    },
    attributes: { logo_url: '/uploads/scenes/table.jpg', description: '<p>Soup, bread and <em>no speeches</em>.</p>' },
  })
  // Prices are in cents: 1000 is shown as "$10". The builder makes only that text, so the one for
  // the later price is written out here. The child has no price and gets 0, but the other two make
  // the event as a whole not free. The cabin alone is full, so the event is not marked so.
  add({
    id: signupIds.priced,
    name: 'A weekend at the lake',
    times: [{ from: [25, '16:00'], until: [27, '14:00'] }],
    types: [
      {
        name: 'Adult',
        price_cents: 1000,
        different_price_later: true,
        price_later: 1500,
        price_later_string: '$15',
        price_now_expires_at: 'next Monday',
        constrained_capacity: 24,
      },
      { name: 'Child' },
      { name: 'Cabin', price_cents: 8000, ...full },
    ],
    campuses: [lincolnPark, evanston],
    categories: [families],
    location: { location_type: 'coords', name: 'Cedar camp', latitude: 42.5917, longitude: -88.4334 },
    attributes: {
      featured: true,
      description: '<p>Boats, a fire and far too many marshmallows.</p>',
      scheduled_to_close: true,
      close_at: churchTime(world, grace, 6, '17:00'),
    },
  })
  add({
    id: signupIds.soldOut,
    name: 'Pottery evening',
    times: [evening(12)],
    types: [{ name: 'Seat at a wheel', price_cents: 2500, ...full }],
    campuses: [evanston],
    attributes: { ...full, logo_url: '/uploads/scenes/clay.jpg' },
  })
  // The event starts with the first evening, on day 14, and ends with the last, on day 28. The
  // waitlist mark on the type turns its capacity text from "Full" into "Waitlist".
  add({
    id: signupIds.withWaitlist,
    name: 'Marriage course',
    times: [evening(14), evening(21), evening(28)],
    types: [{ name: 'Couple', price_cents: 4000, ...full, any_active_attendees_on_waitlist: true }],
    campuses: [lincolnPark],
    categories: [courses],
    attributes: { ...full, waitlist_available: true },
  })
  // The state is set outright, not worked out from open_at: moving that day does not open the
  // event.
  add({
    id: signupIds.closed,
    name: 'Children’s week',
    times: [{ from: [60, '00:00'], until: [64, '23:59'], attributes: { all_day: true } }],
    types: [{ name: 'Child', price_cents: 3000 }],
    categories: [families],
    attributes: {
      registration_state: 'closed',
      scheduled_to_open: true,
      open_at: churchTime(world, grace, 20, '09:00'),
    },
  })
  // The types belong to the times and not to the event, which is what makes people register for
  // each time by itself. Four attendee types come of it, three of them cooks, each tied to its own
  // evening. The last evening has room but takes no registrations.
  add({
    id: signupIds.separateTimes,
    name: 'Shelter kitchen',
    times: [
      { ...evening(15), types: [{ name: 'Cook', ...full }] },
      {
        ...evening(16),
        types: [
          { name: 'Cook', ...full },
          { name: 'Server', constrained_capacity: 12 },
        ],
      },
      { ...evening(17), types: [{ name: 'Cook' }], attributes: { available_for_registrations: false } },
    ],
    campuses: [lincolnPark],
    attributes: { logo_url: '/uploads/scenes/kitchen.jpg' },
  })
  // Without times its start and end are null, so the "upcoming" filter leaves it out. Having no
  // attendee types either, it counts as free.
  add({
    id: signupIds.announcement,
    name: 'Questions to the pastor',
    location: { location_type: 'online', name: 'Video call', url: 'https://meet.example/questions' },
    attributes: { registration_type: 'none', description: '<p>Just come by, any Monday.</p>' },
  })
  const firstAid = add({
    id: signupIds.anns,
    name: 'First aid course',
    times: [{ from: [18, '09:00'], until: [18, '15:00'] }],
    types: [{ name: 'Participant' }],
    campuses: [lincolnPark],
    categories: [courses],
  })
  // No selection is named, so it becomes the first attendee type, "Participant".
  addRegistration(world, world.store.get('Person', cast.ann), firstAid, { id: '55' })
}

/** 300 events; the one with the id 6100 has 40 times and 120 attendee types. */
export function addBusySignups(world: World): void {
  // Runs from day 1 to day 299; the event added at the end is the 300th.
  for (let day = 1; day < 300; day += 1) addSignupEvent(world, { name: `Course ${day}`, times: [evening(day)] })
  const types = ['Cook', 'Server', 'Driver'].map((name) => ({ name, constrained_capacity: 4 }))
  // Each of the 40 evenings has the same three types, and the builder stores a record for each
  // pair, which makes the 120.
  const times = Array.from({ length: 40 }, (_, index) => ({ ...evening(index + 1), types }))
  addSignupEvent(world, { id: '6100', name: 'Forty evenings', times })
}
