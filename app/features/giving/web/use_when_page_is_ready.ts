import { useEffect, useRef } from 'react'
import type { WebViewMessage } from '@/app-shell/web-pages/page_messages'

/** For a page that never says that it has loaded. */
const PATIENCE = 5000

/** The properties by which a web view tells its owner that the cover over a giving page can go. */
export function useWhenPageIsReady(onReady: () => void) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])
  return {
    // Also after a load that has failed: its "Try Again" lies under the cover.
    onLoadEnd() {
      clearTimeout(timer.current)
      timer.current = setTimeout(onReady, PATIENCE)
    },
    onMessage({ type }: WebViewMessage) {
      if (type !== 'loaded') return
      clearTimeout(timer.current)
      onReady()
    },
  }
}
