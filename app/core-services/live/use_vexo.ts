import { useCallback, useContext, useEffect, useEffectEvent, useRef } from 'react'
import { useCurrentOrganization } from '../session/session_context'
import { Request } from '../signed-requests/request'
import type { FetchSubscribeToken, VexoEvent } from './vexo_client'
import { VexoContext } from './vexo_context'

type Handler = (event: VexoEvent) => void

function useChannel(
  fetchSubscribeTokenFn: FetchSubscribeToken | undefined,
  channel: string | undefined,
  eventNames: string | readonly string[],
  handler: Handler,
): void {
  const { vexo } = useContext(VexoContext)
  const { id: organizationId } = useCurrentOrganization()
  const onEvent = useEffectEvent(handler)
  // A list that is written where it is used is another one at each drawing.
  const names = [eventNames].flat().join('\n')

  useEffect(() => {
    if (!vexo || !organizationId || !channel || !fetchSubscribeTokenFn) return
    const subscription = vexo.subscribe(channel, { fetchSubscribeTokenFn })
    const unbind = names.split('\n').map((name) => subscription.bind(name, (event) => onEvent(event)))
    return () => {
      for (const release of unbind) release()
      vexo.unsubscribe(channel)
    }
  }, [vexo, organizationId, channel, names, fetchSubscribeTokenFn])
}

/**
 * Hands the events of a live channel to the handler while the component is shown. The path gives the tokens for the
 * channel. Without a path or a channel there is nothing to hear yet.
 */
export function useVexo(
  subscribeTokenPath: string | undefined,
  channel: string | undefined,
  eventNames: string | readonly string[],
  handler: Handler,
): void {
  const fetchToken = useCallback<FetchSubscribeToken>(
    async (name, connectionId) => {
      const attributes = { channel: name, connection_id: connectionId, cid: connectionId }
      const { data } = await Request.post(subscribeTokenPath ?? '', { data: { attributes } })
      return data.id
    },
    [subscribeTokenPath],
  )
  useChannel(subscribeTokenPath ? fetchToken : undefined, channel, eventNames, handler)
}

/** `useVexo` for whoever holds the channel's token already. */
export function useVexoWithPrefetchedToken(
  token: string | undefined,
  channel: string | undefined,
  eventNames: string | readonly string[],
  handler: Handler,
): void {
  const fetchToken = useCallback<FetchSubscribeToken>(async () => token, [token])
  useChannel(token ? fetchToken : undefined, channel, eventNames, handler)
}

/**
 * Runs when a connection stands again that was lost, or closed while the app was put away: what was told meanwhile is not
 * repeated.
 */
export function useVexoReconnection(handler: () => void): void {
  const { vexo } = useContext(VexoContext)
  const onReconnection = useEffectEvent(handler)
  const hadAnother = useRef(false)
  useEffect(() => {
    if (!vexo) return undefined
    const stopListening = vexo.onConnection((_, isReconnection) => {
      if (isReconnection || hadAnother.current) onReconnection()
    })
    return () => {
      stopListening()
      hadAnother.current = true
    }
  }, [vexo])
}
