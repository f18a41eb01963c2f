// Who is asked to serve in which plan, their answers, and the way to their team leaders.
import { jsonApi, Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { churchZone, namedZone } from '../../frame/church_time.ts'
import { type Attributes, refer, refersTo, type StoredRecord } from '../../frame/record_store.ts'
import type { View } from '../../frame/record_types.ts'
import { cast } from '../../samples/cast.ts'
import { addBusyVolunteer, addSampleSchedules } from '../../samples/sample_schedules.ts'
import { fullName, mailTo } from '../people/index.ts'
import { schedulesOf, timesOf } from './schedule_records.ts'
import { peopleManagedBy, teamsLedBy, teamsOf } from './teams.ts'

/**
 * The day is written in the church's zone, not in UTC: a plan at 01:00 UTC on 31 March is 'March
 * 30, 2027' and 'Mar 30' for a church in New York.
 */
function scheduleAttributes(schedule: StoredRecord, view: View): Attributes {
  const one = (name: string) => view.store.related(schedule, name)[0]?.attributes
  const timeZone = churchZone(view, schedule.church ?? '')
  // The schedule needs a plan with a readable `sort_date`, as `toISOString` throws on an invalid
  // date.
  const sortDate = new Date(String(one('plan')?.['sort_date']))
  return {
    sort_date: sortDate.toISOString(),
    dates: sortDate.toLocaleDateString('en-US', { timeZone, dateStyle: 'long' }),
    short_dates: sortDate.toLocaleDateString('en-US', { timeZone, month: 'short', day: 'numeric' }),
    organization_time_zone: namedZone(view, schedule.church ?? ''),
    service_type_name: one('service_type')?.['name'],
    team_name: one('team')?.['name'],
  }
}

/** One's own, or that of somebody whose schedules one manages. */
function addressedSchedule(ask: Ask): StoredRecord {
  // Two checks in order: the schedule has to belong to the person in the path, and the asker has
  // to be that person or manage them. `accept` and `decline` both rely on this before they change
  // anything.
  const schedule = ask.find('Schedule')
  const personId = ask.params['person'] ?? ''
  if (!refersTo(schedule.relationships['person'], personId)) throw new Refusal(404, 'This is not their schedule')
  const mayAnswer = [ask.person, ...peopleManagedBy(ask, ask.person)].some(({ id }) => id === personId)
  if (!mayAnswer) throw new Refusal(403, 'You may not answer for this person')
  return schedule
}

function accept(ask: Ask) {
  const schedule = addressedSchedule(ask)
  // The body may be left out, which means a plain yes. `ask.input` is read only when there is
  // data.
  const { attributes, relationships } = ask.json['data'] ? ask.input : { attributes: {}, relationships: {} }
  const declined = (relationships as StoredRecord['relationships'])['declined_plan_times']
  const times = timesOf(ask, schedule).filter(({ id }) => !refersTo(declined, id))
  // Who turns down every service but keeps a rehearsal counts as declined, with 'D'. Who turns
  // down just the rehearsal is confirmed with 'C'. Without a list of declined times the answer is
  // 'C' whatever the times are.
  const servesNowhere = !!declined && !times.some((time) => time.attributes['time_type'] === 'service')
  // Only the times that are kept stay related to the schedule. A missing reason is written as
  // null, so that one from an earlier answer doesn't linger.
  ask.store.change(schedule, {
    attributes: { status: servesNowhere ? 'D' : 'C', decline_reason: (attributes as Attributes)['reason'] ?? null },
    relationships: { times: times.map(refer) },
  })
  return undefined
}

/**
 * Sets the status and the reason but leaves the schedule's times as they are.
 */
function decline(ask: Ask) {
  const decline_reason = ask.input.attributes['reason'] ?? null
  ask.store.change(addressedSchedule(ask), { attributes: { status: 'D', decline_reason } })
  return undefined
}

function notesOfPlan(ask: Ask) {
  const plan = ask.find('Plan')
  if (plan.attributes['hides_notes']) throw new Refusal(404, 'The notes of this plan are not open to you')
  const teamIds = ask.url.searchParams.getAll('team_id[]')
  // A note for several teams is wanted as soon as one of them was asked for.
  const isWanted = ({ relationships }: StoredRecord) => teamIds.some((id) => refersTo(relationships['teams'], id))
  const notes = ask.store.owned('PlanNote', 'plan', plan)
  // `team_id[]` counts only together with the 'team' filter. With the filter but without an id, no
  // note fits and the list is empty.
  return ask.list(ask.query.filters.includes('team') ? notes.filter(isWanted) : notes)
}

function assignedTeamLeaders(ask: Ask) {
  if (ask.params['id'] !== ask.person.id) throw new Refusal(403, 'Only your own team leaders are open to you')
  // Somebody can be a member and a leader of the same team; the Set keeps its leaders from being
  // listed twice.
  const teams = new Set([...teamsOf(ask, ask.person), ...teamsLedBy(ask, ask.person)])
  // The entries are per team, so a person who leads two of the teams appears twice. The asker's
  // own entries are left out.
  const leaders = [...teams]
    .flatMap((team) => ask.store.owned('TeamLeader', 'team', team))
    .filter(({ relationships }) => !refersTo(relationships['person'], ask.person.id))
  return ask.list(leaders.map((leader) => ({ ...leader, type: 'AssignedTeamLeader' })))
}

function sendPeopleEmails(ask: Ask) {
  const { attributes, relationships } = ask.input
  // The relationship may hold one person, a list or nothing; wrapping and flattening makes a list
  // of all three.
  const people = [relationships['people'] ?? []].flat().map(({ id }) => ask.find('Person', id))
  if (people.length === 0) throw new Refusal(422, "can't be blank", 'people')
  // All checks come before the first mail, so a request that is refused for a blank field reaches
  // nobody.
  for (const name of ['subject', 'message']) if (!attributes[name]) throw new Refusal(422, "can't be blank", name)
  const text = `${attributes['subject']} (from ${fullName(ask.person.attributes)})\n${attributes['message']}`
  for (const person of people) mailTo(ask.world, person, text)
  // No record is kept of the mail, hence the fixed id in the answer.
  return jsonApi({ data: { type: 'PeopleEmail', id: '1', attributes: {} } }, 201)
}

/**
 * Works on copies with another type, so the same stored person can be shown here with fewer
 * attributes than elsewhere.
 */
const leadingPerson = (leader: StoredRecord, { store }: View) =>
  store.related(leader, 'person').map((person) => ({ ...person, type: 'LeadingPerson' }))

/**
 * For filters that a request may name but that leave nothing out here. The one for teams is
 * applied in `notesOfPlan` instead.
 */
const all = () => true
/**
 * `as const` keeps the type at the literal 'person' instead of any string.
 */
const forPeople = { token: 'person' } as const

export const scheduling = {
  types: {
    Schedule: {
      attributes: scheduleAttributes,
      relationships: { scheduled_plan_times: (schedule, view) => timesOf(view, schedule) },
      where: { plan_id: ({ relationships }, id) => refersTo(relationships['plan'], id) },
      // `schedulesOf` gives nothing else.
      filters: { future: all, not_across_organizations: all },
    },
    PlanNote: { filters: { team: all } },
    AssignedTeamLeader: {
      shows: 'TeamLeader',
      called: 'TeamLeader',
      // A leader's record is shown with the name of the person it refers to; without such a person
      // both names are undefined.
      attributes: (leader, view) => {
        const { first_name, last_name } = leadingPerson(leader, view)[0]?.attributes ?? {}
        return { first_name, last_name }
      },
      relationships: { person: (leader, view) => leadingPerson(leader, view)[0], people: leadingPerson },
      filters: { not_archived: all, not_deleted: all },
    },
    LeadingPerson: {
      shows: 'Person',
      called: 'Person',
      // The stored `avatar_url` goes out under the name `photo_url`.
      attributes: ({ attributes: { first_name, last_name, avatar_url } }) => ({
        first_name,
        last_name,
        photo_url: avatar_url,
      }),
    },
  },
  routes: (on) => {
    on.get('/services/v2/me/schedules', (ask) => ask.list(schedulesOf(ask.world, ask.person)))
    on.get('/services/v2/service_types/:service_type/plans/:id/notes', notesOfPlan, forPeople)
    on.post('/services/v2/people/:person/unscoped_schedules/:id/accept', accept, forPeople)
    on.post('/services/v2/people/:person/unscoped_schedules/:id/decline', decline, forPeople)
    on.get('/services/v2/people/:id/assigned_team_leaders', assignedTeamLeaders)
    on.post('/services/v2/send_people_emails', sendPeopleEmails, forPeople)
  },
  samples: addSampleSchedules,
  scenarios: {
    'busy-volunteer': {
      about: 'Ann has 100 schedules, 100 blockout dates, 401 signup sheets (signup 82) and 30 team leaders.',
      signedIn: [cast.ann],
      adds: addBusyVolunteer,
    },
  },
} satisfies Area
