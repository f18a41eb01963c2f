// Teams of volunteers and the plans that they serve in, as schedules and the chat both know them.
import { churchTime, daysToSunday } from '../../frame/church_time.ts'
import { type Attributes, refer, type StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'

type Records = Pick<World, 'store'>

interface Named extends Attributes {
  id?: string
  church: string
  name: string
}

export const addServiceType = ({ store }: World, { id, church, ...attributes }: Named): StoredRecord =>
  store.add({ type: 'ServiceType', id, church, attributes })

/** Without `serviceTypes` it serves under the church's first one. */
export function addTeam({ store }: World, given: Named & { serviceTypes?: StoredRecord[] }): StoredRecord {
  const { id, church, serviceTypes = store.all('ServiceType', church).slice(0, 1), ...attributes } = given
  return store.add({ type: 'Team', id, church, attributes, relationships: { service_types: serviceTypes.map(refer) } })
}

const joining =
  <Details extends Attributes>(type: string, usual: Details) =>
  ({ store }: World, team: StoredRecord, person: StoredRecord, details: Partial<Details> = {}): StoredRecord =>
    store.add({
      type,
      church: team.church,
      attributes: { ...usual, ...details },
      relationships: { team: refer(team), person: refer(person) },
    })

export const addTeamMember = joining('TeamMember', { position: 'Volunteer' })
export const addTeamLeader = joining('TeamLeader', { scheduler: false })

interface NewPlan extends Attributes {
  id?: string
  serviceType: StoredRecord
  /** From today: the first Sunday after it, without a word about it. */
  days?: number
  /** On the church's clock. */
  time?: string
}

export function addPlan(world: World, given: NewPlan): StoredRecord {
  const church = given.serviceType.church ?? ''
  const { id, serviceType, days = daysToSunday(world, church) || 7, time = '09:00', ...attributes } = given
  return world.store.add({
    type: 'Plan',
    id,
    church,
    attributes: { title: null, series_title: null, sort_date: churchTime(world, church, days, time), ...attributes },
    relationships: { service_type: refer(serviceType) },
  })
}

/** Lets somebody answer for another person's schedules and blockouts. */
export const addScheduleManager = ({ store }: World, manager: StoredRecord, person: StoredRecord): StoredRecord =>
  store.add({
    type: 'ScheduleManager',
    church: manager.church,
    relationships: { manager: refer(manager), person: refer(person) },
  })

/** Reads across the records that join two others. */
const across =
  (type: string, from: string, to: string) =>
  ({ store }: Records, record: StoredRecord): StoredRecord[] =>
    store.owned(type, from, record).flatMap((joint) => store.related(joint, to))

export const teamsOf = across('TeamMember', 'person', 'team')
export const teamsLedBy = across('TeamLeader', 'person', 'team')
export const membersOfTeam = across('TeamMember', 'team', 'person')
export const leadersOfTeam = across('TeamLeader', 'team', 'person')
export const peopleManagedBy = across('ScheduleManager', 'manager', 'person')
