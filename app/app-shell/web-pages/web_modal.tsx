import { useEffect, useEffectEvent } from 'react'
import { appEvents, VISIT_DEEP_LINK_EVENT } from '@/core-services/app-state/app_events'
import { closeInAppBrowser, openInAppBrowser } from '@/platform/web-view/in_app_browser'

/** Draws nothing: the phone's browser lies above the app. */
export function WebModal({ url, onDismiss }: { url: string; onDismiss: () => void }) {
  const dismiss = useEffectEvent(onDismiss)

  useEffect(
    () =>
      appEvents.on(VISIT_DEEP_LINK_EVENT, () => {
        closeInAppBrowser()
        dismiss()
      }),
    [],
  )

  useEffect(() => {
    let isCurrent = true
    const open = async () => {
      await closeInAppBrowser()
      try {
        if (isCurrent) await openInAppBrowser(url)
      } finally {
        if (isCurrent) dismiss()
      }
    }
    // The former browser needs a moment to go.
    const timer = setTimeout(() => open().catch(() => {}), 1)
    return () => {
      isCurrent = false
      clearTimeout(timer)
    }
  }, [url])
  return null
}
