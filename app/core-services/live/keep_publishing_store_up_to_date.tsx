import { useContext, useEffect } from 'react'
import { whenIdle } from '@/platform/device/idle'
import { onReachabilityChange } from '@/platform/network/reachability'
import { LogManager } from '../monitoring/log_manager'
import { PublishingStore, usePublishingStore } from '../publishing/publishing_store'
import { usePersistentWork } from '../requests/persistent_work'
import { hasAnsweredFromStorage } from '../session/restore/startup_cache'
import { useCurrentOrganization, useCurrentPerson } from '../session/session_context'
import { refreshSession } from '../session/session_data'
import { publishingChannel } from './publishing_channels'
import { useVexoWithPrefetchedToken } from './use_vexo'
import { VexoContext } from './vexo_context'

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

/** A live connection that comes back tells so itself, and only from then on is nothing missed. */
const LIVE_CONNECTION_RETURNS = 3000

/** Reads anew what the church has changed while nobody could tell the phone of it, or what couldn't be read. */
function RefreshWhatWasMissed() {
  const { vexo } = useContext(VexoContext)
  const failures = usePublishingStore('failures')
  const { run, runLater } = usePersistentWork(refreshSession)

  useEffect(() => (hasAnsweredFromStorage() ? whenIdle(run) : undefined), [run])
  useEffect(
    () =>
      onReachabilityChange((isConnected) => {
        LogManager.remoteDebugLog('publishing_store', `Internet connection isConnected: ${isConnected}`)
        if (isConnected) runLater(PublishingStore.booted ? LIVE_CONNECTION_RETURNS : 0)
      }),
    [runLater],
  )
  // After a return to the app it has run already.
  useEffect(() => vexo?.onConnection((_, isReconnection) => isReconnection && run()), [vexo, run])
  useEffect(() => {
    if (failures > 0) runLater()
  }, [failures, runLater])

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
      <RefreshWhatWasMissed />
    </>
  )
}
