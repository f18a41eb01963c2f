// Builders and readers of the events that people sign up for.
import { churchTime } from '../../../frame/church_time.ts'
import { type Attributes, type Reference, refer, refersTo, type StoredRecord } from '../../../frame/record_store.ts'
import type { World } from '../../../frame/world.ts'
import { grace } from '../../../samples/sample_churches.ts'
import type { DayAndTime } from '../calendar/events.ts'

/**
 * Readers ask for no more than a store, so that a world, a view and an ask can all be passed to
 * them.
 */
type Records = Pick<World, 'store'>

/**
 * Campuses and categories differ only in their type, so one builder is made for each. Without a
 * church they belong to Grace Church.
 */
const addChoice =
  (type: string) =>
  ({ store }: World, { id, church = grace, name }: { id?: string; church?: string; name: string }): StoredRecord =>
    store.add({ type, id, church, attributes: { name } })

export const addSignupCampus = addChoice('RegistrationCampus')
export const addSignupCategory = addChoice('RegistrationCategory')

type NewAttendeeType = Attributes & { name: string; price_cents?: number }

export interface NewSignupTime {
  from: DayAndTime
  until: DayAndTime
  attributes?: Attributes
  /** With these, people register for each time by itself. */
  types?: NewAttendeeType[]
}

/**
 * The times have to be given in order, because the event takes its start from the first and its
 * end from the last.
 */
export interface NewSignupEvent {
  id?: string
  church?: string
  name: string
  times?: NewSignupTime[]
  types?: NewAttendeeType[]
  campuses?: Reference[]
  categories?: Reference[]
  location?: Attributes
  attributes?: Attributes
}

/**
 * Fills in what an attendee type leaves out; whatever is given wins, as it is spread last. A
 * constrained capacity of 18 also becomes the available one, unless that is given too. The
 * capacity text is set even when there is room, so at_maximum_capacity has to tell whether it
 * applies.
 */
const attendeeTypeAttributes = ({ price_cents = 0, ...more }: NewAttendeeType): Attributes => ({
  price_cents,
  price_string: `$${price_cents / 100}`,
  different_price_later: false,
  at_maximum_capacity: false,
  any_active_attendees_on_waitlist: false,
  available_capacity: more['constrained_capacity'] ?? null,
  constrained_capacity: null,
  attendee_type_capacity_to_string: more['any_active_attendees_on_waitlist'] ? 'Waitlist' : 'Full',
  ...more,
})

/**
 * The state of an event about which nothing special is said; its own attributes are laid over
 * this.
 */
const openToAll = {
  featured: false,
  logo_url: null,
  description: null,
  registration_state: 'open',
  registration_type: 'detailed',
  scheduled_to_open: false,
  open_at: null,
  scheduled_to_close: false,
  close_at: null,
  at_maximum_capacity: false,
  waitlist_available: false,
  archived: false,
  published: true,
}

/**
 * Stores the parts before the event, since the event refers to their records: first the times,
 * then the attendee types, some of which refer to a time, and last the location.
 */
export function addSignupEvent(world: World, event: NewSignupEvent): StoredRecord {
  const { id, church = grace, name, times = [], types = [], campuses = [], categories = [], location } = event
  const { store } = world
  const timeZone = String(store.get('Organization', church).attributes['time_zone'] ?? 'UTC')
  // Formats the day in the church's zone and not the machine's. An evening at 18:00 in Chicago is
  // midnight UTC in winter, so in UTC the text would name the next day.
  const dayText = new Intl.DateTimeFormat('en-US', { timeZone, dateStyle: 'long' })

  // A type without a time is for the event as a whole and has null as its signup_time.
  const addType = (type: NewAttendeeType, time?: StoredRecord) =>
    store.add({
      type: 'AttendeeType',
      church,
      attributes: attendeeTypeAttributes(type),
      relationships: { signup_time: time ? refer(time) : null },
    })
  const addTime = ({ from, until, attributes }: NewSignupTime) => {
    const starts_at = churchTime(world, church, ...from)
    const span = { starts_at, ends_at: churchTime(world, church, ...until), date: dayText.format(new Date(starts_at)) }
    // The given attributes come last, so a time can be made all-day or closed to registrations.
    const all = { ...span, all_day: false, available_for_registrations: true, ...attributes }
    return store.add({ type: 'RegistrationTime', church, attributes: all })
  }

  // Keeps the order of the times given, which the lookup by index below relies on to tie a type to
  // its own time.
  const eventTimes = times.map(addTime)
  // Types of the event come before those of single times. The order matters, because a
  // registration without a choice takes the first of them.
  const attendeeTypes = [
    ...types.map((type) => addType(type)),
    ...times.flatMap((time, index) => time.types?.map((type) => addType(type, eventTimes[index])) ?? []),
  ]
  // The event's own attributes follow the derived ones and so can replace even a start or a price
  // mark. To be free, no type may cost anything now or later: 0 now and 1500 later is not free.
  return store.add({
    type: 'RegistrationEvent',
    id,
    church,
    attributes: {
      ...openToAll,
      name,
      starts_at: eventTimes[0]?.attributes['starts_at'] ?? null,
      ends_at: eventTimes.at(-1)?.attributes['ends_at'] ?? null,
      event_time: eventTimes[0]?.attributes['date'] ?? null,
      free: attendeeTypes.every(({ attributes }) => !attributes['price_cents'] && !attributes['price_later']),
      register_for_separate_times: times.some((time) => time.types),
      ...event.attributes,
    },
    relationships: {
      event_times: eventTimes.map(refer),
      attendee_types: attendeeTypes.map(refer),
      campuses: campuses.map(refer),
      categories: categories.map(refer),
      event_location: location
        ? refer(store.add({ type: 'RegistrationLocation', church, attributes: location }))
        : null,
    },
  })
}

/** Without a word about it the person has chosen the event's first selection, and has nothing left to do. */
export function addRegistration(
  { store }: Records,
  person: StoredRecord,
  event: StoredRecord,
  { id, ...attributes }: Attributes & { id?: string } = {},
): StoredRecord {
  // A slice and not an index, so that an event without attendee types gives an empty list of
  // selections instead of failing.
  const selections = store.related(event, 'attendee_types').slice(0, 1)
  return store.add({
    type: 'Registration',
    id,
    church: event.church,
    attributes: {
      completion_status: 'complete',
      selections: selections.map((type) => type.attributes['name']),
      ...attributes,
    },
    relationships: { person: refer(person), event: refer(event) },
  })
}

/**
 * Without a person there is nothing to look up and the list is empty, so callers may pass an asker
 * who is not signed in.
 */
export const registrationsFor = ({ store }: Records, person: StoredRecord | undefined, event: StoredRecord) =>
  (person ? store.owned('Registration', 'person', person) : []).filter(({ relationships }) =>
    refersTo(relationships['event'], event.id),
  )

/**
 * What a person is registered for. A registration has `completion_status` and the names of its `selections`; a time
 * has `starts_at`, `ends_at` and `all_day`.
 */
export const registrationsOf = ({ store }: Records, person: StoredRecord) =>
  store
    .owned('Registration', 'person', person)
    .flatMap((registration) =>
      store
        .related(registration, 'event')
        .map((event) => ({ registration, event, times: store.related(event, 'event_times') })),
    )
