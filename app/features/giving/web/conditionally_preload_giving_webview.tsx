// Part of the first script: it knows the layer only by its name.
import { type ReactNode, useEffect, useState } from 'react'
import { APP_NAMES } from '@/core-services/app-state/active_areas'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { usePersonStore } from '@/core-services/session/person_store_hooks'
import { whenIdle } from '@/platform/device/idle'
import { lazyView } from '@/ui-foundation/lazy_view'
import { type PreloadedGivingWebView, PreloadedGivingWebViewContext } from './preloaded_giving_webview_context'

const Preloader = lazyView(
  async () => (await import('./giving_preloader')).GivingPreloader,
  null,
  () => null,
)

/** Keeps the church's giving page loaded behind its children, where members give on that page. */
export function ConditionallyPreloadGivingWebview({ children }: { children: ReactNode }) {
  const [layer, setLayer] = useState<PreloadedGivingWebView | null>(null)
  const [isIdle, setIsIdle] = useState(false)
  const { isInGuestMode } = useGlobalsFor('auth')
  const hasGiving = usePersonStore('activeApps')?.some(({ attributes }) => attributes['name'] === APP_NAMES.giving)
  useEffect(() => whenIdle(() => setIsIdle(true)), [])

  // The provider is there from the start: one that came later would build every screen anew.
  return (
    <PreloadedGivingWebViewContext value={layer}>
      {children}
      {isIdle && hasGiving && !isInGuestMode && <Preloader onChange={setLayer} />}
    </PreloadedGivingWebViewContext>
  )
}
