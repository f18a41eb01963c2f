import { useRoute } from '@react-navigation/native'
import { type Ref, Suspense, useImperativeHandle, useRef } from 'react'
import type { AppNavigation } from '@/core-services/app-state/routes'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { buildOrganizationOriginForCurrentEnvironment } from '../addresses/church_site'
import { InterceptingWebView, type InterceptingWebViewProps, type PageHandle } from './intercepting_web_view'
import { LoaderView } from './loader_view'
import { useWebViewNavigation } from './use_web_view_navigation'

export interface NavigableWebViewProps extends InterceptingWebViewProps {
  ref?: Ref<PageHandle>
  navigation: AppNavigation
}

/** A web page as a screen of the stack. */
export function NavigableWebView({
  ref,
  navigation,
  allowsBackForwardNavigationGestures = false,
  onNavigationStateChange,
  onMessage,
  ...props
}: NavigableWebViewProps) {
  const webviewRef = useRef<PageHandle>(null)
  const { key: routeKey } = useRoute()
  const { id: personId } = useCurrentPerson()
  const { goBack, setWebCanGoBack, storeStateToOptions } = useWebViewNavigation({
    navigation,
    webviewRef,
    allowsBackForwardNavigationGestures,
    routeKey,
  })
  useImperativeHandle(ref, () => ({
    injectJavaScript: (script) => webviewRef.current?.injectJavaScript(script),
    goBack,
    reload: () => webviewRef.current?.reload(),
  }))
  return (
    <Suspense fallback={<LoaderView />}>
      <InterceptingWebView
        {...props}
        ref={webviewRef}
        allowsBackForwardNavigationGestures={allowsBackForwardNavigationGestures}
        onNavigationStateChange={(page) => {
          setWebCanGoBack(page.canGoBack)
          onNavigationStateChange?.(page)
          storeStateToOptions(page)
        }}
        onMessage={(message) => {
          if (message.type === 'internal') {
            AnalyticsManager.logUrlView(buildOrganizationOriginForCurrentEnvironment() + message.url, personId ?? null)
          }
          onMessage?.(message)
        }}
      />
    </Suspense>
  )
}
