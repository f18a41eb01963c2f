import { relatedId } from '@/core-services/requests/json_api'
import type { Group, Membership } from '@/features/group-discovery'

export const recipientLimit = 500

export const exceedsRecipientLimit = ({ attributes }: Group): boolean =>
  (attributes.memberships_count ?? 0) > recipientLimit

export interface Draft {
  /** None means every member. */
  selected: Membership[]
  subject: string
  body: string
}

export function buildRecipientsLabel(group: Group, selected: Membership[]): string {
  if (selected.length === 0) return exceedsRecipientLimit(group) ? 'Select members...' : (group.attributes.name ?? '')
  const names = selected.slice(0, 2).map(({ attributes }) => attributes.first_name)
  return [...names, ...(selected.length > 2 ? [`and ${selected.length - 2} more...`] : [])].join(', ')
}

/** Empty when the mail can be sent. */
export function whatIsMissing(group: Group, { selected, subject, body }: Draft): string {
  const areTooMany = selected.length > 0 ? selected.length > recipientLimit : exceedsRecipientLimit(group)
  return [!subject && 'Enter a subject. ', !body && 'Enter a message body. ', areTooMany && 'Too many recipients.']
    .filter(Boolean)
    .join('')
}

/** Nothing when no further member can be added. */
export function toggleSelection(selected: Membership[], member: Membership): Membership[] | undefined {
  if (selected.some(({ id }) => id === member.id)) return selected.filter(({ id }) => id !== member.id)
  return selected.length < recipientLimit ? [...selected, member] : undefined
}

export function emailDocument({ selected, subject, body }: Draft) {
  const people = selected.map((member) => ({ type: 'Person', id: relatedId(member, 'person') }))
  return {
    data: { attributes: { subject, body }, ...(people.length > 0 && { relationships: { people: { data: people } } }) },
  }
}
