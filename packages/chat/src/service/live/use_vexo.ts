import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { useChatAppState } from '../../host/app_state'
import { useChatContext } from '../../host/chat_context'
import type { VexoClient, VexoEvent, VexoSubscription } from '../../host/vexo_types'
import { connectVexoClient, currentVexoClient, fetchSubscribeTokenFn, onVexoClientChange } from './live_client'

/** Nothing while Vexo can't be reached: the next screen, token or return to the app tries again. */
export function useVexoClient(): VexoClient | undefined {
  const { session } = useChatContext()
  const appState = useChatAppState()
  useEffect(() => {
    if (session.isAuthenticated && appState !== 'background') connectVexoClient()
  }, [session, appState])
  return useSyncExternalStore(onVexoClientChange, currentVexoClient)
}

/** Holds the channel while the component is there and the app isn't in the background. */
export function useVexoChannel(channel: string, enabled = true): VexoSubscription | undefined {
  const client = useVexoClient()
  const isWanted = useChatAppState() !== 'background' && enabled
  const [subscription, setSubscription] = useState<VexoSubscription>()
  useEffect(() => {
    if (!client || !isWanted) return
    setSubscription(client.subscribe(channel, { fetchSubscribeTokenFn }))
    return () => {
      setSubscription(undefined)
      client.unsubscribe(channel)
    }
  }, [client, channel, isWanted])
  return subscription
}

/** An event may hold as numbers what answers hold as texts. */
function withTextIds<Attributes>(event: VexoEvent<Attributes>): VexoEvent<Attributes> {
  const record = Object.entries(event.data?.data ?? {}).map(([name, value]) => [
    name,
    /(^|_)id$/.test(name) && typeof value === 'number' ? String(value) : value,
  ])
  return { ...event, data: { ...event.data, data: Object.fromEntries(record) } }
}

export function useVexoEvent<Attributes = Record<string, unknown>>(
  subscription: VexoSubscription | undefined,
  eventName: string,
  handler: (event: VexoEvent<Attributes>) => void,
): void {
  const onEvent = useEffectEvent(handler)
  useEffect(() => subscription?.bind(eventName, (event) => onEvent(withTextIds(event))), [subscription, eventName])
}

/** Also when a lost connection stands again: Vexo repeats nothing of what it told meanwhile. */
export function useVexoJoined(subscription: VexoSubscription | undefined, handler: () => void): void {
  const onJoined = useEffectEvent(handler)
  useEffect(() => subscription?.onJoined(() => onJoined()), [subscription])
}
