import { type ReactNode, Suspense, useEffect } from 'react'
import type { StandIn } from 'stand-in/src/stand_in.ts'
import { createRoot } from 'test-renderer'
import { fillSessionParticipants } from '../app-state/session_participants'
import { EnvironmentManager } from '../live/environment_manager'
import { KeepPublishingStoreUpToDate } from '../live/keep_publishing_store_up_to_date'
import { PushStreamProvider } from '../live/push_stream_provider'
import { VexoProvider } from '../live/vexo_context'
import { PublishingStore } from '../publishing/publishing_store'
import { GlobalsContextProvider } from '../session/globals_context'
import { LoginManager } from '../session/login_manager'
import { fillLogoutSteps } from '../session/logout_steps'
import { SessionContextProvider } from '../session/session_context'
import { until } from './until'

/** The providers of the session and of live data around a screen, wired as in the app. */
export async function showLiveApp(screen: ReactNode = null) {
  fillSessionParticipants({
    resetPublishing: () => PublishingStore.reset(),
    readPublishing: () => PublishingStore.read(),
    connectPushStream: EnvironmentManager.connectToPushStream,
  })
  fillLogoutSteps({
    publishing: () => PublishingStore.reset(),
    pushStream: EnvironmentManager.disconnectFromPushStream,
  })
  const root = createRoot()
  async function show(inside: ReactNode): Promise<void> {
    let isDrawn = false
    root.render(
      <GlobalsContextProvider>
        <Suspense>
          <SessionContextProvider>
            <PushStreamProvider>
              <VexoProvider>
                <KeepPublishingStoreUpToDate />
                {inside}
                <Drawn onDrawn={() => (isDrawn = true)} />
              </VexoProvider>
            </PushStreamProvider>
          </SessionContextProvider>
        </Suspense>
      </GlobalsContextProvider>,
    )
    await until(() => isDrawn)
  }
  await show(screen)
  return { show, close: () => root.unmount() }
}

function Drawn({ onDrawn }: { onDrawn: () => void }) {
  useEffect(() => void onDrawn())
  return null
}

/** A sign-in without its screens: of a person, or of a guest of a church. */
export async function enterChurch(service: StandIn, who: { person?: string; guestOf?: string }): Promise<void> {
  const { token: key, organization: org, campus, person = null } = service.control.signIn(who)
  await LoginManager.setSession({ key, org, campus, person } as never)
}
