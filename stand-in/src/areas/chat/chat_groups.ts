// The groups, teams and plans that conversations belong to, by their graph ids ("Groups-Group-7").
import type { StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { groupsOf, membershipsOf, roleIn } from '../group-discovery/index.ts'
import { leadersOfTeam, membersOfTeam, teamsLedBy, teamsOf } from '../scheduling/teams.ts'

export type Records = Pick<World, 'store'>

export const unique = <Item>(items: Item[]): Item[] => [...new Set(items)]

export const appOf = ({ type }: StoredRecord) => (type === 'Group' ? 'Groups' : 'Didivizo')

export const graphIdOf = (source: StoredRecord): string => `${appOf(source)}-${source.type}-${source.id}`

export const nameOf = ({ attributes }: StoredRecord): string =>
  String(attributes['name'] ?? attributes['title'] ?? 'Plan')

export const teamsWith = (records: Records, person: StoredRecord): StoredRecord[] =>
  unique([...teamsOf(records, person), ...teamsLedBy(records, person)])

/** The groups and teams in which a person chats. */
export const sourcesOf = (records: Records, person: StoredRecord): StoredRecord[] => [
  ...groupsOf(records, person).filter(({ attributes }) => attributes['chat_enabled']),
  ...teamsWith(records, person),
]

/** Children too. A plan has no people of its own. */
export function peopleOf(records: Records, source: StoredRecord): StoredRecord[] {
  if (source.type === 'Team') return unique([...leadersOfTeam(records, source), ...membersOfTeam(records, source)])
  if (source.type !== 'Group') return []
  return membershipsOf(records, source).flatMap((membership) => records.store.related(membership, 'person'))
}

export const leads = (records: Records, source: StoredRecord, person: StoredRecord): boolean =>
  source.type === 'Group'
    ? roleIn(records, source, person) === 'leader'
    : leadersOfTeam(records, source).includes(person)

// These two are made anew whenever they are asked for, so that they follow their source.

export const chatGroupOf = ({ store }: Records, source: StoredRecord): StoredRecord =>
  store.add({
    type: 'ChatGroup',
    id: graphIdOf(source),
    church: source.church,
    attributes: { name: nameOf(source), source_app_name: appOf(source), source_type: source.type },
  })

export const badgeOf = ({ store }: Records, source: StoredRecord): StoredRecord =>
  store.add({
    type: 'ConversationBadge',
    id: graphIdOf(source),
    church: source.church,
    attributes: { app_name: appOf(source), cvn_resource_type: source.type, text: nameOf(source) },
  })
