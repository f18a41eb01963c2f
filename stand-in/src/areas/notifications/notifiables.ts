// What people can be notified about. These records are worked out from their groups and from themselves.
import type { Attributes, RecordStore, StoredRecord } from '../../frame/record_store.ts'

const GROUPS_APP = 'groups-notifier'
const SCHEDULE_APP = 'schedule-notifier'

/**
 * What to send for "on" and for "off". `keep` puts both into each preference it stores.
 */
const switched = { enabled_value: { enabled: true }, disabled_value: { enabled: false } }

/**
 * A `state` lists just the filters that are on: with reminders alone it is `{ reminders: true }`,
 * and `cancellations` is left out instead of being false. For no filter at all there is
 * `disabled_description`.
 */
const eventFilters = {
  options: [
    { key: 'cancellations', label: 'Cancellations', position: 2 },
    { key: 'reminders', label: 'Reminders', position: 1 },
  ],
  enabled_descriptions: [
    { state: { reminders: true, cancellations: true }, text: 'You hear of coming events and of canceled ones.' },
    { state: { reminders: true }, text: 'You are only reminded of coming events.' },
    { state: { cancellations: true }, text: 'You only hear of canceled events.' },
  ],
  disabled_description: 'You get no notifications about the events of this group.',
}

// Not in the order of their positions: the app has to sort.
const groupPreferences: Attributes[] = [
  { option_key: 'members', label: 'New members', position: 3 },
  { option_key: 'events', label: 'Events', position: 1, filters: eventFilters },
  { option_key: 'resources', label: 'New resources', position: 2 },
]

const schedulePreferences: Attributes[] = [
  { option_key: 'requests', label: 'Scheduling requests' },
  { option_key: 'reminders', label: 'Reminders' },
  { option_key: 'messages', label: 'Team messages' },
]

/** Only stored records can be included in an answer, so each is stored when it is asked for. */
function keep(store: RecordStore, id: string, attributes: Attributes, preferences: Attributes[]): StoredRecord {
  // The preferences are stored first, and their references then go into the notifiable. Option
  // "events" of `Group-12` gets the id `Group-12-events`, the same one at each request.
  const kept = preferences.map((preference) => {
    const reference = { type: 'NotifiablePreference', id: `${id}-${preference['option_key']}` }
    // `switched` comes first, so a preference could bring values of its own.
    store.add({ ...reference, attributes: { ...switched, ...preference } })
    return reference
  })
  return store.add({ type: 'Notifiable', id, attributes, relationships: { preferences: kept } })
}

export function groupNotifiable(store: RecordStore, group: StoredRecord): StoredRecord {
  // The id is also the `notifiable_key` by which a choice names the group. Group 12 of church 3
  // gives `Group-12` in the partition `organization-3`.
  const id = `Group-${group.id}`
  const place = { notifiable_app_id: GROUPS_APP, notifiable_key: id, partition: `organization-${group.church}` }
  // Makes copies, because `groupPreferences` is shared by all groups and must not take on the
  // place of one of them.
  const preferences = groupPreferences.map((preference) => ({ ...preference, ...place }))
  return keep(store, id, { title: group.attributes['name'] }, preferences)
}

/**
 * Here the app's id stands on the notifiable itself, while for a group it stands on each
 * preference.
 */
export const personNotifiable = (store: RecordStore, person: StoredRecord): StoredRecord =>
  keep(store, `Person-${person.id}`, { notifications_app_id: SCHEDULE_APP }, schedulePreferences)
