// The order of a household in every list: adults before children, the oldest first, those without a birthday by name.

type Id = string | number

interface MemberFacts {
  status?: string | null | undefined
  child?: boolean | null | undefined
  /** "YYYY-MM-DD" */
  birthday?: string | null | undefined
  name?: string | null | undefined
}

interface SortableMember {
  id: Id
  attributes: MemberFacts
}

export interface Household<Member> {
  adults: Member[]
  children: Member[]
}

type Members<Member> = { members?: readonly Member[] | null | undefined }
type PriorityId = Id | null | undefined

export const sortDirectoryProfileHouseholdMembers = <Member extends SortableMember>({
  currentId,
  primaryId,
  members,
}: Members<Member> & { currentId?: PriorityId; primaryId?: PriorityId }): Household<Member> =>
  filterAndSortHouseholdMembers(members ?? [], [currentId, primaryId])

export const sortProfileHouseholdMembers = <Member extends SortableMember>({
  currentId,
  members,
}: Members<Member> & { currentId?: PriorityId }): Member[] =>
  inOneList(filterAndSortHouseholdMembers(members ?? [], [currentId]))

/** For flat records: each comes back with an `id`, and with itself as its `attributes`. */
export const sortDirectoryHouseholdEditingMembers = <Flat extends MemberFacts & { personId: Id }>({
  members,
}: Members<Flat>): Household<Flat & { id: Flat['personId']; attributes: Flat }> =>
  filterAndSortHouseholdMembers((members ?? []).map((flat) => ({ ...flat, id: flat.personId, attributes: flat })))

interface CheckinsMember {
  id: Id
  attributes?: object | undefined
  person: { id: Id; attributes: MemberFacts & { birthdate?: string | null | undefined } }
}

type Merged<Member extends CheckinsMember> = Omit<Member, keyof Member['person'] | 'person'> &
  Member['person'] & { attributes: Member['attributes'] & Pick<MemberFacts, 'birthday'> }

/** Each member comes back merged with its person, whose id it has then, and holds the same again as its `person`. */
export function sortCheckinsHouseholdMembers<Member extends CheckinsMember>({
  members,
}: Members<Member>): Array<Merged<Member> & { person: Merged<Member> }> {
  const merged = (members ?? []).map(({ person, ...member }) => {
    const attributes = { ...member.attributes, ...person.attributes, birthday: person.attributes.birthdate }
    return { ...member, ...person, attributes } as unknown as Merged<Member>
  })
  return inOneList(filterAndSortHouseholdMembers(merged)).map((member) => ({ ...member, person: member }))
}

function filterAndSortHouseholdMembers<Member extends SortableMember>(
  members: readonly Member[],
  priorityIds: PriorityId[] = [],
): Household<Member> {
  const active = members.filter((member) => member?.attributes.status === 'active').sort(byAgeThenName)
  const first = priorityIds.flatMap((id) => id ?? []).map(String)
  const rank = ({ id }: Member) => (first.includes(String(id)) ? first.indexOf(String(id)) : first.length)
  return {
    adults: active.filter(({ attributes }) => !attributes.child).sort((a, b) => rank(a) - rank(b)),
    children: active.filter(({ attributes }) => attributes.child),
  }
}

function byAgeThenName({ attributes: a }: SortableMember, { attributes: b }: SortableMember): number {
  if (a.birthday && b.birthday) return byCharacterCode(a.birthday, b.birthday)
  if (a.birthday || b.birthday) return a.birthday ? -1 : 1
  return byCharacterCode(a.name ?? '', b.name ?? '')
}

export const byCharacterCode = (a: string, b: string) => Number(a > b) - Number(a < b)

const inOneList = <Member>({ adults, children }: Household<Member>) => [...adults, ...children]
