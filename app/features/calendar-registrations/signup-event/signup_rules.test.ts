import type { SignupEvent } from '../signups/signup_records'
import { locationLines, type Place, searchAddress } from './location_texts'
import { registrationButton, registrationLink, registrationMessage } from './registration_rules'
import { selectionTexts } from './selection_texts'
import { isEventTimeFull } from './times/time_rules'

jest.mock('@/date-formatting/date_time_manager', () => ({ DateTimeManager: {} }))

const signup = (facts: object): SignupEvent => ({
  type: 'Event',
  id: '7',
  attributes: { name: 'Camp', registration_state: 'open', ...facts },
})

const reservation = '/registrations/events/7/reservations/new'
const closed = { registration_state: 'closed' }
const full = { at_maximum_capacity: true }
const registered = { registered_for_event: true, current_registration_url: 'https://grace.example/r/55?x=1' }

test.each([
  [{}, 'Register', reservation, undefined],
  [closed, undefined, undefined, undefined],
  [{ ...registered, ...full, active_registration_count: 1 }, 'View registration', '/r/55', reservation],
  [
    { ...registered, ...closed, active_registration_count: 2 },
    'View registrations',
    '/registrations/profile',
    undefined,
  ],
  [{ ...full, free: true }, 'Full', undefined, undefined],
  [full, 'Sold Out', undefined, undefined],
  [{ ...full, ...closed, waitlist_available: true }, 'Waitlist available', reservation, undefined],
])('the bar of %j offers "%s"', (facts, text, path, again) => {
  const button = registrationButton(signup(facts))
  expect([button?.text, button?.path, registrationLink(signup(facts))?.path]).toEqual([text, path, again])
})

const [earlier, later] = ['2027-03-08T23:00:00Z', '2027-03-15T22:00:00Z']

test.each([
  [{ close_at: later }, 'Registration is open'],
  [{ scheduled_to_close: true, close_at: null }, 'Registration is open'],
  [{ scheduled_to_close: true, close_at: later }, 'Registration closes \nMar 15 at 5pm'],
  [{ scheduled_to_close: true, close_at: earlier }, 'Registration closed \nMar 8 at 5pm'],
  [{ ...closed, scheduled_to_open: true, open_at: later }, 'Registration opens Mar 15 at 5pm'],
  [closed, 'Registration is closed'],
  [{ registration_state: 'paused' }, undefined],
])('the bar of %j says %j', (facts, expected) => {
  const message = registrationMessage(signup(facts).attributes, 'America/Chicago', Date.parse('2027-03-09T16:00:00Z'))
  expect(message?.replace(/ C[SD]T$/, '')).toBe(expected)
})

const adult = {
  name: 'Adult',
  price_cents: 1000,
  price_string: '$10',
  available_capacity: 3,
  constrained_capacity: 3,
  attendee_type_capacity_to_string: 'Full',
}
const early = { different_price_later: true, price_later: 1500, price_later_string: '$15', price_now_expires_at: 'May' }

test.each([
  [{}, {}, { price: '$10', places: '3 remaining' }],
  [{ price_cents: 0, available_capacity: null }, {}, { price: 'Free' }],
  [{ price_cents: 0 }, { free: true }, { places: '3 remaining' }],
  [{ ...early, price_cents: 0 }, {}, { struck: '$15', price: 'Free\n until May', places: '3 remaining' }],
  [early, full, { struck: '$10', soldOut: 'Full' }],
  [{ any_active_attendees_on_waitlist: true }, { registration_type: 'simple' }, { soldOut: 'Full' }],
])('a selection %j at an event %j', (type, facts, expected) => {
  expect(selectionTexts({ ...adult, ...type }, signup(facts).attributes)).toEqual(expected)
})

test.each([
  [[], true],
  [[full, { any_active_attendees_on_waitlist: true }], true],
  [[full, {}], false],
])('a time with the types %j is full: %s', (types, expected) => {
  const typeAt = (id: string, facts: object) => ({
    type: 'AttendeeType',
    id: '1',
    attributes: { name: 'Cook', ...facts },
    relationships: { signup_time: { data: { type: 'EventTime', id } } },
  })
  const all = [typeAt('another', {}), ...types.map((facts) => typeAt('5', facts))]
  expect(isEventTimeFull({ type: 'EventTime', id: '5', attributes: {} }, all)).toBe(expected)
})

test.each<[Place, string, string]>([
  [{ location_type: 'online' }, 'Online', ''],
  [{ location_type: 'online', name: 'Call' }, 'Call (Online)', ''],
  [{ location_type: 'address', subpremise: 'Hall', formatted_address: '1 Main St' }, 'Hall\n1 Main St', '1 Main St'],
  [{ location_type: 'coords', name: 'Camp', latitude: 0, longitude: '-88.4' }, 'Camp\n0,-88.4', '0, -88.4'],
])('the place %j', (place, lines, address) => {
  expect([locationLines(place), searchAddress(place)]).toEqual([lines, address])
})
