import { autorun } from 'mobx'
import { createContext, type ReactNode, useCallback, useContext, useEffect, useEffectEvent, useRef } from 'react'
import type { Resource } from '../requests/json_api'
import { type DispatchRecord, PushStreamProviderDataBridge } from './push_stream_bridge'
import { tell } from './tell'

type Subscriber = (record: Resource) => void
type Subscribers = Record<string, Subscriber[]>

interface SubscriberAction {
  type: 'ADD_SUBSCRIBER' | 'REMOVE_SUBSCRIBER'
  routingKey: string
  subscriber: Subscriber
}

function reducer(subscribers: Subscribers, { type, routingKey, subscriber }: SubscriberAction): Subscribers {
  const others = subscribers[routingKey] ?? []
  switch (type) {
    case 'ADD_SUBSCRIBER':
      return { ...subscribers, [routingKey]: [...others, subscriber] }
    case 'REMOVE_SUBSCRIBER':
      return { ...subscribers, [routingKey]: others.filter((other) => other !== subscriber) }
    default:
      throw new Error(`Unrecognized action: ${type}`)
  }
}

export const PushStreamContext = createContext<(action: SubscriberAction) => void>(() => {})

/** Hands announced changes to the screens below it. */
export function PushStreamProvider({ children }: { children: ReactNode }) {
  const subscribers = useRef<Subscribers>({})
  const dispatch = useCallback((action: SubscriberAction) => {
    subscribers.current = reducer(subscribers.current, action)
  }, [])

  useEffect(
    () =>
      autorun(() => {
        while (PushStreamProviderDataBridge.length > 0) {
          const record = PushStreamProviderDataBridge.shift() as DispatchRecord
          for (const subscriber of subscribers.current[record.routingKey] ?? []) {
            tell(() => subscriber(structuredClone(record.data)), record.routingKey)
          }
        }
      }),
    [],
  )

  return <PushStreamContext value={dispatch}>{children}</PushStreamContext>
}

/** Calls the subscriber with each record whose change is announced under one of the names. */
export function usePushStream(subscriber: Subscriber, routingKeys: readonly string[]): void {
  const dispatch = useContext(PushStreamContext)
  const onRecord = useEffectEvent(subscriber)
  // A list that is written where it is used is another one at each drawing.
  const names = routingKeys.join('\n')

  useEffect(() => {
    const registered = names
      .split('\n')
      .map((routingKey) => ({ routingKey, subscriber: (record: Resource) => onRecord(record) }))
    for (const entry of registered) dispatch({ type: 'ADD_SUBSCRIBER', ...entry })
    return () => {
      for (const entry of registered) dispatch({ type: 'REMOVE_SUBSCRIBER', ...entry })
    }
  }, [dispatch, names])
}
