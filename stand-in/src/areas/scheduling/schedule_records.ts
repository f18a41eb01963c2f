// Builders and readers of the times, schedules and notes of plans.
import { churchTime } from '../../frame/church_time.ts'
import { refer, type StoredRecord, timeOf } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { cast, teamIds } from '../../samples/cast.ts'

/**
 * Adds plan times, schedules and notes to the store, and reads schedules back in order of date. A
 * schedule is linked to the times that its plan has at that moment, so times should be added
 * before schedules; later ones are not linked by themselves. Dates are kept as text and compared
 * as text throughout.
 */
type Records = Pick<World, 'store'>

const hour = 3_600_000

/**
 * Compares as text, which puts ISO dates of one format in order of time. Numbers would not sort by
 * value: 10 comes before 9.
 */
export const byAttribute = (name: string) => (a: StoredRecord, b: StoredRecord) =>
  String(a.attributes[name]).localeCompare(String(b.attributes[name]))

interface NewPlanTime {
  id?: string
  /** Hours from the plan's own time. */
  after?: number
  name?: string | null
  time_type?: 'service' | 'rehearsal' | 'other'
}

export function addPlanTime({ store }: World, plan: StoredRecord, given: NewPlanTime = {}): StoredRecord {
  const { id, after = 0, name = null, time_type = 'service' } = given
  // `after` may be negative, for a rehearsal ahead of the service. For a plan at 10:00, -2 gives a
  // start at 08:00 and, with the fixed length of 75 minutes, an end at 09:15.
  const start = timeOf(plan, 'sort_date') + after * hour
  const [starts_at, ends_at] = [start, start + 1.25 * hour].map((time) => new Date(time).toISOString())
  const attributes = { starts_at, ends_at, name, time_type }
  return store.add({ type: 'PlanTime', id, church: plan.church, attributes, relationships: { plan: refer(plan) } })
}

interface NewSchedule {
  id?: string
  plan: StoredRecord
  /** Ann plays the drums in Worship, without a word about it. */
  person?: string
  team?: string
  team_position_name?: string | null
  /**
   * `schedulesOf` leaves out 'D', and taking an open position stores 'C' at once.
   */
  status?: 'U' | 'C' | 'D'
  can_accept_partial?: boolean
  can_accept_partial_one_time?: boolean
  plan_visible_to_me?: boolean
}

/** At all times of the plan. A plan without any gets one service. */
export function addSchedule(world: World, given: NewSchedule): StoredRecord {
  // The names picked out here become the record's id and relationships; what remains in
  // `attributes` overrides the defaults below.
  const { id, plan, person = cast.ann, team = teamIds.worship, ...attributes } = given
  // If this is empty, `addPlanTime` stores a service for the plan further down. It belongs to the
  // plan from then on, so a second schedule finds it here and adds no other.
  const times = world.store.owned('PlanTime', 'plan', plan)
  return world.store.add({
    type: 'Schedule',
    id,
    church: plan.church,
    attributes: {
      status: 'U',
      team_position_name: 'Drums',
      can_accept_partial: false,
      can_accept_partial_one_time: false,
      plan_visible_to_me: true,
      ...attributes,
    },
    relationships: {
      person: { type: 'Person', id: person },
      plan: refer(plan),
      service_type: plan.relationships['service_type'] ?? null,
      team: { type: 'Team', id: team },
      organization: { type: 'Organization', id: plan.church ?? '' },
      times: (times.length > 0 ? times : [addPlanTime(world, plan)]).map(refer),
    },
  })
}

/**
 * The team is split from the other values because it is stored as a relationship, and as a list,
 * unlike the single team of a schedule.
 */
export const addPlanNote = (
  { store }: World,
  plan: StoredRecord,
  { team = teamIds.worship, ...attributes }: { team?: string; category_name: string; content: string },
): StoredRecord =>
  store.add({
    type: 'PlanNote',
    church: plan.church,
    attributes,
    relationships: { plan: refer(plan), teams: [{ type: 'Team', id: team }] },
  })

/** Without those that were declined. */
export const timesOf = ({ store }: Records, schedule: StoredRecord): StoredRecord[] =>
  store.related(schedule, 'times').sort(byAttribute('starts_at'))

/** From the church's today on, the earliest plan first, and none that is declined. */
export function schedulesOf(world: World, person: StoredRecord): StoredRecord[] {
  // Taken at midnight, so a plan stays in the list for the whole of its day, even after it has
  // begun.
  const today = churchTime(world, person.church ?? '', 0, '00:00')
  // A schedule has no date of its own, so filter and sort both look it up on the plan.
  const dateOf = (schedule: StoredRecord) => String(world.store.related(schedule, 'plan')[0]?.attributes['sort_date'])
  return world.store
    .owned('Schedule', 'person', person)
    .filter((schedule) => schedule.attributes['status'] !== 'D' && dateOf(schedule) >= today)
    .sort((a, b) => dateOf(a).localeCompare(dateOf(b)))
}
