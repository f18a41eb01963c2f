import { summarizePreCheckGroup } from '../data/pre_check_group_data'
import type { CheckIn, CheckInGroup, PreCheckGroup } from '../data/records'
import { standingOf } from './person_standing'

const one = (type: string, id: string) => ({ data: { type, id } })
const ann = { type: 'Person', id: 'ann', attributes: { first_name: 'Ann' } }

const checkIn = (security_code: string, outBy?: string): CheckIn => ({
  type: 'CheckIn',
  id: security_code,
  attributes: { security_code, checked_out_at: outBy ? '10:05' : null },
  relationships: {
    person: one('Person', 'hope'),
    checked_out_by: { data: outBy ? { type: 'Person', id: outBy } : null },
    check_in_times: { data: [{ type: 'CheckInTime', id: `time of ${security_code}` }] },
  },
})

const group = (related: Partial<PreCheckGroup>): PreCheckGroup => ({
  type: 'PreCheckGroup',
  id: '1',
  attributes: {},
  ...related,
})

test.each([
  { what: 'waits', checkIns: undefined, codes: [], by: undefined, sortKey: ',' },
  { what: 'is in', checkIns: [checkIn('AB')], codes: ['AB'], by: undefined, sortKey: ',AB' },
  { what: 'is out', checkIns: [checkIn('AB', 'ann')], codes: [], by: 'Ann', sortKey: '10:05,AB' },
  {
    what: 'is in again',
    checkIns: [checkIn('AB', 'ann'), checkIn('CD')],
    codes: ['CD'],
    by: undefined,
    sortKey: ',CD',
  },
  {
    what: 'is in at the next service, where nobody is checked out',
    checkIns: [checkIn('AB'), checkIn('CD')],
    codes: ['CD', 'AB'],
    by: undefined,
    sortKey: ',CD',
  },
  {
    what: 'left with somebody unknown',
    checkIns: [checkIn('AB', 'x')],
    codes: ['AB'],
    by: undefined,
    sortKey: '10:05,AB',
  },
])('a child who $what', ({ checkIns, codes, by, sortKey }) => {
  const included = checkIns && { check_ins: checkIns, checked_out_by: [ann] }
  const standing = standingOf('hope', summarizePreCheckGroup(group({ ...included })))
  expect([standing.securityCodes, standing.checkOut?.by, standing.sortKey]).toEqual([codes, by, sortKey])
})

test.each([
  { what: 'for the chosen time belongs to the pre-check', time: '9', codes: ['AB'], waiting: 0 },
  { what: 'for another time leaves the child waiting', time: '11', codes: ['AB'], waiting: 1 },
])('a check-in of a family that was found by name, $what', ({ time, codes, waiting }) => {
  const relationships = { person: one('Person', 'hope'), event_time: one('EventTime', '9') }
  const visit: CheckInGroup = {
    type: 'CheckInGroup',
    id: '7',
    attributes: {},
    check_ins: [checkIn('AB')],
    check_in_times: [
      { type: 'CheckInTime', id: 'time of AB', attributes: {}, relationships: { event_time: one('EventTime', time) } },
    ],
  }
  const preCheck = { type: 'PreCheck', id: '5', attributes: {}, relationships }
  const summary = summarizePreCheckGroup(group({ pre_checks: [preCheck] }), [visit])
  expect(summary.waitingPreChecks).toHaveLength(waiting)
  expect(standingOf('hope', summary).securityCodes).toEqual(codes)
})

test('the code of the latest service comes first, in whatever order the service lists them', () => {
  const visitOf = (code: string, created_at: string): CheckInGroup => ({
    type: 'CheckInGroup',
    id: code,
    attributes: { created_at },
    check_ins: [checkIn(code)],
  })
  const visits = [visitOf('CD', '2027-03-14T14:50:00Z'), visitOf('AB', '2027-03-14T13:50:00Z')]
  const scanned = group({ check_ins: [checkIn('CD')] })
  expect(standingOf('hope', summarizePreCheckGroup(scanned, visits)).securityCodes).toEqual(['CD', 'AB'])
})
