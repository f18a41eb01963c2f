// The events of a person's groups as the feed shows them.
import type { StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { eventsOf } from '../group-discovery/events.ts'
import { groupsOf } from '../group-discovery/index.ts'
import { upcomingEventsOf } from '../group-member-area/answers.ts'

/**
 * Both times must be set on the record: `String()` would turn a missing one into the text
 * "undefined", which can't be parsed as a date.
 */
export const spanOf = ({ attributes }: StoredRecord) => ({
  starts_at: String(attributes['starts_at']),
  ends_at: String(attributes['ends_at']),
})

/**
 * `rsvps_enabled` has to be exactly false to give "not_sent"; an event without the attribute
 * counts as enabled. A person without a response arrives as undefined, so the default id applies,
 * and the label is read from the GroupRsvpResponse record with that id.
 */
function rsvpResponse({ store }: World, event: StoredRecord, id = 'awaiting_response') {
  if (event.attributes['rsvps_enabled'] === false) return { id: 'not_sent', label: 'No response needed' }
  return { id, label: (store.get('GroupRsvpResponse', id).attributes['labels'] as { response: string }).response }
}

/**
 * Serves both feeds: `upcomingOf` shows these items as they are, while `pendingOf` picks from them
 * by `rsvp_response.id`.
 */
export const groupEventItemsOf = (world: World, person: StoredRecord) =>
  upcomingEventsOf(world, person)
    .filter(({ event }) => !event.attributes['canceled_at'])
    .map(({ group, event, response }) => ({
      ...spanOf(event),
      id: event.id,
      name: event.attributes['name'],
      group_slug: group.attributes['slug'],
      group_name: group.attributes['name'],
      is_all_day: Boolean(event.attributes['is_all_day']),
      rsvp_response: rsvpResponse(world, event, response),
    }))

/**
 * Doesn't look at the clock; `upcomingOf` leaves out the days before today.
 */
export const sharedEventItemsOf = (world: World, person: StoredRecord) =>
  groupsOf(world, person)
    .flatMap((group) => eventsOf(world, group, 'GroupSharedEvent'))
    .map((event) => ({
      ...spanOf(event),
      name: event.attributes['name'],
      source: event.attributes['source'],
      is_all_day: Boolean(event.attributes['is_all_day']),
    }))
