// Founding a household, and who joins and leaves it.
import { nothing, Refusal } from '../../frame/answers.ts'
import type { Routes } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { refer, refersTo, type StoredRecord } from '../../frame/record_store.ts'
import { addHousehold, addHouseholdMember, maxHouseholdSize } from '../people/households.ts'
import { addPerson, addressedPerson } from '../people/index.ts'

function ownHousehold(ask: Ask): StoredRecord {
  const household = ask.find('Household', ask.params['household'])
  if (!refersTo(household.relationships['people'], addressedPerson(ask).id)) {
    throw new Refusal(404, `There is no Household ${household.id}`)
  }
  return household
}

function addMember(ask: Ask) {
  const household = ownHousehold(ask)
  const { gender_id, marital_status_id, school_id, ...attributes } = ask.input.attributes
  for (const name of ['first_name', 'last_name']) {
    if (!String(attributes[name] ?? '').trim()) throw new Refusal(422, "can't be blank", name)
  }
  if (ask.store.related(household, 'people').length >= maxHouseholdSize) throw new Refusal(422, 'The household is full')
  const chosen = (type: string, id: unknown) => (id ? refer(ask.find(type, String(id))) : null)
  const relationships = {
    gender: chosen('Gender', gender_id),
    marital_status: chosen('MaritalStatus', marital_status_id),
    school: chosen('SchoolOption', school_id),
  }
  const person = addPerson(ask.world, { birthdate: null, ...attributes, church: ask.church.id, photo: false })
  ask.store.change(person, { relationships })
  return ask.show(addHouseholdMember(ask.world, household, person), { status: 201 })
}

function removeMember(ask: Ask) {
  const household = ownHousehold(ask)
  const member = ask.find('HouseholdMember')
  if (!refersTo(member.relationships['household'], household.id)) {
    throw new Refusal(404, `There is no HouseholdMember ${member.id}`)
  }
  const staying = ask.store
    .related(household, 'people')
    .filter(({ id }) => !refersTo(member.relationships['person'], id))
  ask.store.change(household, { relationships: { people: staying.map(refer) } })
  ask.store.remove(member)
  return nothing()
}

export function householdRoutes(on: Routes): void {
  const households = '/people/v2/people/:person/households'
  on.post(households, (ask) => {
    const { name } = ask.input.attributes
    if (!name) throw new Refusal(422, "can't be blank", 'name')
    return ask.show(addHousehold(ask.world, [addressedPerson(ask)], { name }), { status: 201 })
  })
  on.post(`${households}/:household/household_members`, addMember)
  on.delete(`${households}/:household/household_members/:id`, removeMember)
}
