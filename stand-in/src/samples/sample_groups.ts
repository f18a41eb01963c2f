import { addGroup, addGroupType, addMembership, type NewGroup } from '../areas/groups.ts'
import { churchTime } from '../frame/church_time.ts'
import type { StoredRecord } from '../frame/record_store.ts'
import type { World } from '../frame/world.ts'
import { cast, groupIds, groupTypeIds } from './cast.ts'
import { addCrowd } from './crowd.ts'
import { grace, harbor, riverside } from './sample_churches.ts'

export function addSampleGroups(world: World): void {
  addGroupsOfGrace(world)
  const elsewhere = [
    [riverside, 'Home groups', 'Bankside Supper'],
    [riverside, 'Courses', 'First Steps'],
    [harbor, 'Crews', 'Early Risers'],
  ] as const
  for (const [church, typeName, name] of elsewhere) {
    addGroup(world, { church, name, groupType: addGroupType(world, { church, name: typeName }).id })
  }
}

function addGroupsOfGrace(world: World): void {
  const church = grace
  const people = (...names: (keyof typeof cast)[]) => names.map((name) => world.store.get('Person', cast[name]))
  const joined_at = churchTime(world, church, -300, '19:00')
  const gather = (given: NewGroup, leaders: StoredRecord[], members: StoredRecord[]) => {
    const group = addGroup(world, given)
    for (const person of leaders) addMembership(world, group, person, { role: 'leader', joined_at })
    for (const person of members) addMembership(world, group, person, { joined_at })
  }

  addGroupType(world, { id: groupTypeIds.smallGroups, church, name: 'Small groups' })
  gather({ id: groupIds.alpha, church, name: 'Alpha', schedule: 'Tuesdays 7pm' }, people('ann', 'ruth'), [
    ...people('ben', 'dan', 'cleo', 'eli'),
    ...addCrowd(world, { church, size: 24 }),
  ])
  gather(
    { id: groupIds.hikers, church, name: 'Hikers', schedule: 'Saturdays 8am', chat_enabled: false },
    people('ben'),
    people('ann', 'emile', 'owen'),
  )
  gather(
    { id: groupIds.recovery, church, name: 'Recovery', schedule: 'Mondays 6pm', members_are_confidential: true },
    people('ruth'),
    people('ann', 'eva'),
  )
  gather(
    { id: groupIds.choir, church, name: 'Choir', schedule: 'Thursdays 7:30pm' },
    people('marta'),
    people('june', 'prince'),
  )
}
