import { useEffect, useState } from 'react'
import { Platform } from 'react-native'
import { WebView as PhoneWebView, type WebViewProps as PhoneWebViewProps } from 'react-native-webview'
import { HtmlPage } from './html_page'
import { type HtmlPageProps, isWebPage, type WebViewProps } from './web_view_props'

export type { PageState, WebViewHandle, WebViewProps } from './web_view_props'

const hasHardwareLayer = Platform.OS === 'android' && Platform.Version >= 31

/** Android alone would run a script only after the last picture, and once more at each place in the page. */
function scriptsFor(pageScript: string) {
  const runOnce = `if (!window.hasRunPageScript) { window.hasRunPageScript = true; ${pageScript} }`
  return {
    injectedJavaScriptBeforeContentLoaded: `document.addEventListener('DOMContentLoaded', () => { ${runOnce} }); true`,
    injectedJavaScript: `${runOnce}; true`,
  }
}

/** A web page inside the app, from an address or from an HTML text. */
export const WebView = (props: WebViewProps | HtmlPageProps) =>
  'html' in props ? <HtmlPage {...props} /> : <AddressedPage {...props} />

let openPrivateViews = 0

/**
 * Android begins a private view by deleting all cookies, also those of a private one that is open: a guest would lose
 * the registration from which a link has led there.
 */
function useIncognito(isPrivate: boolean): boolean {
  const [isAlone] = useState(() => openPrivateViews === 0)
  useEffect(() => {
    if (!isPrivate) return undefined
    openPrivateViews += 1
    return () => {
      openPrivateViews -= 1
    }
  }, [isPrivate])
  return isPrivate && (isAlone || Platform.OS !== 'android')
}

function AddressedPage({
  address,
  title,
  referrer,
  pageScript,
  isPrivate = false,
  renderLoading,
  renderError,
  onMessage,
  onLoad,
  onLoadEnd,
  onHttpError,
  onOpenWindow,
  onProcessGone,
  useHardwareLayerTypeForAndroid,
  ...settings
}: WebViewProps) {
  const incognito = useIncognito(isPrivate)
  if (!isWebPage(address)) return null
  const given = {
    ...settings,
    ...(renderLoading && { startInLoadingState: true, renderLoading }),
    ...(renderError && { renderError }),
    ...(pageScript && scriptsFor(pageScript)),
    ...(onOpenWindow && { onOpenWindow: ({ nativeEvent }) => onOpenWindow(nativeEvent.targetUrl) }),
    onContentProcessDidTerminate: onProcessGone,
    onRenderProcessGone: onProcessGone,
    ...(useHardwareLayerTypeForAndroid && hasHardwareLayer && { androidLayerType: 'hardware' }),
  } as Partial<PhoneWebViewProps>
  return (
    <PhoneWebView
      key={String(isPrivate)}
      {...given}
      source={{ uri: address, ...(referrer && { headers: { Referer: referrer } }) }}
      accessibilityLabel={title}
      incognito={incognito}
      sharedCookiesEnabled={!isPrivate}
      // iOS runs no script of ours in a page that has nobody to tell.
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
      onLoad={({ nativeEvent }) => onLoad?.(nativeEvent)}
      onLoadEnd={({ nativeEvent }) => onLoadEnd?.(nativeEvent)}
      onHttpError={({ nativeEvent }) => onHttpError?.(nativeEvent)}
      // Or the library writes the address to the console, and with it the login that it may hold.
      onError={() => {}}
      // Android would tell any page where the person is, unasked, once the app itself may know.
      geolocationEnabled={false}
      scalesPageToFit
      allowsFullscreenVideo
      allowsInlineMediaPlayback
    />
  )
}
