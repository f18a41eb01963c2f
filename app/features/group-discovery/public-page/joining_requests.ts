import type { Write } from '@/core-services/query-cache/writes'
import { statusOf } from '@/core-services/requests/request_errors'
import { PersonStore } from '@/core-services/session/person_store'
import { fetchStandings } from '../data/group_reads'
import { groupsRequestPost } from '../data/groups_requests'
import type { Group } from '../data/records'

async function post(address: string | undefined, attributes: object): Promise<void> {
  if (!address) throw new Error('The group has no address for this')
  await groupsRequestPost(address, { data: { attributes } })
}

/** Joins an open group, and asks to join any other. */
export const joiningOf = (group: Group): Write<string> => ({
  name: `join group ${group.id}`,
  send: async (message, standing) => standing ?? post(group.links?.['enroll'], { message }),
  ifLost: () => async () => (await fetchStandings()).get(group.id),
  success:
    group.attributes.enrollment_strategy === 'open_signup'
      ? `You joined ${group.attributes.name}`
      : 'Your request was sent',
  async failure(error) {
    // A group that has filled up meanwhile may be refused with the same status.
    const standings = statusOf(error) === 422 ? await fetchStandings().catch(() => undefined) : undefined
    return standings?.has(group.id) ? 'You have already applied to this group.' : "You couldn't be added to the group"
  },
})

export const questionTo = ({ id, attributes, links }: Group): Write<string> => ({
  name: `ask the leaders of group ${id}`,
  async send(body) {
    const from_email_address = PersonStore.primaryEmail
    const canBeAsked = attributes.can_contact && from_email_address
    return post(canBeAsked ? links?.['contact'] : undefined, { from_email_address, body })
  },
  ifLost: { say: 'No answer came, so your message may have been sent already.' },
  success: 'Your message was sent',
  failure: 'There was an error trying to send this message.',
})
