import { type RefObject, useId, useMemo } from 'react'
import { appEvents, BRIDGE_COMPONENT_EVENT } from '@/core-services/app-state/app_events'
import type { WebViewHandle } from '@/platform/web-view/web_view'
import type { BridgeMessage } from './use_bridge_component'

/**
 * Carries messages between a page and the app's components beside it.
 *
 * A page calls `KWWMessenger.send({ component, event, data })` and hears the answers as events "kww-reply" of its window.
 * The event "kww-ready" tells it that the messenger is there.
 */
export function useKWWMessenger(webView: RefObject<WebViewHandle | null>) {
  const webViewId = useId()
  return useMemo(
    () => ({
      webViewId,

      /** Runs in the page. `components` are those that answer there. */
      setupJavascript: (components: readonly { componentName: string }[]) => `window.KWWMessenger = {
    components: ${JSON.stringify(components.map(({ componentName }) => componentName))},
    send: (message) => window.ReactNativeWebView.postMessage(JSON.stringify({ ...message, type: 'bridgeComponent' })),
  };
  window.dispatchEvent(new Event('kww-ready'))`,

      handleMessage: (data: string) => appEvents.emit(BRIDGE_COMPONENT_EVENT, { data, webViewId }),

      sendToKWWMessenger(reply: BridgeMessage) {
        const event = `new CustomEvent('kww-reply', { detail: ${JSON.stringify(reply)} })`
        webView.current?.injectJavaScript(`window.dispatchEvent(${event}); true`)
      },
    }),
    [webView, webViewId],
  )
}
