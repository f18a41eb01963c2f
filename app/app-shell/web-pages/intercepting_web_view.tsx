import { useIsFocused } from '@react-navigation/native'
import { useTheme } from 'brindo/theme-context'
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { addressForLog } from '@/core-services/monitoring/address_for_log'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { WebView, type WebViewHandle, type WebViewProps } from '@/platform/web-view/web_view'
import { TryAgain } from '@/ui-foundation/errors/try_again'
import { KeepTypedForm } from '@/ui-foundation/modal/keep_typed_form'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { ActionSheet } from './bridge/action_sheet'
import { useKWWMessenger } from './bridge/kww_messenger'
import { NativeNavigationOptions } from './bridge/native_navigation_options'
import { ShareSheet } from './bridge/share_sheet'
import { parsePageMessage, type WebViewMessage } from './page_messages'
import { defaultInjectedJavascript } from './page_scripts'
import { PatientLoader } from './patient_loader'
import { useDebounceTimer } from './use_debounce_timer'
import { usePageForm } from './use_page_form'
import { forgetSignedUrl, useSignedUrl } from './use_signed_url'
import { useSurroundings } from './use_surroundings'

const bridgeComponents = [ActionSheet, NativeNavigationOptions, ShareSheet]

const UNCONFIRMED = "We couldn't confirm that your form was sent. Please check before you try again."

export interface PageHandle extends Omit<WebViewHandle, 'stopLoading'> {
  hasTyped?: boolean
  /** Whether the page asks by itself before its screen goes. */
  holdsScreen?: boolean
}

type PlatformProps = Omit<
  WebViewProps,
  | 'ref'
  | 'address'
  | 'pageScript'
  | 'isPrivate'
  | 'renderLoading'
  | 'renderError'
  | 'onMessage'
  | 'useHardwareLayerTypeForAndroid'
>

export interface InterceptingWebViewProps extends PlatformProps {
  ref?: Ref<PageHandle>
  /** An address, or a path on the church's web site. */
  path: string
  /** Whether the page opens with the person's login. A guest's never does. */
  sign?: boolean
  /** Runs once in every page. */
  injectedJavaScript?: string
  /** Runs whenever the page is told about theme and focus. */
  injectableJavaScript?: string
  /** Milliseconds after the first load for which the page stays covered, unless it says before that it is ready. */
  loadTimeout?: number
  onMessage?: (message: WebViewMessage) => void
  /** Whether the shown page is loaded anew when its screen comes back to the front. */
  refetchOnWindowFocus?: (address: string) => boolean
  /** True when the caller has taken care of the tapped link. */
  visitBypass?: (message: WebViewMessage) => boolean
  /** Links to these beginnings stay in the page. */
  internalPaths?: readonly string[]
  disableBridgeComponents?: boolean
}

/** A page of the church's web site that feels like a part of the app: its links open the app's own screens. */
export function InterceptingWebView({
  ref,
  path,
  sign = true,
  injectedJavaScript = '',
  injectableJavaScript = '',
  loadTimeout = 0,
  onMessage,
  refetchOnWindowFocus = () => false,
  visitBypass,
  internalPaths,
  disableBridgeComponents = false,
  onLoad,
  onLoadEnd,
  onHttpError,
  style,
  ...platformProps
}: InterceptingWebViewProps) {
  const { surface0 } = useTheme()
  const { isInGuestMode } = useGlobalsFor('auth')
  const address = useSignedUrl(path, sign && !isInGuestMode)
  const webView = useRef<WebViewHandle>(null)
  const messenger = useKWWMessenger(webView)
  const tellSurroundings = useSurroundings(webView, injectableJavaScript)
  const [isDebounced, startDebounce] = useDebounceTimer()
  const [views, setViews] = useState(0)
  const [isCovered, setIsCovered] = useState(loadTimeout !== 0)
  const shownAddress = useRef<string>(undefined)
  const form = usePageForm(views)
  const { hasTyped, holdsScreen } = form

  const isFocused = useIsFocused()
  const reloadAfterReturn = useEffectEvent(() => {
    const shown = shownAddress.current
    if (shown && !hasTyped && refetchOnWindowFocus(shown)) webView.current?.reload()
  })
  useEffect(() => {
    if (isFocused) reloadAfterReturn()
  }, [isFocused])

  useImperativeHandle(ref, () => ({
    injectJavaScript: (script) => webView.current?.injectJavaScript(script),
    goBack() {
      webView.current?.stopLoading()
      webView.current?.goBack()
    },
    reload: () => webView.current?.reload(),
    hasTyped,
    holdsScreen,
  }))

  const visit = (message: WebViewMessage) => {
    if (isDebounced()) return
    startDebounce()
    // "#" leads nowhere: it stands for a script of the page.
    if (message.url && message.url !== '#' && !visitBypass?.(message)) {
      proposeVisit(message.url, { actionType: 'push' })
    }
  }
  const handleMessage = (text: string) => {
    const message = parsePageMessage(text)
    if (!message) return
    if (message.type === 'visit') visit(message)
    if (message.type === 'bridgeComponent') messenger.handleMessage(text)
    if (message.type === 'loaded') setIsCovered(false)
    form.handleMessage(message)
    onMessage?.(message)
  }

  const openAnew = () => {
    forgetSignedUrl(path)
    setViews((count) => count + 1)
  }

  if (!address) return null
  return (
    <OverlayView isVisible={isCovered}>
      {holdsScreen && <KeepTypedForm />}
      <WebView
        {...platformProps}
        key={views}
        ref={webView}
        address={address}
        pageScript={defaultInjectedJavascript(
          [messenger.setupJavascript(bridgeComponents), injectedJavaScript],
          internalPaths,
        )}
        isPrivate={isInGuestMode}
        renderLoading={() => <PatientLoader onRetry={openAnew} />}
        renderError={() => (
          <TryAgain
            {...(form.isSent && { message: UNCONFIRMED })}
            // A reload would send the form once more on iPhones, and nothing at all on Android.
            onRetry={form.isSent ? openAnew : () => webView.current?.reload()}
          />
        )}
        onMessage={handleMessage}
        onLoad={(page) => {
          shownAddress.current = page.url
          onLoad?.(page)
          tellSurroundings()
        }}
        onLoadEnd={(page) => {
          // Also over a page that could not be loaded.
          setTimeout(() => setIsCovered(false), loadTimeout)
          onLoadEnd?.(page)
        }}
        onProcessGone={openAnew}
        onHttpError={(failure) => {
          if (failure.statusCode === 500) {
            LogManager.error('Webview failed to open url', { url: addressForLog(path) })
          }
          if ([401, 403, 404].includes(failure.statusCode)) onHttpError?.(failure)
        }}
        style={[{ flex: 1, opacity: 0.99, backgroundColor: surface0 }, style]}
      />
      {!disableBridgeComponents &&
        bridgeComponents.map((BridgeComponent) => (
          <BridgeComponent
            key={`${address} ${BridgeComponent.componentName}`}
            name={BridgeComponent.componentName}
            webViewId={messenger.webViewId}
            sendToKWWMessenger={messenger.sendToKWWMessenger}
          />
        ))}
    </OverlayView>
  )
}
