import { useContext, useEffect } from 'react'
import { currentAppState, onAppStateChange } from '@/platform/device/app_state'
import { onReachabilityChange } from '@/platform/network/reachability'
import { LogManager } from '../monitoring/log_manager'
import { PublishingStore, usePublishingStore } from '../publishing/publishing_store'
import { growingPause } from '../requests/growing_pause'
import { useCurrentOrganization, useCurrentPerson } from '../session/session_context'
import { publishingChannel } from './publishing_channels'
import { useVexoReconnection, useVexoWithPrefetchedToken } from './use_vexo'
import { VexoContext } from './vexo_context'

/** The store counts what fails, and below it is tried again. */
const refresh = () => PublishingStore.boot().catch(() => {})

interface Listening {
  token: string
  organizationId: string
}

function ListenToHomePageEvents({ token, organizationId }: Listening) {
  useVexoWithPrefetchedToken(
    token,
    publishingChannel(organizationId, 'page'),
    'publishing.kirkway.v2.events.page.created',
    ({ data }) => PublishingStore.loadHomePageAndUpdateInstance(data),
  )
  return null
}

function ListenToMenuEvents({ token, organizationId }: Listening) {
  useVexoWithPrefetchedToken(
    token,
    publishingChannel(organizationId, 'kirkway_app_menu'),
    'publishing.kirkway.v2.events.kirkway_menu.created',
    ({ data }) => PublishingStore.loadMenuAndUpdateInstance(data),
  )
  return null
}

const draftModeStarted = 'publishing.kirkway.v2.events.draft_mode.started'
const draftModeFinished = 'publishing.kirkway.v2.events.draft_mode.finished'

/** Somebody looks at drafts on the church's web site: their phone shows the same. */
function ListenToDraftModeEvents({ token, organizationId }: Listening) {
  const { id: personId } = useCurrentPerson()
  useVexoWithPrefetchedToken(
    token,
    publishingChannel(organizationId, 'draft_mode'),
    [draftModeStarted, draftModeFinished],
    ({ event, data }) => {
      if (!personId || data.data.relationships?.person?.data?.id !== personId) return
      PublishingStore.mode = event === draftModeStarted ? 'draft' : 'published'
    },
  )
  return null
}

function RefreshWhenBecomingActive() {
  useEffect(() => onAppStateChange((state) => state === 'active' && refresh()), [])
  return null
}

function RefreshWhenNetworkReconnects() {
  useEffect(() => {
    let wasConnected = true
    return onReachabilityChange((reachable) => {
      const isConnected = reachable !== false
      if (isConnected === wasConnected) return
      wasConnected = isConnected
      LogManager.remoteDebugLog('publishing_store', `Internet connection isConnected: ${isConnected}`)
      if (isConnected && currentAppState() === 'active') refresh()
    })
  }, [])
  return null
}

function RefreshAfterMissedEvents() {
  useVexoReconnection(refresh)
  return null
}

function RefreshAfterFailure() {
  const failedBoots = usePublishingStore('failedBoots')
  useEffect(() => {
    if (failedBoots === 0) return
    const timer = setTimeout(refresh, growingPause(failedBoots))
    return () => clearTimeout(timer)
  }, [failedBoots])
  return null
}

/** Draws nothing. Belongs beside the screens of whoever is signed in or looks around as a guest. */
export function KeepPublishingStoreUpToDate() {
  const { publishingVexoToken: token } = useContext(VexoContext)
  const { id: organizationId } = useCurrentOrganization()
  return (
    <>
      {token && organizationId && (
        <>
          <ListenToHomePageEvents token={token} organizationId={organizationId} />
          <ListenToMenuEvents token={token} organizationId={organizationId} />
          <ListenToDraftModeEvents token={token} organizationId={organizationId} />
        </>
      )}
      <RefreshWhenBecomingActive />
      <RefreshWhenNetworkReconnects />
      <RefreshAfterMissedEvents />
      <RefreshAfterFailure />
    </>
  )
}
