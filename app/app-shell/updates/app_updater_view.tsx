import { type ReactNode, useEffect } from 'react'
import { useSetGlobalFor } from '@/core-services/session/globals_context'
import { operatingSystem } from '@/platform/device/operating_system'
import { canOpenURL, openURL } from '@/platform/navigation/links'
import { APPLE_STORE_URL, GOOGLE_PLAY_URL } from '@/ui-foundation/app_links'
import { ForceUpdateView } from './force_update_view'
import { SuggestedUpdateModal } from './suggested_update_modal'
import { UPDATE_STATUS, useUpdateCheck } from './use_update_check'

async function showInAppStore(): Promise<void> {
  const address = operatingSystem === 'ios' ? APPLE_STORE_URL : GOOGLE_PLAY_URL
  try {
    if (await canOpenURL(address)) await openURL(address)
  } catch {
    // A phone without the store.
  }
}

/** Offers newer versions of the app. One that may no longer run isn't shown at all. */
export function AppUpdaterView({ children }: { children: ReactNode }) {
  const { status, setStatus } = useUpdateCheck()
  const mustUpdate = status === UPDATE_STATUS.forceUpdate
  const setReady = useSetGlobalFor('appLaunch', 'ready')

  useEffect(() => {
    // The screens that would end the launch are gone, and its loader would stay above.
    if (mustUpdate) setReady(true)
  }, [mustUpdate, setReady])

  if (mustUpdate) return <ForceUpdateView showInAppStore={showInAppStore} />
  return (
    <>
      {children}
      <SuggestedUpdateModal
        visible={status === UPDATE_STATUS.suggestedUpdate}
        showInAppStore={showInAppStore}
        skipThisVersion={() => setStatus(UPDATE_STATUS.upToDate)}
      />
    </>
  )
}
