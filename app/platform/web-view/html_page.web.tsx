import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'
import type { HtmlPageProps } from './web_view_props'

/** What a phone's web view gives its page: a way to speak to the app, and to run the app's scripts. */
const bridge = `<script>
  window.ReactNativeWebView = { postMessage: (text) => parent.postMessage(String(text), '*') }
  addEventListener('message', ({ source, data }) => {
    if (source !== parent || typeof data !== 'string') return
    const script = document.createElement('script')
    script.textContent = data
    document.head.appendChild(script).remove()
  })
</script>`

export function HtmlPage({ ref, html, title, pageScript, onMessage, onLoadEnd, style }: HtmlPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)

  // The frame has no origin that could be named.
  const run = (script: string) => frame.current?.contentWindow?.postMessage(script, '*')
  useImperativeHandle(ref, () => ({ injectJavaScript: run }))

  const hear = useEffectEvent(({ source, data }: MessageEvent) => {
    if (source && source === frame.current?.contentWindow && typeof data === 'string') onMessage?.(data)
  })
  useEffect(() => {
    const listen = (event: MessageEvent) => hear(event)
    window.addEventListener('message', listen)
    return () => window.removeEventListener('message', listen)
  }, [])

  const finishLoading = () => {
    if (pageScript) run(pageScript)
    onLoadEnd?.()
  }

  return (
    <View style={[{ flex: 1 }, style]}>
      <iframe
        ref={frame}
        title={title}
        sandbox="allow-scripts"
        // As on a phone, the page may take the focus when it has loaded.
        allow="focus-without-user-activation *"
        srcDoc={bridge + html}
        onLoad={finishLoading}
        style={{ flex: 1, border: 0 }}
      />
    </View>
  )
}
