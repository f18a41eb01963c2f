import { readWhenAsked } from 'chat/asked-reads'
import { useEffect, useState } from 'react'
import { appEvents, EVENT_ACCESS_TOKEN_REFRESHED } from '@/core-services/app-state/app_events'
import { useVexo } from '@/core-services/live/use_vexo'
import { JOINED } from '@/core-services/live/vexo_client'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useChatMe } from '@/core-services/session/chat_me'
import { useToken } from '@/core-services/session/token_facade'
import { useBrokenOffMessages } from './broken_off'
import { rereadAccessKey, useChatToken } from './chat_token'
import { useTokenVerifier } from './token_verifier'

/** Draws nothing: keeps the token fresh and the header's dot current, also while the chat is closed. */
export function ChatKeeper({ personId }: { personId: string }) {
  const token = useChatToken()
  const { refetch } = useChatMe()
  useTokenVerifier(useToken().get)
  const [readAgain] = useState(() => readWhenAsked(() => refetch()))
  // What happened until the channel is joined, also once more, came by no event.
  const events = ['STREAM_USER_UPDATED', JOINED]
  useVexo('/chat/v2/me/vexo_subscribe', `chat.people.${personId}`, events, () => readAgain())
  useBrokenOffMessages(personId)
  useEffect(() => appEvents.on(EVENT_ACCESS_TOKEN_REFRESHED, rereadAccessKey), [])
  useEffect(() => LogManager.info('chat', 'Token update', { hasAccessToken: Boolean(token?.access_token) }), [token])
  return null
}
