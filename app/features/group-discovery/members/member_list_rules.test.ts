import { composeMemberList } from './member_list_rules'

const member = (id: string) => ({ type: 'Membership', id, attributes: {} })

test.each([
  [false, false, 0, '3 Members', 'own a b'],
  [false, false, 3, '3 Leaders', 'own a b'],
  [true, true, 1, '3 Members', 'own confidentialGroupLeaderCallout a b'],
  [true, false, 2, '2 Leaders', 'a b confidentialGroupMemberCallout'],
])('confidential %s, managed %s, %i leaders: %s', (members_are_confidential, can_manage, leaderCount, title, ids) => {
  const group = { type: 'Group', id: '7', attributes: { members_are_confidential, abilities: { can_manage } } }
  const list = composeMemberList(group, {
    own: member('own'),
    memberships: ['a', 'own', 'b', 'b'].map(member),
    total: 3,
    leaderCount,
  })
  expect([list.title, list.entries.map(({ id }) => id).join(' ')]).toEqual([title, ids])
})
