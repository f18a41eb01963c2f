import {
  type AnyAttributes,
  type Document,
  extractRelationship,
  type Reference,
  type Relationship,
  type Resource,
} from '@/core-services/requests/json_api'

export type Household = Resource<{ name: string; avatar_url?: string | null }>

/** A person as the member of one household. */
export type HouseholdPerson = Resource<AnyAttributes> & {
  relationships?: { household_member?: { data: Resource } }
}

export interface HouseholdData {
  households: Household[]
  /** By the household's id. */
  membersByHousehold: Record<string, HouseholdPerson[]>
  /** 0 where the church names no limit. */
  maxHouseholdSize: number
}

const idsOf = (relationship: Relationship | undefined) => [relationship?.data ?? []].flat().map(({ id }) => id)

/** A person in two households has a member record for each. One that names no household can only be guessed at. */
function memberRecord(person: Reference, household: Resource, included: Resource[]): Resource | undefined {
  const records = included.filter(
    ({ type, relationships }) => type === 'HouseholdMember' && idsOf(relationships?.['person']).includes(person.id),
  )
  const listed = idsOf(household.relationships?.['household_members'])
  const householdOf = (record: Resource) => idsOf(record.relationships?.['household'])[0]
  return (
    records.find((record) => householdOf(record) === household.id || listed.includes(record.id)) ??
    records.find((record) => householdOf(record) === undefined)
  )
}

function membersOf(household: Resource, included: Resource[]): HouseholdPerson[] {
  const people = [extractRelationship({ included }, household.relationships?.['people']) ?? []].flat()
  return people.map((person) => {
    const data = memberRecord(person, household, included)
    return data ? { ...person, relationships: { ...person.relationships, household_member: { data } } } : person
  })
}

export function formatMemberResponseData({ data, included = [], meta }: Document<Resource[]>): HouseholdData {
  return {
    households: data as Household[],
    membersByHousehold: Object.fromEntries(
      data.filter(({ id }) => id).map((household) => [household.id, membersOf(household, included)]),
    ),
    maxHouseholdSize: meta?.['max_household_size'] || 0,
  }
}
