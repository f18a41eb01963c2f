/*
 * Gives a world two service types with a plan each, and three teams with their members, leaders
 * and schedule managers. The people are looked up by their ids in `cast`, not made here, so they
 * have to be in the store before this runs. Service types and teams are passed on as the values
 * their own calls return, which fixes the order.
 */
import {
  addPlan,
  addScheduleManager,
  addServiceType,
  addTeam,
  addTeamLeader,
  addTeamMember,
} from '../areas/scheduling/teams.ts'
import type { World } from '../frame/world.ts'
import { cast, planIds, serviceTypeIds, teamIds } from './cast.ts'
import { grace as church } from './sample_churches.ts'

export function addSampleTeams(world: World): void {
  const person = (name: keyof typeof cast) => world.store.get('Person', cast[name])
  const morning = addServiceType(world, { id: serviceTypeIds.morning, church, name: 'Sunday Morning' })
  const evening = addServiceType(world, { id: serviceTypeIds.evening, church, name: 'Sunday Evening' })
  addPlan(world, { id: planIds.morning, serviceType: morning, title: 'Bread for the road' })
  addPlan(world, { id: planIds.evening, serviceType: evening, title: 'Evening songs', time: '18:00' })

  // Worship alone is tied to service types, and to both of them; the other two teams name none.
  const worship = addTeam(world, { id: teamIds.worship, church, name: 'Worship', serviceTypes: [morning, evening] })
  const welcome = addTeam(world, { id: teamIds.welcome, church, name: 'Welcome' })
  const kids = addTeam(world, { id: teamIds.kids, church, name: 'Kids' })

  addTeamMember(world, worship, person('ann'), { position: 'Drums' })
  addTeamMember(world, worship, person('ben'), { position: 'Bass' })
  addTeamMember(world, welcome, person('ann'), { position: 'Usher' })
  addTeamMember(world, welcome, person('emile'), { position: 'Greeter' })
  addTeamMember(world, kids, person('eva'), { position: 'Helper' })

  // Ann leads Kids without being a member of it, so leading does not imply membership in these
  // samples.
  for (const team of [worship, welcome, kids]) addTeamLeader(world, team, person('ann'))
  for (const team of [worship, kids]) addTeamLeader(world, team, person('ruth'), { scheduler: true })
  addTeamLeader(world, worship, person('marta'))
  addTeamLeader(world, welcome, person('owen'))

  // `as const` keeps the names as literals; as plain strings, `person` would not accept them.
  for (const name of ['ben', 'cleo'] as const) addScheduleManager(world, person('ann'), person(name))
}
