// What waits for a person's answer.
import { churchTime } from '../../frame/church_time.ts'
import type { Attributes, StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { openSignupsOf, sheetsOf } from '../scheduling/signup_records.ts'
import { groupEventItemsOf } from './group_items.ts'
import { plansOf, startOf } from './plans.ts'

/**
 * The three kinds follow one another in a fixed order; they are not sorted together by date.
 */
export function pendingOf(world: World, person: StoredRecord): Attributes[] {
  // `plansOf` gives one entry for each plan, so two open positions in the same plan make a single
  // request, with the plan's id as its own.
  const requests = plansOf(world, person, 'U').map(({ item, times }) => ({
    ...item,
    type: 'ScheduleRequest',
    id: item.plan_id,
    title_dates: times.map(startOf),
  }))
  const signups = openSignupsOf(world, person).map((signup) => {
    // The first and last dates are taken as they come, so the span relies on the order of
    // `sheetsOf`. Without sheets both ends are undefined.
    const dates = sheetsOf(world, signup).map(({ attributes }) => attributes['sort_date'])
    return {
      type: 'SignupSheet',
      id: signup.id,
      starts_at: dates[0],
      ends_at: dates.at(-1),
      service_type_name: signup.attributes['service_type_name'],
      new_signups_available: true,
    }
  })
  // People are asked in the week before an event.
  const [now, inAWeek] = [world.clock.now().toISOString(), churchTime(world, person.church ?? '', 7, '00:00')]
  // Times are compared as text, which gives their true order while all have the same ISO form in
  // UTC. An event that has begun is no longer asked about.
  const invitations = groupEventItemsOf(world, person)
    .filter(({ rsvp_response }) => rsvp_response.id === 'awaiting_response')
    .filter(({ starts_at }) => starts_at > now && starts_at < inAWeek)
    .map(({ rsvp_response: _awaited, ...event }) => ({ ...event, type: 'PendingGroupsEvent' }))
  return [...requests, ...signups, ...invitations]
}
