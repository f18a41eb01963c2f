// Leaders plan, change and cancel the events of their group.

import { jsonApi, Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { churchZone } from '../../frame/church_time.ts'
import { type Attributes, refer, type StoredRecord, timeOf } from '../../frame/record_store.ts'
import { instantAt, wallClock, wholeDay } from '../../frame/wall_time.ts'
import { addEventSeries, addGroupEvent } from '../group-discovery/events.ts'
import { groupOf, ledGroup, membershipsOf } from '../group-discovery/index.ts'
import { personOf } from '../group-discovery/members.ts'
import { mailTo } from '../people/index.ts'
import { addressedEvent, eventPath, groupPath } from './event_view.ts'
import { laterOccurrences, type Repeating } from './series.ts'

const zoneOf = (ask: Ask) => churchZone(ask, ask.church.id)
/**
 * Gives the time as the church's clock shows it, counted in milliseconds as if it were UTC. Such
 * numbers can be compared and have whole days added; instantAt turns them back into real instants.
 */
const clockOf = (ask: Ask, event: StoredRecord, name: string) => wallClock(timeOf(event, name), zoneOf(ask))

/** What the body changes: what it leaves out stays. Its times are the church's clock. */
function changesOf(ask: Ask, group: StoredRecord, held: Attributes = {}) {
  // These three are taken out because they are not stored under their own names: `repeating` goes
  // back to the caller, the location becomes a relationship and the reminder is renamed to
  // reminder_offset.
  const { repeating, location_id, automated_reminder_desired_at_offset: reminder, ...attributes } = ask.input.attributes
  // `in` also catches a time sent as null, while a time left out is not touched and so keeps its
  // held value.
  for (const name of ['starts_at', 'ends_at'].filter((one) => one in attributes)) {
    // The added Z makes the parser read the clock time as UTC, whatever zone the server runs in;
    // instantAt then applies the church's zone. Text that does not parse becomes null and is
    // caught by the check of the times below.
    const clock = Date.parse(`${attributes[name]}Z`)
    attributes[name] = Number.isNaN(clock) ? null : instantAt(clock, zoneOf(ask))
  }
  if (reminder !== undefined) attributes['reminder_offset'] = reminder
  // The checks look at the result of the merge, so a change of the name alone is judged with the
  // held times, and a new end is compared with the held start.
  const { name, starts_at, ends_at } = { ...held, ...attributes }
  // The times are tested with a negated `<=` because a missing or unreadable time parses to NaN,
  // and any comparison with NaN is false: `>` would let it through. Equal start and end are
  // accepted. Checks that find nothing leave a falsy value, which the filter drops, so all the
  // faults are reported in one answer.
  const faults = [
    group.attributes['archived'] && ['base', 'Group is archived.'],
    !name && ['name', "can't be blank"],
    !(Date.parse(String(starts_at)) <= Date.parse(String(ends_at))) && ['starts_at', 'is invalid'],
  ].filter(Array.isArray)
  const errors = faults.map(([parameter, detail]) => ({ status: '422', detail, source: { parameter } }))
  // A location left out keeps the old one, as `change` then holds no relationship; null or an
  // empty value clears it.
  const place = location_id ? refer(ask.find('GroupLocation', String(location_id))) : null
  return {
    refusal: errors.length > 0 ? jsonApi({ errors }, 422) : undefined,
    change: { attributes, relationships: location_id === undefined ? {} : { location: place } },
    repeating: repeating as Repeating | undefined,
  }
}

/** Makes the event the first of a series, in place of the later events of its old one. */
function repeat(ask: Ask, event: StoredRecord, repeating: Repeating): void {
  const group = groupOf(ask, event)
  const [start, end] = [clockOf(ask, event, 'starts_at'), clockOf(ask, event, 'ends_at')]
  // Has to be read before the event is pointed at its new series below, or the old one could no
  // longer be found from it.
  const [old] = ask.store.related(event, 'repeating_event')
  for (const other of old ? ask.store.owned('GroupEvent', 'repeating_event', old) : []) {
    // The strict comparison spares the event itself, and earlier events of the old series stay as
    // they were.
    if (clockOf(ask, other, 'starts_at') > start) ask.store.remove(other)
  }
  const { frequency_name } = repeating
  const series = addEventSeries(ask.world, group, { ...repeating, repeating_frequency: frequency_name })
  ask.store.change(event, { attributes: { frequency_name }, relationships: { repeating_event: refer(series) } })
  // The later events share just these attributes, the place and the series. Others, such as
  // canceled_at, are not carried over.
  const { name, description, location_type_preference, virtual_location_url, reminder_offset, rsvps_enabled } =
    event.attributes
  const alike = { name, description, location_type_preference, virtual_location_url, reminder_offset, rsvps_enabled }
  const location = ask.store.related(event, 'location')[0] ?? null
  // The list starts after the first event, so that one is not made twice. A weekly event on 7 May
  // with a last date of 21 May gives 7 and 14. Without a readable last date or a known frequency
  // the list is empty.
  for (const days of laterOccurrences(start, repeating)) {
    // Days are added to the clock time and each result is converted by itself, so an event at
    // 19:00 stays at 19:00 when daylight saving begins or ends in between. Adding days to the
    // instant would shift it by an hour.
    const later = (clock: number) => instantAt(clock + days * wholeDay, zoneOf(ask))
    addGroupEvent(ask.world, group, { ...alike, series, location, starts_at: later(start), ends_at: later(end) })
  }
}

function save(ask: Ask, group: StoredRecord, held?: StoredRecord) {
  // Checked before anything is stored: a refused request neither creates an event nor changes one.
  const { refusal, change, repeating } = changesOf(ask, group, held?.attributes)
  if (refusal) return refusal
  const event = ask.store.change(held ?? addGroupEvent(ask.world, group), change)
  // Runs after the change, since repeat copies the event's stored name, times and place to the
  // later ones.
  if (repeating) repeat(ask, event, repeating)
  return ask.show(event, { status: held ? 200 : 201 })
}

/**
 * In the order of getUTCDay, where Sunday is 0, because meetingSchedule subtracts one index from
 * the other.
 */
const weekdays = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat']

/** Read from the group's `schedule`, such as "Tuesdays 7pm". */
function meetingSchedule(ask: Ask) {
  const group = ledGroup(ask)
  // "Tuesdays 7pm" gives Tue, 7, no minutes and pm. The match starts at the beginning of the text
  // and is case-sensitive for am and pm. Any other wording gives no hour, and the answer then has
  // a null frequency.
  const [, day = '', hour, minute = 0, half] =
    /^(\w{3})\w*days (\d+)(?::(\d\d))?(am|pm)/.exec(String(group.attributes['schedule'])) ?? []
  const answer = (attributes: Attributes) => jsonApi({ data: { type: 'MeetingSchedule', id: group.id, attributes } })
  if (!hour) return answer({ frequency: null })
  const now = wallClock(ask.now().getTime(), zoneOf(ask))
  // Days until the weekday, from 0 to 6; the added 7 keeps the remainder from being negative. From
  // a Friday to Tuesday it is (2 - 5 + 7) % 7 = 4.
  const days = (weekdays.indexOf(day) - new Date(now).getUTCDay() + 7) % 7
  // The remainder by 12 puts 12am at 0 and 12pm at noon. 7pm becomes (7 + 12) * 60 = 1140 minutes
  // after midnight.
  const minutes = ((Number(hour) % 12) + (half === 'pm' ? 12 : 0)) * 60 + Number(minute)
  const thisWeek = (Math.floor(now / wholeDay) + days) * wholeDay + minutes * 60_000
  // On the meeting day itself `days` is 0, so once the hour has come the next meeting is a week
  // later.
  const start = thisWeek > now ? thisWeek : thisWeek + 7 * wholeDay
  // The schedule text is read for a start alone, so the end is set 90 minutes after it.
  return answer({
    next_occurrence_starts_at: instantAt(start, zoneOf(ask)),
    next_occurrence_ends_at: instantAt(start + 90 * 60_000, zoneOf(ask)),
    frequency: { name: 'weekly', week_count: null },
  })
}

const managedEvent = (ask: Ask) => addressedEvent(ask, ({ can_manage }) => can_manage)

function cancel(ask: Ask) {
  const event = managedEvent(ask)
  const { message } = ask.input.attributes
  // No mail goes out when the body has no message. An empty message still announces the
  // cancelation, and trim removes the space it leaves at the end.
  for (const membership of message === undefined ? [] : membershipsOf(ask, groupOf(ask, event))) {
    mailTo(ask.world, personOf(ask, membership), `${event.attributes['name']} is canceled. ${message}`.trim())
  }
  // The event stays in the store with a time of cancelation, which is what withdraws the right to
  // answer it in abilitiesFor and what uncancel sets back to null.
  return ask.show(ask.store.change(event, { attributes: { canceled_at: ask.now().toISOString() } }))
}

export const groupEventPlanning: Area = {
  types: {
    GroupEventReminder: {
      shows: 'GroupEvent',
      called: 'Reminder',
      // The reminder is a copy of the event, so the offset can be read from the event's own
      // attribute.
      attributes: ({ attributes }) => ({ schedule_offset: attributes['reminder_offset'] }),
      relationships: { event: (reminder) => ({ ...reminder, type: 'GroupEvent' }) },
    },
  },
  routes: (on) => {
    on.get(eventPath, (ask) => ask.show(addressedEvent(ask)))
    on.get(`${groupPath}/meeting_schedule`, meetingSchedule)
    on.get(`${groupPath}/locations`, (ask) => {
      ledGroup(ask)
      return ask.list(ask.all('GroupLocation').filter(({ attributes }) => attributes['strategy'] === 'exact'))
    })
    on.post(`${groupPath}/events`, (ask) => save(ask, ledGroup(ask)))
    on.patch(eventPath, (ask) => save(ask, ledGroup(ask), managedEvent(ask)))
    on.post(`${eventPath}/cancel`, cancel)
    on.post(`${eventPath}/uncancel`, (ask) => {
      const event = managedEvent(ask)
      if (!event.attributes['canceled_at']) throw new Refusal(422, 'The event is not canceled')
      return ask.show(ask.store.change(event, { attributes: { canceled_at: null } }))
    })
  },
}
