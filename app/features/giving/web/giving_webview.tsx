import type { Ref } from 'react'
import { InterceptingWebView, type PageHandle } from '@/app-shell/web-pages/intercepting_web_view'
import type { PageState } from '@/platform/web-view/web_view'
import { givingLinkRule, openGivingWindow } from './giving_links'
import { useWhenPageIsReady } from './use_when_page_is_ready'

const unselectable = [
  '-webkit-touch-callout',
  '-webkit-user-select',
  '-moz-user-select',
  '-ms-user-select',
  'user-select',
]
const pageStyle = `body, div, span, p, h1, h2, h3, h4, h5, h6, a, button, select {
  ${unselectable.map((property) => `${property}: none !important;`).join(' ')}
}`

/** The page is to feel like a screen: a long press selects nothing. */
const styleScript = `if (!document.getElementById('kwa-giving-style')) {
  document.head.append(Object.assign(document.createElement('style'), { id: 'kwa-giving-style', textContent: ${JSON.stringify(pageStyle)} }));
}`

interface GivingWebviewProps {
  path: string
  webviewRef: Ref<PageHandle>
  /** The owner covers the page until then. */
  onLoaded: () => void
  handleStateChange: (page: PageState) => void
  disableBridgeComponents?: boolean
}

export function GivingWebview({
  path,
  webviewRef,
  onLoaded,
  handleStateChange,
  disableBridgeComponents = false,
}: GivingWebviewProps) {
  const readiness = useWhenPageIsReady(onLoaded)
  return (
    <InterceptingWebView
      ref={webviewRef}
      path={path}
      title="Giving"
      cacheEnabled
      allowsBackForwardNavigationGestures
      disableBridgeComponents={disableBridgeComponents}
      injectableJavaScript={styleScript}
      visitBypass={(visit) => givingLinkRule(visit)}
      onOpenWindow={openGivingWindow}
      onNavigationStateChange={handleStateChange}
      {...readiness}
    />
  )
}
