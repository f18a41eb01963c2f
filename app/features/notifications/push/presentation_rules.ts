import { operatingSystem } from '@/platform/device/operating_system'
import type { PushMessage, PushPayload } from '@/platform/push/push_types'

export interface ShownRoute {
  name: string
  params?: object | undefined
}

export const extractConversationId = (link: unknown): string | null =>
  (typeof link === 'string' && /conversations\/([^/?]+)/.exec(link)?.[1]) || null

export function isViewingSameConversation({ params }: ShownRoute, payload: PushPayload): boolean {
  const { conversation_id } = (params ?? {}) as { conversation_id?: unknown }
  return extractConversationId(payload['link']) === String(conversation_id)
}

/** Whether a push that arrives while the app is in front is shown: not a message that is on the screen anyway. */
export function shouldPresentNotification(
  { title, payload }: Pick<PushMessage, 'title' | 'payload'>,
  route: ShownRoute | undefined,
  phone = operatingSystem,
): boolean {
  if (phone === 'android' && !title) return false
  if (payload?.['kind'] !== 'CHAT') return true
  if (route?.name === 'Conversation') return !isViewingSameConversation(route, payload)
  return route?.name !== 'Conversations'
}
