import { useTheme } from 'brindo/theme-context'
import { type RefObject, useCallback, useEffect, useRef, useState } from 'react'
import { buildOrganizationOriginForCurrentEnvironment } from '@/app-shell/addresses/church_site'
import { useAVPlayerContext, useAVPlayerIsVisible } from '@/app-shell/audio-player/av_player_context'
import type { PageHandle } from '@/app-shell/web-pages/intercepting_web_view'
import { NavigableWebView, type NavigableWebViewProps } from '@/app-shell/web-pages/navigable_web_view'
import type { WebViewMessage } from '@/app-shell/web-pages/page_messages'
import { useDebounceTimer } from '@/app-shell/web-pages/use_debounce_timer'
import { usePublishingStoreMode } from '@/core-services/publishing/publishing_store'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { useSafeAreaInsets } from '@/platform/device/display'
import { OverlayView } from '@/ui-foundation/overlay_view'

/** How long a page that has loaded may take to say that it is ready. */
const LONGEST_COVER = 2000

const internalPaths = ['/episodes/', '/channels/', '/me/notes']

const draftModeScript = (isDraft: boolean) => `window.setDraftMode?.(${isDraft}); true`
const bottomRoomScript = (room: string) =>
  `document.documentElement.style.setProperty('--kwa-safe-area-bottom', '${room}'); true`

/** Runs the script in the page whenever it changes. The returned function runs it again, for a new page. */
function useScriptInPage(webView: RefObject<PageHandle | null>, script: string): () => void {
  const run = useCallback(() => webView.current?.injectJavaScript(script), [webView, script])
  useEffect(run, [run])
  return run
}

/** A page of the church's web site about sermons. Its sound plays in the app's own player. */
export function PublishingWebview({ path, onLoadEnd, onMessage, ...props }: NavigableWebViewProps) {
  const { surface0 } = useTheme()
  const { isInGuestMode } = useGlobalsFor('auth')
  const { onStartNewAudio, onClosePlayer } = useAVPlayerContext()
  const [isRepeated, startGuard] = useDebounceTimer()
  const [isCovered, setIsCovered] = useState(true)
  const webView = useRef<PageHandle>(null)

  const isDraft = usePublishingStoreMode() === 'draft'
  const hasPlayer = useAVPlayerIsVisible()
  const { bottom } = useSafeAreaInsets()
  const tellDraftMode = useScriptInPage(webView, draftModeScript(isDraft))
  const tellBottomRoom = useScriptInPage(webView, bottomRoomScript(hasPlayer ? '0' : `${bottom}px`))

  const uncover = () => setIsCovered(false)
  const handleMessage = (message: WebViewMessage) => {
    if (message.type === 'loaded') uncover()
    if (message.type === 'stopAudio') onClosePlayer()
    if (message.type === 'playAudio' && !isRepeated()) {
      startGuard()
      onStartNewAudio(message)
    }
    onMessage?.(message)
  }
  return (
    <OverlayView isVisible={isCovered} overlayStyle={{ backgroundColor: surface0 }}>
      <NavigableWebView
        {...props}
        ref={webView}
        path={isInGuestMode ? `${buildOrganizationOriginForCurrentEnvironment()}${path}?source=kwa` : path}
        internalPaths={internalPaths}
        webviewDebuggingEnabled={false}
        onMessage={handleMessage}
        onLoadEnd={(page) => {
          onLoadEnd?.(page)
          tellDraftMode()
          tellBottomRoom()
          setTimeout(uncover, LONGEST_COVER)
        }}
      />
    </OverlayView>
  )
}
