import type { Group, Membership } from '@/features/group-discovery'
import { buildRecipientsLabel, toggleSelection, whatIsMissing } from './email_rules'

const groupOf = (memberships_count: number): Group => ({
  type: 'Group',
  id: '7',
  attributes: { name: 'Alpha', memberships_count },
})
const member = (number: number): Membership => ({
  type: 'Membership',
  id: `${number}`,
  attributes: { first_name: `M${number}` },
})
const members = (length: number) => Array.from({ length }, (_, number) => member(number))

test.each([
  [500, 0, 'Alpha', ''],
  [501, 0, 'Select members...', 'Too many recipients.'],
  [501, 2, 'M0, M1', ''],
  [501, 500, 'M0, M1, and 498 more...', ''],
])('of %d members %d are chosen', (size, chosen, label, missing) => {
  const selected = members(chosen)
  expect(buildRecipientsLabel(groupOf(size), selected)).toBe(label)
  expect(whatIsMissing(groupOf(size), { selected, subject: 'a', body: 'b' })).toBe(missing)
})

test('at the limit a member can be taken out, but none added', () => {
  expect(toggleSelection(members(500), member(500))).toBeUndefined()
  expect(toggleSelection(members(500), member(3))).toHaveLength(499)
})
