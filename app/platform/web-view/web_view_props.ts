import type { ReactElement, Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

/** The page that is shown, or on its way. */
export interface PageState {
  url: string
  title: string
  canGoBack: boolean
}

export interface WebViewHandle {
  injectJavaScript(script: string): void
  goBack(): void
  stopLoading(): void
  reload(): void
}

export interface WebViewProps {
  ref?: Ref<WebViewHandle> | undefined
  /** An address that is shown already, also after links in the page, isn't loaded again. */
  address: string
  /** What screen readers call it. */
  title?: string | undefined
  /** The page that this one is embedded in: some players ask for it. */
  referrer?: string | undefined
  /** Runs in every page that the view shows. */
  pageScript?: string | undefined
  /** Knows none of the cookies that other views share, and keeps none. */
  isPrivate?: boolean | undefined
  /** In place of `readSystemUserAgent`. */
  userAgent?: string | undefined
  cacheEnabled?: boolean | undefined
  /** Covers the view until the first page is there. */
  renderLoading?: (() => ReactElement) | undefined
  /** Covers the view when its page could not be loaded. A reload tries again. */
  renderError?: (() => ReactElement) | undefined

  /** Whatever text the page sends: it may be anything. */
  onMessage?: ((text: string) => void) | undefined
  onNavigationStateChange?: ((page: PageState) => void) | undefined
  onLoad?: ((page: PageState) => void) | undefined
  /** Also when the page could not be loaded. */
  onLoadEnd?: ((page: PageState) => void) | undefined
  onHttpError?: ((failure: { url: string; statusCode: number }) => void) | undefined
  /** The page asks for a new window, and gets none. The address may be anything. */
  onOpenWindow?: ((address: string) => void) | undefined

  /** These are for phones: a browser goes its own ways there. */
  allowsBackForwardNavigationGestures?: boolean | undefined
  mediaPlaybackRequiresUserAction?: boolean | undefined
  webviewDebuggingEnabled?: boolean | undefined
  /** The system takes a page's memory while the app lies behind. Nothing but a new view shows a page then. */
  onProcessGone?: (() => void) | undefined
  /** Draws with the graphics chip on newer Androids, where videos may stay black without it. */
  useHardwareLayerTypeForAndroid?: boolean | undefined

  style?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
}

/** A page that the app brings along. It stays in the view, and has nothing of the app's own: no cookies, no storage. */
export interface HtmlPageProps extends Pick<WebViewProps, 'title' | 'pageScript' | 'onMessage' | 'style'> {
  ref?: Ref<Pick<WebViewHandle, 'injectJavaScript'>> | undefined
  /** The whole document. Its scripts speak to the app by `ReactNativeWebView.postMessage`. */
  html: string
  /** Comes after `pageScript` has been handed to the page. */
  onLoadEnd?: (() => void) | undefined
  /** The bar with arrows and "Done" above an iPhone's keyboard. */
  hideKeyboardAccessoryView?: boolean | undefined
}

/** Nothing but a web page may be shown: a script in its address would run in the app. */
export const isWebPage = (address: string) => /^https?:\/\//i.test(address)
