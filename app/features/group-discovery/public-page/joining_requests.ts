import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { statusOf } from '@/core-services/requests/request_errors'
import { PersonStore } from '@/core-services/session/person_store'
import { groupsRequestPost } from '../data/groups_requests'
import type { Group } from '../data/records'

async function post(address: string | undefined, attributes: object): Promise<void> {
  if (!address) throw new Error('The group has no address for this')
  await groupsRequestPost(address, { data: { attributes } })
}

/** Joins an open group, and asks to join any other. Whoever has done so before is told, and it counts as done. */
export async function joinGroup(group: Group, message?: string): Promise<void> {
  try {
    await post(group.links?.['enroll'], { message })
  } catch (error) {
    if (statusOf(error) !== 422) throw error
    alertOops('You have already applied to this group.', error)
  }
}

/** Tells whether the question has reached the leaders. */
export async function sendQuestion(body: string, { attributes, links }: Group): Promise<boolean> {
  const from_email_address = PersonStore.primaryEmail
  if (!attributes.can_contact || !from_email_address || !links?.['contact']) return false
  try {
    await post(links['contact'], { from_email_address, body })
    return true
  } catch (error) {
    alertOops('There was an error trying to send this message.', error)
    return false
  }
}
