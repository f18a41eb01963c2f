// What is coming up for a person, from the records of all areas, in one group for each of the church's days.
import { churchZone } from '../../frame/church_time.ts'
import type { Attributes, StoredRecord } from '../../frame/record_store.ts'
import { instantAt, wallClock, wholeDay } from '../../frame/wall_time.ts'
import type { World } from '../../frame/world.ts'
import { bookmarkedEventsOf } from '../calendar-registrations/calendar/events.ts'
import { registrationsOf } from '../calendar-registrations/registrations/signups.ts'
import { blockoutDatesOf } from '../scheduling/blockout_records.ts'
import { groupEventItemsOf, sharedEventItemsOf, spanOf } from './group_items.ts'
import { plansOf, startOf } from './plans.ts'

/**
 * The two times are required because `upcomingOf` sorts by them and works out the days from them;
 * the other attributes pass through untouched.
 */
type Item = Attributes & { starts_at: string; ends_at: string }

/**
 * Makes one item for each confirmed plan, from the start of its first time to the end of its last.
 */
const servings = (world: World, person: StoredRecord): Item[] =>
  plansOf(world, person, 'C').flatMap(({ item, times }) => {
    const [first, last] = [times[0], times.at(-1)]
    // A plan without times has no place on any day, so it is left out.
    if (!first || !last) return []
    // Two services give "2 service times", and one gives "1 service time".
    const times_label = `${times.length} ${first.attributes['time_type']} time${times.length > 1 ? 's' : ''}`
    return { ...item, starts_at: startOf(first), ends_at: spanOf(last).ends_at, times_label }
  })

const blockouts = (world: World, person: StoredRecord): Item[] =>
  blockoutDatesOf(world, person).map((date) => {
    const [blockout] = world.store.related(date, 'blockout')
    const [starts_at, ends_at] = [String(date.attributes['starts_at_utc']), String(date.attributes['ends_at_utc'])]
    // Milliseconds since midnight on the clock of the blockout's own zone, which need not be the
    // church's.
    const timeOfDay = (instant: string) =>
      wallClock(Date.parse(instant), String(blockout?.attributes['time_zone'])) % wholeDay
    // A whole day starts at 00:00 and ends in the day's last minute, so 00:00 to 23:59 counts and
    // 00:00 to 22:00 doesn't.
    return {
      starts_at,
      ends_at,
      blockout_id: blockout?.id,
      blockout_date_id: date.id,
      reason: blockout?.attributes['reason'],
      is_all_day: timeOfDay(starts_at) === 0 && timeOfDay(ends_at) >= wholeDay - 60_000,
    }
  })

const bookmarks = (world: World, person: StoredRecord): Item[] =>
  bookmarkedEventsOf(world, person).map((event) => ({
    ...spanOf(event),
    kirkway_event_id: event.id,
    event_name: event.attributes['name'],
    all_day: event.attributes['all_day_event'],
  }))

/**
 * A registration for an event with three times gives three items with the same `registration_id`;
 * one without times gives none.
 */
const registrations = (world: World, person: StoredRecord): Item[] =>
  registrationsOf(world, person).flatMap(({ registration, event, times }) =>
    times.map((time) => ({
      ...spanOf(time),
      registration_id: registration.id,
      signup_name: event.attributes['name'],
      registration_completion_status: registration.attributes['completion_status'],
      selections: (registration.attributes['selections'] as string[]).map((selection_name) => ({ selection_name })),
      all_day: time.attributes['all_day'],
    })),
  )

/**
 * Each key becomes the `type` of the items its reader finds. The order counts for items that start
 * at the same moment: the sort in `upcomingOf` is stable, so the earlier reader's come first.
 */
const readers: Record<string, (world: World, person: StoredRecord) => Item[]> = {
  UpcomingSchedules: servings,
  Blockout: blockouts,
  CalendarBookmark: bookmarks,
  UpcomingGroupsEvent: groupEventItemsOf,
  UpcomingGroupsSharedEvent: sharedEventItemsOf,
  RegistrationsAttendee: registrations,
}

/**
 * Reads all items, sorts them by start, spreads each over the days it touches, drops the days
 * before today, and gathers the rest by day.
 */
export function upcomingOf(world: World, person: StoredRecord): Attributes[] {
  const zone = churchZone(world, person.church ?? '')
  // Numbers the days by the church's clock and not by UTC: in a zone five hours behind, 01:00 UTC
  // still belongs to the day before.
  const dayOf = (instant: number) => Math.floor(wallClock(instant, zone) / wholeDay)
  const today = dayOf(world.clock.now().getTime())

  // Sorting before the items are spread keeps the activities of each day in order of their start,
  // since the later steps preserve that order.
  const placed = Object.entries(readers)
    .flatMap(([type, read]) => read(world, person).map((item) => ({ ...item, type })))
    .sort((a, b) => Date.parse(a.starts_at) - Date.parse(b.starts_at))
    .flatMap((item) => {
      // An item that starts and ends at the same midnight would come to 0 days, so `Math.max`
      // keeps it at one.
      const first = dayOf(Date.parse(item.starts_at))
      // What ends at midnight doesn't reach into the next day.
      const total_days = Math.max(1, dayOf(Date.parse(item.ends_at) - 1) - first + 1)
      // Friday 18:00 to Sunday 12:00 gives three entries, with `day` 1, 2 and 3 of 3. Past days
      // are dropped only afterwards, so on Saturday the feed begins with day 2 of 3.
      return Array.from({ length: total_days }, (_, index) => ({
        on: first + index,
        activity: { ...item, day: index + 1, total_days },
      }))
    })
    .filter(({ on }) => on >= today)

  // Groups arise in the order their day is first met, and a long item can bring in a late day
  // before an earlier one, hence the sort by day. Days without activities get no entry.
  return [...Map.groupBy(placed, ({ on }) => on)]
    .sort(([a], [b]) => a - b)
    .map(([on, items]) => ({
      id: new Date(on * wholeDay).toISOString().slice(0, 10),
      starts_at: instantAt(on * wholeDay, zone),
      ends_at: instantAt((on + 1) * wholeDay - 60_000, zone),
      starts_at_time_zone: zone,
      ends_at_time_zone: zone,
      activities: items.map(({ activity }) => activity),
    }))
}
