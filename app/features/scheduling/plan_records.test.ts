import { planDetailOf } from './plan_records'

test("a plan of another church has that church's times", () => {
  const times = { starts_at: '2027-04-04T09:30:00Z', ends_at: '2027-04-04T10:45:00Z', name: null, time_type: 'service' }
  const included = [{ type: 'PlanTime', id: '7', attributes: times }]
  const plan = (organization_time_zone: string | null) =>
    planDetailOf(
      { data: [{ type: 'Schedule', id: '9', attributes: { organization_time_zone } }], included },
      'America/Chicago',
    )
  const shown = (zone: string | null) => [...plan(zone).grouped_times.values()].flat().map((time) => time.displayName)
  expect(shown('Europe/London')).toEqual(['10:30–11:45am BST Service'])
  expect(shown(null)).toEqual(['4:30–5:45am CDT Service'])
})
