import { summarizePreCheckGroup } from '../data/pre_check_group_data'
import type { CheckIn } from '../data/records'
import { standingOf } from './person_standing'

const ann = { type: 'Person', id: 'ann', attributes: { first_name: 'Ann' } }

const checkIn = (security_code: string, outBy?: string): CheckIn => ({
  type: 'CheckIn',
  id: security_code,
  attributes: { security_code, checked_out_at: outBy ? '10:05' : null },
  relationships: {
    person: { data: { type: 'Person', id: 'hope' } },
    checked_out_by: { data: outBy ? { type: 'Person', id: outBy } : null },
  },
})

test.each([
  { what: 'waits', checkIns: undefined, code: undefined, by: undefined, sortKey: ',' },
  { what: 'is in', checkIns: [checkIn('AB')], code: 'AB', by: undefined, sortKey: ',AB' },
  { what: 'is out', checkIns: [checkIn('AB', 'ann')], code: 'AB', by: 'Ann', sortKey: '10:05,AB' },
  { what: 'is in again', checkIns: [checkIn('AB', 'ann'), checkIn('CD')], code: 'CD', by: undefined, sortKey: ',CD' },
  {
    what: 'left with somebody unknown',
    checkIns: [checkIn('AB', 'x')],
    code: 'AB',
    by: undefined,
    sortKey: '10:05,AB',
  },
])('a child who $what', ({ checkIns, code, by, sortKey }) => {
  const included = checkIns && { check_ins: checkIns, checked_out_by: [ann] }
  const standing = standingOf(
    'hope',
    summarizePreCheckGroup({ type: 'PreCheckGroup', id: '1', attributes: {}, ...included }),
  )
  expect([standing.securityCode, standing.checkOut?.by, standing.sortKey]).toEqual([code, by, sortKey])
})
