import { useEffect, useEffectEvent, useRef } from 'react'
import { appEvents, BRIDGE_COMPONENT_EVENT } from '@/core-services/app-state/app_events'
import { parseObject } from '../page_messages'

export interface BridgeMessage {
  component: string
  event: string
  data: Record<string, unknown>
  /** A reply repeats them, so that the page can tell to what. */
  [pagesOwn: string]: unknown
}

/** What the web view hands to each component beside it. */
export interface BridgeComponentProps {
  name: string
  /** Only the components of the page's own view answer it. */
  webViewId: string
  sendToKWWMessenger: (reply: BridgeMessage) => void
}

type Reply = (event: string, data?: Record<string, unknown>) => void

interface BridgeComponent extends BridgeComponentProps {
  onReceive: (request: Pick<BridgeMessage, 'event' | 'data'>, reply: Reply) => void
}

function readMessage(text: string): BridgeMessage | undefined {
  const message = parseObject(text)
  if (typeof message?.['component'] !== 'string' || typeof message['event'] !== 'string') return undefined
  const { data } = message
  return { ...message, data: typeof data === 'object' && data ? data : {} } as BridgeMessage
}

/** Lets a component take requests of the page. */
export function useBridgeComponent({ name, webViewId, onReceive, sendToKWWMessenger }: BridgeComponent): void {
  const lastMessages = useRef(new Map<string, BridgeMessage>())

  const reply: Reply = (event, data = {}) => {
    const received = lastMessages.current.get(event) ?? { component: name, event }
    sendToKWWMessenger({ ...received, data })
  }
  const receive = useEffectEvent((text: string) => {
    const message = readMessage(text)
    if (message?.component !== name) return
    lastMessages.current.set(message.event, message)
    onReceive({ event: message.event, data: message.data }, reply)
  })
  useEffect(
    () => appEvents.on(BRIDGE_COMPONENT_EVENT, (sent) => sent.webViewId === webViewId && receive(sent.data)),
    [webViewId],
  )
}
