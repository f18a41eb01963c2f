// A person's schedules as the feed shows them: plan by plan.
import { namedZone } from '../../frame/church_time.ts'
import type { StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { byAttribute, schedulesOf, timesOf } from '../scheduling/schedule_records.ts'

const isService = ({ attributes }: StoredRecord) => attributes['time_type'] === 'service'

export const startOf = ({ attributes }: StoredRecord) => String(attributes['starts_at'])

/**
 * A position "Usher" in the team "Welcome" shows as "Usher (Welcome)"; without a position name the
 * team's name stands alone.
 */
function position(world: World, schedule: StoredRecord) {
  const { team_position_name, can_accept_partial, can_accept_partial_one_time } = schedule.attributes
  const team = world.store.related(schedule, 'team')[0]?.attributes['name']
  return {
    id: schedule.id,
    display_name: team_position_name ? `${team_position_name} (${team})` : team,
    is_split_team: Boolean(can_accept_partial || can_accept_partial_one_time),
    service_times: timesOf(world, schedule).filter(isService).map(startOf),
  }
}

/** `times` are the plan's services; its rehearsals where it has no others. */
export function plansOf(world: World, person: StoredRecord, status: 'U' | 'C') {
  const { store } = world
  const answered = schedulesOf(world, person).filter(({ attributes }) => attributes['status'] === status)
  // Groups by the plan object itself, not by its id, so schedules meet in one entry when `related`
  // gives the same object for them.
  return [...Map.groupBy(answered, (schedule) => store.related(schedule, 'plan')[0])].flatMap(([plan, schedules]) => {
    // Schedules without a plan are gathered under undefined and left out here.
    if (!plan) return []
    const [serviceType] = store.related(plan, 'service_type')
    // Two positions can share a time, and the set keeps it once. The sorting matters to
    // `servings`, which takes the first and last as the ends of the span.
    const all = [...new Set(schedules.flatMap((schedule) => timesOf(world, schedule)))].sort(byAttribute('starts_at'))
    const item = {
      plan_id: plan.id,
      service_type_id: serviceType?.id,
      service_type_name: serviceType?.attributes['name'],
      time_zone: namedZone(world, plan.church ?? ''),
      schedules: schedules.map((schedule) => position(world, schedule)),
    }
    // A rehearsal and two services give the two services; a rehearsal alone gives the rehearsal. A
    // plan without times keeps its item with an empty list.
    return { item, times: all.some(isService) ? all.filter(isService) : all }
  })
}
