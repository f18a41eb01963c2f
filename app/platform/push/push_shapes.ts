import type { PushMessage, PushPayload } from './push_types'

const membersOf = (value: unknown): PushPayload | null =>
  typeof value === 'object' && value !== null ? (value as PushPayload) : null

interface SystemRequest {
  identifier: string
  content: { title?: string | null; data?: unknown }
  trigger: unknown
}

/** iOS carries the payload in the trigger. Android has it in the content or, in the tray, in the remote message. */
export function messageOf({ identifier, content, trigger }: SystemRequest): PushMessage {
  const { payload, remoteMessage } = membersOf(trigger) ?? {}
  const found = [payload, membersOf(remoteMessage)?.data, content.data].map(membersOf).filter((data) => data !== null)
  return {
    identifier,
    title: content.title ?? null,
    payload: found.length > 0 ? Object.assign({}, ...found.reverse()) : null,
  }
}

/** The payload in what the system hands to a background task. */
export function backgroundPayloadOf(body: unknown): PushPayload | null {
  const { notification, data } = membersOf(body) ?? {}
  return membersOf(membersOf(notification)?.data) ?? membersOf(data)
}
