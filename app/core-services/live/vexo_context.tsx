import { createContext, type ReactNode, useEffect, useMemo, useState } from 'react'
import { useAppState } from '@/platform/device/app_state'
import { appEvents, VEXO_LOGOUT_EVENT } from '../app-state/app_events'
import { usePublishingStore } from '../publishing/publishing_store'
import { pathSegment } from '../requests/path_segment'
import { retry } from '../requests/utilities'
import { useCurrentOrganization, useCurrentPerson } from '../session/session_context'
import { Request } from '../signed-requests/request'
import { publishingChannels } from './publishing_channels'
import type { FetchSubscribeToken, VexoSubscription } from './vexo_client'
import { VexoProxyThatHandlesRepeatedChannelSubscriptions } from './vexo_proxy'

export { disconnectVexoOnLogout, VEXO_LOGOUT_EVENT } from '../app-state/app_events'

const VEXO_LOGS = false

type Vexo = VexoProxyThatHandlesRepeatedChannelSubscriptions

interface VexoContextValue {
  vexo?: Vexo | undefined
  /** What concerns the signed-in person. */
  notificationsChannel?: VexoSubscription | undefined
  /** Opens the channels on which the church tells what it has changed about the app. */
  publishingVexoToken?: string | undefined
}

export const VexoContext = createContext<VexoContextValue>({})

async function requestToken(path: string, attributes?: Record<string, string>): Promise<string> {
  const { data } = await Request.post(path, attributes && { data: { attributes } })
  return data.id
}

/** From the moment the app is in front until it is in the background: a phone call over it doesn't count. */
function useIsInFront(): boolean {
  const appState = useAppState()
  const [isInFront, setIsInFront] = useState(appState === 'active')
  if (appState === 'active' && !isInFront) setIsInFront(true)
  if (appState === 'background' && isInFront) setIsInFront(false)
  return isInFront
}

interface Connection {
  vexo?: Vexo | undefined
  /** Another one after each loss of the connection. */
  connectionId?: string | undefined
}

function useConnection(address: string | undefined, organizationId: string | undefined): Connection {
  const isInFront = useIsInFront()
  const [connection, setConnection] = useState<Connection>({})

  useEffect(() => {
    if (!isInFront || !address || !organizationId) return
    const tokens = { fetchAuthTokenFn: () => requestToken('/global/v2/vexo_connect') }
    const vexo = new VexoProxyThatHandlesRepeatedChannelSubscriptions(address, tokens, { logToConsole: VEXO_LOGS })
    vexo.onConnection((connectionId) => setConnection({ vexo, connectionId }))
    setConnection({ vexo })

    const disconnect = () => {
      vexo.disconnect()
      setConnection({})
    }
    const stopListening = appEvents.on(VEXO_LOGOUT_EVENT, disconnect)
    return () => {
      stopListening()
      disconnect()
    }
  }, [isInFront, address, organizationId])

  return connection
}

function useNotificationsChannel(vexo: Vexo | undefined, personId: string | undefined): VexoSubscription | undefined {
  const [subscription, setSubscription] = useState<VexoSubscription>()

  useEffect(() => {
    if (!vexo || !personId) return
    const channel = `kirkway.notifications.people.${personId}`
    const path = `/notifications/v2/people/${pathSegment(personId)}/vexo_subscribe`
    const fetchSubscribeTokenFn: FetchSubscribeToken = (_, connection_id) =>
      requestToken(path, { channel, connection_id })
    setSubscription(vexo.subscribe(channel, { fetchSubscribeTokenFn }))
    return () => {
      vexo.unsubscribe(channel)
      setSubscription(undefined)
    }
  }, [vexo, personId])

  return subscription
}

function usePublishingToken(connectionId: string | undefined, organizationId: string | undefined): string | undefined {
  const [token, setToken] = useState<string>()

  useEffect(() => {
    if (!connectionId || !organizationId) return
    const controller = new AbortController()
    const { signal } = controller
    const channel = publishingChannels(organizationId).join(',')
    const askForToken = () => requestToken('/publishing/v2/vexo_subscribe', { channel, connection_id: connectionId })
    retry(askForToken, { retries: 5, delay: 5000, signal }).then(
      (answer) => signal.aborted || setToken(answer),
      () => {},
    )
    return () => {
      controller.abort()
      setToken(undefined)
    }
  }, [connectionId, organizationId])

  return token
}

/** Holds the app's connection to Vexo while the app is in front and a church is known. */
export function VexoProvider({ children }: { children: ReactNode }) {
  const { id: organizationId } = useCurrentOrganization()
  const { id: personId } = useCurrentPerson()
  const { vexo, connectionId } = useConnection(usePublishingStore('vexoWebsocketUrl'), organizationId)
  const notificationsChannel = useNotificationsChannel(vexo, personId)
  const publishingVexoToken = usePublishingToken(connectionId, organizationId)
  const value = useMemo(
    () => ({ vexo, notificationsChannel, publishingVexoToken }),
    [vexo, notificationsChannel, publishingVexoToken],
  )
  return <VexoContext value={value}>{children}</VexoContext>
}
