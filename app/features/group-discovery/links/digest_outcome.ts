import { isMap } from '@/core-services/requests/json_api'
import { AnsweredError } from '@/core-services/requests/response_error'

export interface DigestOutcome {
  title: string
  message: string
  /** Of a subscription that has been changed. */
  groupId?: string
}

const unexpected: DigestOutcome = {
  title: 'Unexpected Error',
  message: 'An unexpected error occurred. Please try again later.',
}

/** The service answers with the group, the address, and the token that would undo the change. */
export function outcomeOfReply(reply: unknown): DigestOutcome {
  const [group, recipient, undo] = isMap(reply) && Array.isArray(reply['data']) ? reply['data'] : []
  if (!group || !recipient || !undo) return unexpected
  const digest = `daily digest emails at ${recipient.attributes?.email_address} for ${group.attributes?.name}`
  const groupId = String(group.id)
  if (undo.type === 'UnsubscribeToken')
    return { title: 'You are now subscribed', message: `You will receive ${digest}`, groupId }
  if (undo.type === 'SubscribeToken')
    return { title: 'You are now unsubscribed', message: `You will no longer receive ${digest}`, groupId }
  return { title: '', message: '', groupId }
}

const brokenLink =
  'There seems to be something wrong with this link. We were unable to update your group digest subscription.'

const messagesByDetail = new Map([
  ['Token does not contain valid JSON', brokenLink],
  ['Token seems to be malformed', brokenLink],
  [
    'Membership not found',
    'You are no longer an active member of this group. If you think this is a mistake, please contact the group leader.',
  ],
  ['Could not update subscription', 'We had trouble updating your subscription. Please try the link again.'],
])

export async function outcomeOfFailure(error: unknown): Promise<DigestOutcome> {
  const detail = error instanceof AnsweredError && (await error.json())?.errors?.[0]?.detail
  if (!detail) return unexpected
  const message =
    messagesByDetail.get(detail) ??
    'Something went wrong while updating your group digest subscription. Please try again.'
  return { title: 'Oops!', message }
}
