import { space, tabBarHeight } from 'brindo'
import { Suspense, useCallback, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAVPlayerIsVisible } from '@/app-shell/audio-player/av_player_context'
import { BUILT_IN_PAGES, builtInPageIsPublished } from '@/app-shell/built_in_pages'
import type { PageHandle } from '@/app-shell/web-pages/intercepting_web_view'
import { forgetSignedUrl } from '@/app-shell/web-pages/use_signed_url'
import { navigationRef } from '@/core-services/app-state/visit_port'
import { usePublishingStore } from '@/core-services/publishing/publishing_store'
import { useSafeAreaInsets } from '@/platform/device/display'
import { operatingSystem } from '@/platform/device/operating_system'
import { EdgeSwipe } from '@/platform/gestures/edge_swipe'
import { useHeaderHeight } from '@/platform/navigation/header_height'
import type { PageState } from '@/platform/web-view/web_view'
import { Dispensable } from '@/ui-foundation/errors/dispensable'
import { PLAIN_GIVING_PATH } from './giving_addresses'
import { GiveHomeSkeleton } from './giving_skeleton'
import { GivingWebview } from './giving_webview'
import type { PreloadedGivingWebView } from './preloaded_giving_webview_context'

interface LayerProps {
  onChange: (layer: PreloadedGivingWebView | null) => void
}

/** Whatever it waits for or fails with, the screens stay: they can load the page themselves. */
export function PreloadedLayer(props: LayerProps) {
  usePublishingStore('builtInPages')
  if (!builtInPageIsPublished(BUILT_IN_PAGES.giving)) return null
  return (
    <Dispensable>
      <Layer {...props} />
    </Dispensable>
  )
}

/** Lies where a screen's content is. It only changes its place in the pile: moved, its page would load anew. */
function Layer({ onChange }: LayerProps) {
  const webviewRef = useRef<PageHandle>(null)
  const [isOnGivingScreen, setIsOnGivingScreen] = useState(false)
  const [isLoading, setIsLoading] = useState(true)
  const [page, setPage] = useState<PageState>()
  const [visit, setVisit] = useState(0)
  const top = useHeaderHeight()
  const bottom = tabBarHeight + useSafeAreaInsets().bottom + (useAVPlayerIsVisible() ? space(8) : 0)

  const beginAnew = useCallback(() => {
    forgetSignedUrl(PLAIN_GIVING_PATH)
    setIsLoading(true)
    setPage(undefined)
    setVisit((last) => last + 1)
  }, [])
  useEffect(() => onChange({ webviewRef, page, setIsOnGivingScreen, beginAnew }), [onChange, page, beginAnew])
  useEffect(() => () => onChange(null), [onChange])

  // The layer covers the edge at which the stack listens for its own swipe.
  function handleSwipeBack({ startX, distance }: { startX: number; distance: number }) {
    if (startX >= 20 || distance <= 100 || !navigationRef.current?.canGoBack()) return
    setIsOnGivingScreen(false)
    navigationRef.current.goBack()
  }

  return (
    <View
      {...(!isOnGivingScreen && outOfReach)}
      style={[styles.layer, { top, bottom }, !isOnGivingScreen && styles.behind]}
    >
      <EdgeSwipe
        isEnabled={operatingSystem === 'ios' && isOnGivingScreen && !page?.canGoBack}
        onSwipe={handleSwipeBack}
      >
        <Suspense>
          <GivingWebview
            // A reload would send the form once more that the page has come from, and with it the gift.
            key={visit}
            path={PLAIN_GIVING_PATH}
            webviewRef={webviewRef}
            onLoaded={() => setIsLoading(false)}
            handleStateChange={setPage}
            disableBridgeComponents
          />
        </Suspense>
        {isLoading && <GiveHomeSkeleton />}
      </EdgeSwipe>
    </View>
  )
}

const outOfReach = { inert: true, 'aria-hidden': true }

const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, right: 0 },
  behind: { zIndex: -1, opacity: 0, pointerEvents: 'none' },
})
