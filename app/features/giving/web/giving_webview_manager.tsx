import { useFocusEffect } from '@react-navigation/native'
import { type RefObject, useCallback, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { PageHandle } from '@/app-shell/web-pages/intercepting_web_view'
import { useWebViewNavigation } from '@/app-shell/web-pages/use_web_view_navigation'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { operatingSystem } from '@/platform/device/operating_system'
import type { PageState } from '@/platform/web-view/web_view'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { givingWebviewUrl, PLAIN_GIVING_PATH } from './giving_addresses'
import { GiveHomeSkeleton } from './giving_skeleton'
import { GivingWebview } from './giving_webview'
import { type PreloadedGivingWebView, usePreloadedGivingWebView } from './preloaded_giving_webview_context'
import { useChurchOrigin } from './use_church_origin'

/** As long as a screen takes to slide in. */
const TRANSITION = operatingSystem === 'ios' ? 350 : 300

/** Shows the church's giving page: the one that is loaded already where that will do, else one of its own. */
export function GivingWebviewManager({ route: { key, params = {} } }: ScreenProps<'Giving' | 'GivingTo'>) {
  const { isInGuestMode } = useGlobalsFor('auth')
  const address = givingWebviewUrl(params, useChurchOrigin(), isInGuestMode)
  const layer = usePreloadedGivingWebView()
  const fittingLayer = address === PLAIN_GIVING_PATH ? layer : null

  // A page of its own stays when the layer comes later: somebody may be typing there.
  const [hasOwnPage, setHasOwnPage] = useState(!fittingLayer)
  if (!fittingLayer && !hasOwnPage) setHasOwnPage(true)

  return (
    <>
      <SetSystemBarsStyles hideStatusBar={false} />
      {fittingLayer && !hasOwnPage ? (
        <LayerInFront {...fittingLayer} routeKey={key} />
      ) : (
        <OwnPage address={address} routeKey={key} />
      )}
    </>
  )
}

/** Lets the screen's ways back lead through the page's history first. */
function usePageHistory(webviewRef: RefObject<PageHandle | null>, page: PageState | undefined, routeKey: string) {
  const navigation = useNavigation()
  const { setWebCanGoBack, storeStateToOptions } = useWebViewNavigation({
    navigation,
    webviewRef,
    allowsBackForwardNavigationGestures: true,
    routeKey,
  })
  useEffect(() => {
    if (!page) return
    setWebCanGoBack(page.canGoBack)
    storeStateToOptions(page)
  }, [page, setWebCanGoBack, storeStateToOptions])
}

function OwnPage({ address, routeKey }: { address: string; routeKey: string }) {
  const webviewRef = useRef<PageHandle>(null)
  const [isLoading, setIsLoading] = useState(true)
  const [page, setPage] = useState<PageState>()
  usePageHistory(webviewRef, page, routeKey)
  return (
    <View style={styles.fill}>
      <GivingWebview
        path={address}
        webviewRef={webviewRef}
        onLoaded={() => setIsLoading(false)}
        handleStateChange={setPage}
      />
      {isLoading && <GiveHomeSkeleton />}
    </View>
  )
}

/** Draws nothing: while its screen is in front, the layer lies over it. */
function LayerInFront({
  webviewRef,
  page,
  setIsOnGivingScreen,
  beginAnew,
  routeKey,
}: PreloadedGivingWebView & { routeKey: string }) {
  const navigation = useNavigation()
  usePageHistory(webviewRef, page, routeKey)

  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(() => setIsOnGivingScreen(true), TRANSITION)
      const stopListening = navigation.addListener('transitionEnd', ({ data }) => {
        if (!data.closing) setIsOnGivingScreen(true)
      })
      return () => {
        clearTimeout(timer)
        stopListening()
        setIsOnGivingScreen(false)
      }
    }, [navigation, setIsOnGivingScreen]),
  )

  // The next visit begins with an empty form.
  useEffect(() => beginAnew, [beginAnew])
  return null
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
