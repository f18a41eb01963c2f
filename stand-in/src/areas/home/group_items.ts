// The events of a person's groups as the feed shows them.
import type { StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { eventsOf } from '../group_events.ts'
import { groupsOf } from '../groups.ts'

export const spanOf = ({ attributes }: StoredRecord) => ({
  starts_at: String(attributes['starts_at']),
  ends_at: String(attributes['ends_at']),
})

export const groupEventItemsOf = (world: World, person: StoredRecord) =>
  groupsOf(world, person).flatMap((group) =>
    eventsOf(world, group)
      .filter((event) => !event.attributes['canceled_at'] && Date.parse(spanOf(event).ends_at) >= +world.clock.now())
      .map((event) => ({
        ...spanOf(event),
        id: event.id,
        name: event.attributes['name'],
        group_slug: group.attributes['slug'],
        group_name: group.attributes['name'],
        is_all_day: Boolean(event.attributes['is_all_day']),
        rsvp_response: undefined as { id: string; label: string } | undefined,
      })),
  )

export const sharedEventItemsOf = (world: World, person: StoredRecord) =>
  groupsOf(world, person)
    .flatMap((group) => eventsOf(world, group, 'GroupSharedEvent'))
    .map((event) => ({
      ...spanOf(event),
      name: event.attributes['name'],
      source: event.attributes['source'],
      is_all_day: Boolean(event.attributes['is_all_day']),
    }))
