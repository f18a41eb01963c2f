/*
 * Pins down the order, grouping and titles of the rows that buildRows makes from the four lists.
 * The clock is fixed, small factories supply the records, and summaryOf boils the rows down to
 * short strings that can be compared as a list. The first test covers the requests, the second the
 * dated part.
 */
import { planTime, schedule } from '../schedule_for_tests'
import type { BlockoutDateRecord, SignupSummary } from '../schedule_records'
import { buildRows, type ScheduleLists } from './schedule_rows'

jest.mock('@/date-formatting/date_time_manager', () => ({ DateTimeManager: { timeZone: 'America/Chicago' } }))
// In UTC this is already 05:30 on the 10th, in Chicago still the 9th. Taking today from UTC would
// drop the 12:01am time that the second test expects.
jest.useFakeTimers({ now: new Date('2027-03-09T23:30:00-06:00') })

const at = (time: string) => `2027-03-${time}:00.000Z`

const blockout = (from: string, to: string, timeZone = 'America/Chicago'): BlockoutDateRecord => ({
  id: from,
  blockoutId: '1',
  person_id: '1001',
  reason: '',
  starts_at: at(from),
  ends_at: at(to),
  timeZone,
})

const signup = (id: string, service_type_name: string, sort_date: string): SignupSummary => ({
  type: 'SignupSheet',
  id,
  service_type_name,
  sort_date,
  display_name: '',
  url: null,
})

const summaryOf = (lists: Partial<ScheduleLists>) =>
  buildRows({ pendingSchedules: [], confirmedSchedules: [], blockoutDates: [], signups: [], ...lists }).map((row) => {
    if (row.type === 'PENDING_SCHEDULE') return `plan ${row.schedules.map(({ id }) => id)}`
    if (row.type === 'SIGNUP_SHEET') return `signup ${row.signup.id}`
    if (row.type !== 'ACTIVITY_DATE') return row.type
    const { startDate, endDate, activityGroups } = row.activityDate
    return [startDate.slice(8), endDate.slice(8), ...activityGroups.map(({ title }) => title)].join(' | ')
  })

test('requests stand by date, plans before signups, with one signup a service type', () => {
  const [early, late] = [at('14T14:00'), at('21T14:00')]
  // Plan 9 has to precede plan 10, which a comparison as text would turn round. Plain objects
  // inherit a property called constructor, so grouping by lookup on one would trip over that name.
  // Its signup x stands although z is earlier, because x comes first in the list.
  const request = (id: string, plan_id: string) => schedule(id, { plan_id, sort_date: late })
  expect(summaryOf({})).toEqual([])
  expect(
    summaryOf({
      pendingSchedules: [request('a', '10'), request('b', '9'), request('c', '10')],
      signups: [signup('x', 'constructor', late), signup('y', 'Evening', early), signup('z', 'constructor', early)],
    }),
  ).toEqual(['NEW_REQUESTS_HEADER', 'signup y', 'plan b', 'plan a,c', 'signup x', 'SCHEDULE_HEADER'])
})

test("days and times go by the same clock, and a plan's times join only while nothing lies between them", () => {
  // In Chicago the first is 11pm on the 8th and drops out; the second is 12:01am on the 9th and
  // stays.
  const starts = ['09T05:00', '09T06:01', '14T14:00', '14T16:00', '21T14:00', '21T16:00']
  const confirmedSchedules = [
    schedule('1', { times: starts.map((start) => planTime(start, at(start))) }),
    schedule('2', { plan_id: '6', service_type_name: 'Kids', times: [planTime('kids', at('14T15:00'))] }),
  ]
  // The second starts at 12:30am on the 16th in New York but at 11:30pm on the 15th in Chicago, so
  // its row shows that a blockout goes by its own zone.
  const blockoutDates = [blockout('14T06:00', '17T04:59'), blockout('16T04:30', '16T05:30', 'America/New_York')]
  expect(summaryOf({ confirmedSchedules, blockoutDates })).toEqual([
    'SCHEDULE_HEADER',
    '09 | 09 | 12:01–1:01am CST Morning',
    '14 | 14 | 9–10am CDT Morning | 10–11am CDT Kids | 11am–12pm CDT Morning',
    '14 | 16 | All-day Blockout',
    '16 | 16 | 12:30–1:30am EDT Blockout',
    '21 | 21 | 9am–12pm CDT Morning',
  ])
})
