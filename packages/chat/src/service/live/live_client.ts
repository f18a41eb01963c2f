// The chat's one connection to Vexo. It outlives screens and tokens, and asks with the newest session.

import { chatHost } from '../../host/host'
import type { VexoClient } from '../../host/vexo_types'
import { newestSession } from '../cache/published_client'
import { chatQueryClient } from '../cache/query_client'
import { createApiClient } from '../requests/api_client'

let client: VexoClient | undefined
let attempt: Promise<unknown> | undefined
const listeners = new Set<() => void>()

/** A refusal here is not told to the app: the chat works without live updates. */
const post = async (url: string, type: string, attributes: Record<string, unknown>) =>
  createApiClient(newestSession()).chat.post<{ id: string; wssUrl: string }>({
    url,
    data: { data: { type, attributes } },
  })

/** One answer serves both the address and the first connection. */
const authorize = () =>
  chatQueryClient.fetchQuery({
    queryKey: ['vexo-token'],
    queryFn: () => post('/me/vexo_authorize', 'VexoToken', {}),
    staleTime: 5000,
    gcTime: 5000,
  })

const fetchAuthTokenFn = async () => (await authorize()).data.id

/** Empty when none can be had. */
export const fetchSubscribeTokenFn = (channel: string, cid: string): Promise<string> =>
  post('/me/vexo_subscribe', 'VexoSubscribeToken', { channel, cid })
    .then(({ data }) => data.id)
    .catch(() => '')

function setClient(next: VexoClient | undefined): void {
  client = next
  attempt = undefined
  for (const listener of [...listeners]) listener()
}

/** Makes the client, unless there is one. After a failure the next call tries again. */
export function connectVexoClient(): void {
  if (client || attempt) return
  const own: Promise<unknown> = authorize()
    .then(({ data }) => {
      const { VexoClient } = chatHost()
      if (attempt === own) setClient(new VexoClient(data.wssUrl, { fetchAuthTokenFn }, { logToConsole: false }))
    })
    .catch(() => {
      if (attempt === own) attempt = undefined
    })
  attempt = own
}

export function disconnectVexoClient(): void {
  client?.disconnect()
  setClient(undefined)
}

export const currentVexoClient = () => client

export function onVexoClientChange(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}
