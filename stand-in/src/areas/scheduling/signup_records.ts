// Builders and readers of open positions: a signup is what one service type offers a person, a sheet one position.
import { refer, type StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { cast, teamIds } from '../../samples/cast.ts'
import { byAttribute } from './schedule_records.ts'

type Records = Pick<World, 'store'>

export const addAvailableSignup = (
  { store }: World,
  { id, serviceType, person = cast.ann }: { id?: string; serviceType: StoredRecord; person?: string },
): StoredRecord =>
  store.add({
    type: 'AvailableSignup',
    id,
    church: serviceType.church,
    attributes: { service_type_name: serviceType.attributes['name'], corvane_url: null },
    relationships: {
      person: { type: 'Person', id: person },
      service_type: refer(serviceType),
      organization: { type: 'Organization', id: serviceType.church ?? '' },
    },
  })

interface NewSignupSheet {
  id?: string
  /** With its times: the sheet is for all of them. */
  plan: StoredRecord
  team?: string
  title: string
  position_name: string
  display_times?: string
  sort_index?: number
  /** Texts by key, which every time of the sheet reports. */
  conflicts?: Record<string, string>
}

export function addSignupSheet({ store }: World, signup: StoredRecord, given: NewSignupSheet): StoredRecord {
  const { id, plan, team = teamIds.welcome, conflicts = {}, ...attributes } = given
  const { church } = signup
  const metadata = store.owned('PlanTime', 'plan', plan).map(({ attributes: { starts_at, name, time_type } }) =>
    store.add({
      type: 'SignupSheetMetadata',
      church,
      attributes: { conflicts, starts_at, time_name: name, time_type },
    }),
  )
  return store.add({
    type: 'SignupSheet',
    id,
    church,
    attributes: {
      display_times: '',
      sort_index: 0,
      sort_date: plan.attributes['sort_date'],
      group_key: plan.id,
      team_name: store.get('Team', team).attributes['name'],
      ...attributes,
    },
    relationships: {
      available_signup: refer(signup),
      plan: refer(plan),
      team: { type: 'Team', id: team },
      signup_sheet_metadata: metadata.map(refer),
    },
  })
}

/** The earliest first. */
export const sheetsOf = ({ store }: Records, signup: StoredRecord): StoredRecord[] =>
  store.owned('SignupSheet', 'available_signup', signup).sort(byAttribute('sort_date'))

/** The signups that still have a sheet for the person. */
export const openSignupsOf = (records: Records, person: StoredRecord): StoredRecord[] =>
  records.store.owned('AvailableSignup', 'person', person).filter((signup) => sheetsOf(records, signup).length > 0)
