import { useImperativeHandle, useRef } from 'react'
import { WebView as PhoneWebView } from 'react-native-webview'
import type { HtmlPageProps } from './web_view_props'

export function HtmlPage(props: HtmlPageProps) {
  const { ref, html, title, pageScript = 'true', hideKeyboardAccessoryView = false, style } = props
  const view = useRef<PhoneWebView<object>>(null)
  useImperativeHandle(ref, () => ({ injectJavaScript: (script) => view.current?.injectJavaScript(script) }))
  return (
    <PhoneWebView<object>
      ref={view}
      source={{ html }}
      accessibilityLabel={title}
      injectedJavaScript={pageScript}
      hideKeyboardAccessoryView={hideKeyboardAccessoryView}
      // What isn't on this list the library opens in another app, without asking below.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => url === 'about:blank'}
      onMessage={({ nativeEvent }) => props.onMessage?.(nativeEvent.data)}
      onLoadEnd={() => props.onLoadEnd?.()}
      style={style}
    />
  )
}
