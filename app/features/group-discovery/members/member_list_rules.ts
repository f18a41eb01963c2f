import { pluralize } from '@/ui-foundation/pluralize'
import type { Group, Membership } from '../data/records'

export const DEFAULT_ORDER = 'role,first_name'

export const sortOptions = [
  { label: 'Role', value: DEFAULT_ORDER },
  { label: 'Last Name', value: 'last_name' },
]

export const memberCallout = { id: 'confidentialGroupMemberCallout' } as const
const leaderCallout = { id: 'confidentialGroupLeaderCallout' } as const

export type MemberEntry = Membership | typeof memberCallout | typeof leaderCallout

interface Members {
  own: Membership | null
  memberships: Membership[]
  total: number
  leaderCount: number
}

/** Of a confidential group a member sees only the leaders. */
export function composeMemberList({ attributes }: Group, { own, memberships, total, leaderCount }: Members) {
  // Somebody who joins between two pages pushes a member of the first one onto the second.
  const seen = new Set([own?.id])
  const others = memberships.filter(({ id }) => !seen.has(id) && seen.add(id))
  const isConfidential = !!attributes.members_are_confidential
  if (isConfidential && !attributes.abilities?.can_manage) {
    return {
      title: pluralize(total - 1, 'Leader'),
      isSortable: false,
      entries: [...others, memberCallout] as MemberEntry[],
    }
  }
  return {
    title: pluralize(total, leaderCount > 0 && leaderCount === total ? 'Leader' : 'Member'),
    isSortable: true,
    entries: [...(own ? [own] : []), ...(isConfidential ? [leaderCallout] : []), ...others] as MemberEntry[],
  }
}

export const nameOf = ({ attributes }: Membership): string =>
  [attributes.first_name, attributes.last_name].filter(Boolean).join(' ')
