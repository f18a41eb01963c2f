// Builders and readers of the church's calendar. One record is one date of an event.
import { churchTime } from '../../../frame/church_time.ts'
import { type Attributes, type Reference, refer, type StoredRecord } from '../../../frame/record_store.ts'
import type { World } from '../../../frame/world.ts'
import { grace } from '../../../samples/sample_churches.ts'

type Records = Pick<World, 'store'>

/** So many days from today, and what the church's clock shows then: `[3, '19:30']`. */
export type DayAndTime = [days: number, time: string]

interface NewTag {
  id?: string
  church?: string
  name: string
}

const addTag =
  (type: string) =>
  ({ store }: World, { id, church = grace, name }: NewTag): StoredRecord =>
    store.add({ type, id, church, attributes: { name } })

export const addCampusTag = addTag('CampusTag')
export const addCategoryTag = addTag('CategoryTag')

/** Without a word about them it offers both views, and begins with the list. */
export const configureCalendar = ({ store }: World, church: string, attributes: Attributes = {}): StoredRecord =>
  store.add({
    type: 'CalendarConfiguration',
    id: church,
    church,
    attributes: { available_views: ['month', 'gallery'], default_view: 'month', ...attributes },
  })

export interface NewCalendarEvent {
  /** Of its first date; the further ones count on from it. */
  id?: string
  church?: string
  name: string
  from?: DayAndTime
  until?: DayAndTime
  /** How many dates it has, a week apart. */
  weeks?: number
  campuses?: Reference[]
  categories?: Reference[]
  location?: Attributes
  /** The names of its parts, by the time at which they begin. */
  schedule?: Record<string, string>
  signup?: Attributes & { url: string }
  /** The group that has shared it. */
  group?: StoredRecord
  attributes?: Attributes
}

const noPlace = { name: null, full_formatted_address: null, latitude: null, longitude: null, url: null }
const openSignup = { can_register: true, registrations_event: true, announcement_only: false }

/** Answers all its dates, the first one first. */
export function addCalendarEvent(world: World, event: NewCalendarEvent): StoredRecord[] {
  const { id, church = grace, name, from = [1, '19:00'], until = [from[0], '21:00'], weeks = 1 } = event
  const { campuses = [], categories = [], location, schedule, signup, group } = event
  const { store } = world
  const part = (type: string, attributes: Attributes, partId?: string) =>
    refer(store.add({ type, id: partId, church, attributes }))

  const shared = {
    campus_tags: campuses.map(refer),
    category_tags: categories.map(refer),
    location: location ? part('CalendarLocation', { ...noPlace, display_on_kirkway: true, ...location }) : null,
    event_registration_url: signup ? part('EventRegistrationUrl', { ...openSignup, name, ...signup }) : null,
    event_source: group ? part('EventSource', sourceAttributes(group), group.id) : null,
  }

  const dates: StoredRecord[] = []
  for (let week = 0; week < weeks; week += 1) {
    const at = ([days, time]: DayAndTime) => churchTime(world, church, days + 7 * week, time)
    const starts_at = at(from)
    const times = schedule
      ? Object.entries(schedule).map(([time, title]) => ({ name: title, starts_at: at([from[0], time]) }))
      : [{ name, starts_at }]
    const date = store.add({
      type: 'CalendarEvent',
      id: id && String(Number(id) + week),
      church,
      attributes: {
        name,
        starts_at,
        ends_at: at(until),
        initial_starts_at: dates[0]?.attributes['starts_at'] ?? starts_at,
        all_day_event: false,
        multi_day_event: until[0] > from[0],
        recurring: weeks > 1,
        recurrence_description: weeks > 1 ? 'Every week' : 'Does not repeat',
        featured: false,
        image_url: null,
        description: null,
        ...event.attributes,
        first_date: dates[0]?.id,
        previous_ends_at: dates.at(-1)?.attributes['ends_at'],
      },
      relationships: { ...shared, event_times: times.map((time) => part('CalendarEventTime', time)) },
    })
    date.attributes['first_date'] ??= date.id
    dates.push(date)
  }
  return dates
}

const sourceAttributes = ({ id, attributes }: StoredRecord): Attributes => ({
  source_type: 'groups',
  source_description: `This is an event of ${attributes['name']}`,
  source_link_text: 'View group',
  source_url: `/groups/${id}`,
})

/** All dates of the event that this one belongs to. */
export const datesOf = ({ store }: Records, date: StoredRecord): StoredRecord[] =>
  store.all('CalendarEvent').filter(({ attributes }) => attributes['first_date'] === date.attributes['first_date'])

const bookmarkReference = (person: Reference, date: Reference) => ({
  type: 'CalendarBookmark',
  id: `${person.id}-${date.id}`,
})

export const addBookmark = ({ store }: Records, person: StoredRecord, date: StoredRecord): StoredRecord =>
  store.add({
    ...bookmarkReference(person, date),
    church: date.church,
    relationships: { person: refer(person), event: refer(date) },
  })

export const removeBookmark = ({ store }: Records, person: StoredRecord, date: StoredRecord): void =>
  store.remove(bookmarkReference(person, date))

export function isBookmarked({ store }: Records, person: StoredRecord | undefined, date: StoredRecord): boolean {
  if (!person) return false
  const { type, id } = bookmarkReference(person, date)
  return store.find(type, id) !== undefined
}

/** The dates that a person has bookmarked, each with `name`, `starts_at`, `ends_at` and `all_day_event`. */
export const bookmarkedEventsOf = ({ store }: Records, person: StoredRecord): StoredRecord[] =>
  store.owned('CalendarBookmark', 'person', person).flatMap((bookmark) => store.related(bookmark, 'event'))
