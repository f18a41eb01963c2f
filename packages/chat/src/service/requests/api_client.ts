import { useMemo } from 'react'
import { useChatContext } from '../../host/chat_context'
import type { NextToken, Session } from '../../host/session'
import { ChatUri } from './chat_uri'
import { Client } from './client'
import type { ApiArea } from './request_args'

export type ApiClient = Record<ApiArea, Client>

export function createApiClient(session: Session, onUnauthorizedResponse?: NextToken): ApiClient {
  const uri = new ChatUri({ session })
  const clientOf = (area: ApiArea) =>
    new Client({
      root: uri.api(`/${area}/v2`),
      defaultHeaders: uri.headers,
      version: '2018-11-01',
      onUnauthorizedResponse,
    })
  return {
    chat: clientOf('chat'),
    groups: clientOf('groups'),
    services: clientOf('services'),
    people: clientOf('people'),
  }
}

/** One client for each area. A new token makes new ones. */
export function useApiClient(): ApiClient {
  const { session, onUnauthorizedResponse } = useChatContext()
  return useMemo(() => createApiClient(session, onUnauthorizedResponse), [session, onUnauthorizedResponse])
}
