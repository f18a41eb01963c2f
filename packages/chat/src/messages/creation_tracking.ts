// How long a sent message takes to come back as an event, reported to the service.
import { phone } from 'brindo/host'
import { chatHost } from '../host/host'
import type { ApiClient } from '../service/requests/api_client'

const LONGEST_WAIT = 300_000

const startTimes = new Map<string, number>()

export function startMessageCreationTracking(idempotentKey: string): void {
  if (!idempotentKey) return
  const now = Date.now()
  startTimes.set(`message:${idempotentKey}`, now).set(`conversation:${idempotentKey}`, now)
  for (const [key, startTime] of startTimes) if (now - startTime > LONGEST_WAIT) startTimes.delete(key)
}

const completing =
  (kind: 'message' | 'conversation') =>
  ({ apiClient, idempotentKey }: { apiClient: ApiClient; idempotentKey: string | null | undefined }): void => {
    const key = `${kind}:${idempotentKey}`
    const startTime = startTimes.get(key)
    startTimes.delete(key)
    const value = startTime === undefined ? 0 : Date.now() - startTime
    if (value === 0) return
    const metric = {
      name: `chat.message.creation.${kind}_roundtrip_time`,
      value,
      unit: 'milliseconds',
      platform: phone(),
      app: chatHost().deviceInfo.applicationName,
    }
    apiClient.chat
      .post({ url: '/me/metrics', data: { data: { type: 'Metric', attributes: { metric } } } })
      .catch(() => {})
  }

export const completeMessageCreationTracking = completing('message')
export const completeMessageCreationConversationTracking = completing('conversation')
