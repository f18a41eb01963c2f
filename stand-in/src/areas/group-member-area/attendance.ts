// Taking the attendance of an event, and what is worked out from the marks.
import { jsonApi, Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { idOf, type Reference, refer, type StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { addAttendance, eventsOf } from '../group-discovery/events.ts'
import { appliedByRoute, groupOf, ledGroup, membershipsOf, roleIn } from '../group-discovery/index.ts'
import { isPending } from '../group-discovery/joining.ts'
import { personOf } from '../group-discovery/members.ts'
import { fullName } from '../people/index.ts'
import { addressedEvent, describeAttendance, eventPath, groupPath, recordOf } from './event_view.ts'

/**
 * The recording routes go through this, so the right to manage attendance is checked anew on each
 * request.
 */
const recordedEvent = (ask: Ask) => addressedEvent(ask, ({ attendances }) => attendances.can_manage)
/**
 * Publishing and subscribing both take the name from here, so they cannot drift apart.
 */
const channelOf = ({ id }: Reference) => `kirkway.groups.event.${id}.attendance`

/** Members, those who ask to join, and whoever has a mark. */
function eventPeople(ask: Ask) {
  const event = recordedEvent(ask)
  const group = groupOf(ask, event)
  // Keyed by person, so the three sources can be joined; if a person had two records in one
  // source, the later would win.
  const byPerson = (records: StoredRecord[]) => new Map(records.map((record) => [idOf(record, 'person') ?? '', record]))
  const memberships = byPerson(membershipsOf(ask, group))
  const applications = byPerson(ask.store.owned('GroupApplication', 'group', group).filter(isPending))
  const marks = byPerson(ask.store.owned('GroupAttendance', 'event', event))
  // Describes the asker, so the same object serves for every person in the list.
  const abilities = { memberships: { can_manage: roleIn(ask, group, ask.asker) === 'leader' } }
  // The set lists each person once, in the order members, applicants, then those who only have a
  // mark.
  const people = [...new Set([...memberships.keys(), ...applications.keys(), ...marks.keys()])].map(
    (id): StoredRecord => {
      const { first_name, last_name, avatar_url } = ask.store.get('Person', id).attributes
      const application = applications.get(id)
      // Membership comes first: a member with a mark keeps their role, a pending applicant is an
      // `applicant`, and someone with a mark alone is a `visitor`.
      const role = memberships.get(id)?.attributes['role'] ?? (application ? 'applicant' : 'visitor')
      // `attended` stays undefined without a mark, which is not the same as false, a person marked
      // absent.
      return {
        type: 'GroupEventPerson',
        id,
        attributes: {
          first_name,
          last_name,
          avatar_url,
          role,
          abilities,
          attended: marks.get(id)?.attributes['attended'],
        },
        relationships: application ? { group_application: refer(application) } : {},
      }
    },
  )
  return ask.list(people)
}

function openRecording({ attributes }: StoredRecord): undefined {
  // Moves only from `no_recording` to `draft`, so calling it again changes nothing and a complete
  // recording is not reopened.
  if (attributes['attendance_recording_status'] === 'no_recording') attributes['attendance_recording_status'] = 'draft'
}

function setAttendance(ask: Ask): undefined {
  const event = recordedEvent(ask)
  const { person_id, attended, role } = ask.input.attributes
  const person = ask.find('Person', String(person_id))
  // Reuses the person's mark, so marking twice corrects the first mark instead of counting them
  // double.
  const mark = recordOf(ask, 'GroupAttendance', event, person) ?? addAttendance(ask.world, event, person)
  // Anything but the literal `true` counts as absent. `role` is written only when it was sent;
  // otherwise the spread of false adds nothing and the old one stays.
  ask.store.change(mark, { attributes: { attended: attended === true, ...(role !== undefined && { role }) } })
  openRecording(event)
  describeAttendance(ask, event)
}

function commit(ask: Ask): undefined {
  const event = recordedEvent(ask)
  if (event.attributes['attendance_recording_status'] === 'complete') {
    throw new Refusal(422, 'Attendance recording has already been committed')
  }
  const marked = new Set(ask.store.owned('GroupAttendance', 'event', event).map((mark) => idOf(mark, 'person')))
  for (const membership of membershipsOf(ask, groupOf(ask, event))) {
    // Members nobody marked are stored as absent, because the rates count marks and not members.
    // With 10 members of whom 6 are marked present, this adds 4 marks and the rate is 60%; without
    // them it would be 100%.
    if (!marked.has(idOf(membership, 'person'))) addAttendance(ask.world, event, personOf(ask, membership), false)
  }
  // From here on the event counts in `marksInSpan`, so the status is set after the missing marks
  // are in.
  event.attributes['attendance_recording_status'] = 'complete'
  describeAttendance(ask, event)
}

/**
 * The count stops at zero but the version rises on each call. From count 0 and version 4, a step
 * of -1 gives count 0 and version 5.
 */
function countVisitors(world: World, event: StoredRecord, step: number): undefined {
  const attributes = {
    visitors_count: Math.max(0, Number(event.attributes['visitors_count']) + step),
    visitors_count_version: Number(event.attributes['visitors_count_version']) + 1,
  }
  world.store.change(event, { attributes })
  describeAttendance(world, event)
  world.vexo.publish(channelOf(event), 'event.updated', () => ({ type: 'Event', id: event.id, attributes }))
}

/** The submitted events that the request's span holds, and their marks. */
function marksInSpan(ask: Ask) {
  // A parameter has effect only if its filter is named in the request as well.
  const parameter = (filter: string, name: string) =>
    (ask.query.filters.includes(filter) && ask.url.searchParams.get(name)) || ''
  // Drafts are left out, since their marks may be incomplete. `starts_at` is compared as text, so
  // `after` should be written in the same format; an event starting exactly then is kept. An
  // `event_count` of 3 becomes `slice(-3)`, the last three of what remains.
  const events = eventsOf(ask, ledGroup(ask))
    .filter(({ attributes }) => attributes['attendance_recording_status'] === 'complete')
    .filter(({ attributes }) => String(attributes['starts_at']) >= parameter('by_time', 'after'))
    .slice(-Number(parameter('by_event_count', 'event_count')))
  const ids = new Set(events.map(({ id }) => id))
  return { events, marks: ask.store.all('GroupAttendance').filter((mark) => ids.has(idOf(mark, 'event') ?? '')) }
}

function rateOf(marks: StoredRecord[]) {
  const attended_count = marks.filter(({ attributes }) => attributes['attended']).length
  // For 2 of 3 marks this is 200 / 3, rounded to 67. With no marks, dividing by 1 gives 0 instead
  // of NaN.
  const attended_percentage = Math.round((100 * attended_count) / (marks.length || 1))
  return { attended_count, attendable_count: marks.length, attended_percentage }
}

function membershipAttendances(ask: Ask) {
  const marks = Map.groupBy(marksInSpan(ask).marks, (mark) => idOf(mark, 'person'))
  // Starts from the present members, so marks of visitors and of former members are left out here.
  // A member without marks in the span gets 0 of 0.
  const rates = membershipsOf(ask, ledGroup(ask)).map((membership): StoredRecord => {
    const { id, attributes } = personOf(ask, membership)
    const names = { first_name: attributes['first_name'], last_name: attributes['last_name'] }
    return {
      type: 'MembershipAttendance',
      id: membership.id,
      attributes: { joined_at: membership.attributes['joined_at'], ...names, ...rateOf(marks.get(id) ?? []) },
      relationships: { person: { type: 'GroupAttendee', id } },
    }
  })
  return ask.list(rates)
}

/**
 * `by_event_count` and `by_time` are marked `appliedByRoute` because `marksInSpan` uses them to
 * pick the events, before the rates exist.
 */
export const groupAttendance = {
  types: {
    GroupEventPerson: { called: 'Person' },
    MembershipAttendance: { filters: { by_event_count: appliedByRoute, by_time: appliedByRoute } },
    GroupAttendee: {
      shows: 'Person',
      called: 'Person',
      attributes: ({ attributes }) => ({ name: fullName(attributes), avatar_url: attributes['avatar_url'] }),
    },
  },
  routes: (on) => {
    on.get(`${eventPath}/vexo_channel`, (ask) =>
      jsonApi({ data: { type: 'VexoChannel', id: channelOf(recordedEvent(ask)), attributes: {} } }),
    )
    on.subscribeTokens(`${eventPath}/vexo_channel/subscribe`, (ask) => [channelOf(recordedEvent(ask))])
    on.get(`${eventPath}/people`, eventPeople)
    on.post(`${eventPath}/attendance_recording`, (ask) => openRecording(recordedEvent(ask)))
    on.post(`${eventPath}/attendance_recording/set_attendance`, setAttendance)
    on.post(`${eventPath}/attendance_recording/commit`, commit)
    on.post(`${eventPath}/increment_visitors_count`, (ask) => countVisitors(ask.world, recordedEvent(ask), 1))
    on.post(`${eventPath}/decrement_visitors_count`, (ask) => countVisitors(ask.world, recordedEvent(ask), -1))
    on.get(`${groupPath}/membership_attendances`, membershipAttendances)
    on.get(`${groupPath}/attendance_average`, (ask) => {
      const { events, marks } = marksInSpan(ask)
      // The average runs over all marks, visitors included, and not over the events' own rates.
      // One event with 10 of 10 present and one with 0 of 2 give 10 / 12, so 83 and not 50.
      const attributes = { attended_percentage: rateOf(marks).attended_percentage, event_count: events.length }
      return jsonApi({ data: { type: 'AttendanceAverage', id: ledGroup(ask).id, attributes } })
    })
  },
  controls: (world) => ({
    /** Another leader counts a visitor, on their phone. */
    countVisitor: ({ event }: { event: string }): void => countVisitors(world, world.store.get('GroupEvent', event), 1),
  }),
} satisfies Area
