// What people choose from in their profile, and the church's rules for that.
import { jsonApi } from '../../frame/answers.ts'
import type { Routes } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { resourceOf } from '../../frame/presentation.ts'
import type { Attributes } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { grace, harbor, riverside } from '../../samples/sample_churches.ts'
import { choiceOf } from '../people/index.ts'

const choices = {
  Gender: ['Female', 'Male'],
  MaritalStatus: ['Single', 'Married', 'Widowed'],
  MembershipStatus: ['Member', 'Regular attender', 'Visitor'],
}

export const addSchool = ({ store }: World, value: string, attributes: Attributes = {}) =>
  store.add({
    type: 'SchoolOption',
    church: grace,
    attributes: {
      value,
      sequence: store.all('SchoolOption').length + 1,
      beginning_grade: '1',
      ending_grade: '5',
      school_types: ['elementary'],
      ...attributes,
    },
  })

/** The record has the church's id. Its rules are changed on it in tests. */
const addSettings = ({ store }: World, church: string, attributes: Attributes) =>
  store.add({ type: 'KirkwaySettings', id: church, church, attributes })

export function addOptions(world: World): void {
  for (const church of [grace, riverside, harbor]) {
    for (const [type, values] of Object.entries(choices))
      for (const value of values) choiceOf(world, church, type, value)
  }
  addSchool(world, 'Lincoln Elementary')
  addSchool(world, 'Lakeview Middle School', {
    beginning_grade: '6',
    ending_grade: '8',
    school_types: ['middle_school'],
  })
  addSchool(world, 'North Shore College', { beginning_grade: null, ending_grade: null, school_types: ['college'] })

  const fields = ['birthdate', 'campus', 'grade', 'membership_type', 'profile_photo']
  addSettings(world, grace, {
    built_in_field_rules: Object.fromEntries(fields.map((field) => [field, 'edit'])),
    automatic_campus_update_rule: 'update_if_blank_or_approved',
  })
  addSettings(world, riverside, {
    built_in_field_rules: { birthdate: 'add_if_blank', campus: 'view' },
    automatic_campus_update_rule: 'never_update',
  })
}

/** Older churches have their settings as a list of one. */
function showSettings(ask: Ask) {
  const { id } = ask.church
  const empty = { type: 'KirkwaySettings', id, attributes: {}, relationships: {} }
  const settings = resourceOf(ask.store.find('KirkwaySettings', id) ?? empty, ask)
  return jsonApi({ data: id === riverside ? [settings] : settings })
}

export function optionRoutes(on: Routes): void {
  on.get('/people/v2/genders', (ask) => ask.list('Gender'))
  on.get('/people/v2/marital_statuses', (ask) => ask.list('MaritalStatus'))
  on.get('/people/v2/membership_statuses', (ask) => ask.list('MembershipStatus'))
  on.get('/people/v2/school_options', (ask) => {
    if (!ask.url.searchParams.has('per_page')) ask.url.searchParams.set('per_page', '100')
    return ask.list('SchoolOption')
  })
  on.get('/accounts/v2/kirkway_settings', showSettings)
}
