import { decideCampusUpdate } from './campus_rules'

test.each([
  ['always_update', '1', '1', 'leave'],
  ['always_update', undefined, '1', 'leave'],
  ['always_update', '2', '1', 'update'],
  ['never_update', '2', undefined, 'leave'],
  ['update_if_blank_or_approved', '2', undefined, 'update'],
  ['update_if_blank_or_approved', '2', '1', 'ask'],
  ['sometimes', '2', undefined, 'leave'],
])('%s, signed in at %s with %s in the profile: %s', (rule, loginCampusId, profileCampusId, step) =>
  expect(decideCampusUpdate(rule, { loginCampusId, profileCampusId }).step).toBe(step),
)
