import { carryOut } from '@/core-services/query-cache/writes'
import { isMap } from '@/core-services/requests/json_api'
import { UnreadableAnswerError } from '@/core-services/requests/read_answer'
import { pathPart, recordAddress } from '@/core-services/requests/record_address'
import { Request } from '@/core-services/signed-requests/request'
import { personPath } from '../notification_paths'
import { type NotificationRecord, processPayload } from './notification_record'

export const firstPagePath = (personId: string, pageLength: number, filterRead: boolean) =>
  `${personPath(personId)}/notifications?include=native_payloads&per_page=${pageLength}${filterRead ? '&where[read_at]=' : ''}`

/** `id` is a segment already. */
export const notificationPath = (personId: string, id: string) =>
  `${personPath(personId)}/notifications/${id}?include=native_payloads`

/** Only the path counts: the person's token goes nowhere but to the API host. */
function nextPathIn(links: unknown): string | undefined {
  const path = isMap(links) && typeof links['next'] === 'string' ? pathPart(links['next']) : ''
  return path.startsWith('/') ? path : undefined
}

export interface NotificationPage {
  records: NotificationRecord[]
  nextPath: string | undefined
}

export async function readPage(path: string): Promise<NotificationPage> {
  const answer = await Request.get(path)
  if (!Array.isArray(answer.data)) throw new UnreadableAnswerError()
  return { records: processPayload(answer), nextPath: nextPathIn(answer.links) }
}

const postOnceOrTwice = (path: string, body?: object) =>
  carryOut({ send: () => Request.post(path, body), ifLost: 'sendAgain' }, undefined)

export const markRead = async (record: NotificationRecord) => postOnceOrTwice(`${recordAddress(record)}/mark_read`)

export const markUnread = async (record: NotificationRecord) => postOnceOrTwice(`${recordAddress(record)}/mark_unread`)

const payloadForPerson = (id: string) => ({
  data: {
    type: 'BulkUpdate',
    attributes: {},
    relationships: { rollup_keys: { data: { source: '/included/person/*' } } },
  },
  included: [{ type: 'person', id, attributes: { action: 'read' } }],
})

export const markAllRead = async (personId: string) =>
  postOnceOrTwice(`${personPath(personId)}/bulk_update`, payloadForPerson(personId))
