import { autorun } from 'mobx'
import { createContext, type ReactNode, useContext, useEffect, useEffectEvent, useReducer } from 'react'
import type { Resource } from '../requests/json_api'
import { PushStreamProviderDataBridge } from './push_stream_bridge'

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
  const [subscribers, dispatch] = useReducer(reducer, {})

  const deliverAll = useEffectEvent(() => {
    while (PushStreamProviderDataBridge.length > 0) {
      const record = PushStreamProviderDataBridge.shift()
      if (!record) continue
      for (const subscriber of subscribers[record.routingKey] ?? []) subscriber(structuredClone(record.data))
    }
  })
  useEffect(() => autorun(() => deliverAll()), [])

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
