import type { PlanTimeRecord, Schedule } from './schedule_records'

/** An hour from an instant. */
export const planTime = (id: string, starts_at: string, changes: Partial<PlanTimeRecord> = {}): PlanTimeRecord => ({
  id,
  starts_at,
  ends_at: new Date(Date.parse(starts_at) + 3_600_000).toISOString(),
  name: null,
  time_type: 'service',
  ...changes,
})

export const schedule = (id: string, changes: Partial<Schedule> = {}): Schedule => ({
  type: 'Schedule',
  id,
  person_id: '1001',
  plan_id: '5',
  service_type_id: '31',
  organization_id: '42',
  status: 'U',
  can_accept_partial: false,
  can_accept_partial_one_time: false,
  plan_visible_to_me: true,
  dates: 'March 14, 2027',
  short_dates: 'Mar 14',
  sort_date: '2027-03-14T14:00:00Z',
  organization_time_zone: 'America/Chicago',
  service_type_name: 'Morning',
  team_name: 'Worship',
  team_position_name: 'Drums',
  time_ids: changes.times?.map((time) => time.id) ?? [],
  times: [],
  ...changes,
})
