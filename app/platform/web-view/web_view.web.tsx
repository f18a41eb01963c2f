import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { type FramedPage, type FrameOrder, localDomains, type PageReport } from 'service-contract'
import { HtmlPage } from './html_page'
import { type HtmlPageProps, isWebPage, type PageState, type WebViewProps } from './web_view_props'

export type { PageState, WebViewHandle, WebViewProps } from './web_view_props'

/**
 * A web page inside the app: a frame. The pages of the stand-in service tell what goes on in it, and run the app's
 * scripts; any other page is only shown.
 */
export function WebView(props: WebViewProps | HtmlPageProps) {
  if ('html' in props) return <HtmlPage {...props} />
  return isWebPage(props.address) ? <PageFrame key={String(props.isPrivate)} {...props} /> : null
}

/** A page's own word that it has loaded may come so much later than the frame's. */
const PATIENCE = 500

/** All that pages and players need. What is missing lets a page put another site in the place of the app. */
const ALLOWED =
  'allow-scripts allow-same-origin allow-forms allow-modals allow-downloads allow-presentation allow-popups allow-popups-to-escape-sandbox'

const hostOf = (address: string) => URL.parse(address)?.hostname ?? ''
const isServicePage = (address: string) => hostOf(address).endsWith(`.${localDomains.development}`)

/** A frame's requests bear the browser's own name. Only the page's scripts can be told another. */
const userAgentScript = (name: string) =>
  `Object.defineProperty(navigator, 'userAgent', { value: ${JSON.stringify(name)}, configurable: true })`

function PageFrame(props: WebViewProps) {
  const { ref, address, title = hostOf(address), isPrivate, renderLoading, renderError, style, containerStyle } = props
  const [firstAddress] = useState(address)
  const [hasLoaded, setHasLoaded] = useState(false)
  const [hasFailed, setHasFailed] = useState(false)
  const frame = useRef<HTMLIFrameElement>(null)
  /** The page in the frame, if it speaks to us. */
  const shown = useRef<FramedPage>(null)
  /** How many pages have said that they have loaded, beyond those that the frame has told of. */
  const announced = useRef(0)

  const order = (message: FrameOrder) => {
    if (shown.current) frame.current?.contentWindow?.postMessage(message, new URL(shown.current.url).origin)
  }

  const finishLoading = (page: PageState, isThere = true) => {
    setHasLoaded(true)
    setHasFailed(!isThere)
    if (isThere) props.onLoad?.(page)
    props.onLoadEnd?.(page)
  }

  const follow = (page: FramedPage) => {
    shown.current = page
    props.onNavigationStateChange?.(page)
  }

  const hear = useEffectEvent((report: PageReport) => {
    switch (report.kirkwayPage) {
      case 'message':
        props.onMessage?.(report.text)
        break
      case 'window':
        if (props.onOpenWindow) props.onOpenWindow(report.url)
        else if (isWebPage(report.url)) window.open(report.url, '_blank', 'noopener')
        break
      case 'begun': {
        const { url, status } = report.page
        follow(report.page)
        if (props.userAgent) order({ kirkwayFrame: 'run', script: userAgentScript(props.userAgent) })
        if (props.pageScript) order({ kirkwayFrame: 'run', script: props.pageScript })
        if (status >= 400) props.onHttpError?.({ url, statusCode: status })
        break
      }
      case 'loaded':
        announced.current += 1
        follow(report.page)
        finishLoading(report.page)
        break
      case 'changed':
        follow(report.page)
        break
    }
  })
  useEffect(() => {
    const listen = ({ source, origin, data }: MessageEvent) => {
      if (source && source === frame.current?.contentWindow && isServicePage(origin) && data?.kirkwayPage) hear(data)
    }
    window.addEventListener('message', listen)
    return () => window.removeEventListener('message', listen)
  }, [])

  const onFrameLoad = () => {
    // Pages of the service are never silent: the browser shows an error in the place of one.
    const mustSpeak = isServicePage(address)
    const endSilence = () => {
      if (announced.current > 0) {
        announced.current -= 1
        return
      }
      if (!frame.current) return
      shown.current = null
      finishLoading({ url: address, title: '', canGoBack: false }, !mustSpeak)
    }
    setTimeout(endSilence, mustSpeak ? PATIENCE : 0)
  }

  const requested = useRef(address)
  useEffect(() => {
    const isNew = address !== requested.current
    requested.current = address
    if (isNew && frame.current && URL.parse(address)?.href !== shown.current?.url) frame.current.src = address
  }, [address])

  useImperativeHandle(ref, () => ({
    injectJavaScript: (script) => order({ kirkwayFrame: 'run', script }),
    goBack() {
      // A page that failed takes no orders, but its steps count as the window's, too.
      if (shown.current) order({ kirkwayFrame: 'goBack' })
      else window.history.back()
    },
    stopLoading: () => order({ kirkwayFrame: 'stop' }),
    reload() {
      if (shown.current) order({ kirkwayFrame: 'reload' })
      else if (frame.current) {
        setHasLoaded(false)
        setHasFailed(false)
        // In the place of the error, or there would be no way back.
        frame.current.contentWindow?.location.replace(address)
      }
    },
  }))

  return (
    <View style={[styles.container, containerStyle]}>
      <View style={[styles.container, style]}>
        <iframe
          ref={frame}
          title={title}
          sandbox={ALLOWED}
          // Sends no shared cookies. Must stand before the address.
          {...(isPrivate && { credentialless: true })}
          src={firstAddress}
          onLoad={onFrameLoad}
          allowFullScreen
          style={{ flex: 1, border: 0 }}
        />
      </View>
      {!hasLoaded && renderLoading?.()}
      {hasFailed && renderError?.()}
    </View>
  )
}

const styles = StyleSheet.create({ container: { flex: 1 } })
