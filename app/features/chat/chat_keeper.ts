import { useEffect } from 'react'
import { appEvents, EVENT_ACCESS_TOKEN_REFRESHED } from '@/core-services/app-state/app_events'
import { useVexo, useVexoReconnection } from '@/core-services/live/use_vexo'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useChatMe } from '@/core-services/session/chat_me'
import { useToken } from '@/core-services/session/token_facade'
import { rereadAccessKey, useChatToken } from './chat_token'
import { useTokenVerifier } from './token_verifier'

/** Draws nothing: keeps the token fresh and the header's dot current, also while the chat is closed. */
export function ChatKeeper({ personId }: { personId: string }) {
  const token = useChatToken()
  const { refetch } = useChatMe()
  useTokenVerifier(useToken().get)
  useVexo('/chat/v2/me/vexo_subscribe', `chat.people.${personId}`, 'STREAM_USER_UPDATED', () => refetch())
  useVexoReconnection(refetch)
  useEffect(() => appEvents.on(EVENT_ACCESS_TOKEN_REFRESHED, rereadAccessKey), [])
  useEffect(() => LogManager.info('chat', 'Token update', { hasAccessToken: Boolean(token?.access_token) }), [token])
  return null
}
