import { useIsFocused } from '@react-navigation/native'
import { useTheme } from 'brindo/theme-context'
import { type RefObject, useCallback, useEffect } from 'react'
import type { WebViewHandle } from '@/platform/web-view/web_view'
import { surroundingsScript } from './page_scripts'

/** Tells the page about theme and focus whenever they change. The returned function tells it again. */
export function useSurroundings(webView: RefObject<WebViewHandle | null>, script: string): () => void {
  const isFocused = useIsFocused()
  const { name, surface0, brand, buttonStart, buttonEnd } = useTheme()
  const tell = useCallback(() => {
    const theme = { name, surface0, brand, buttonStart, buttonEnd }
    webView.current?.injectJavaScript(surroundingsScript({ theme, isFocused, script }))
  }, [webView, isFocused, name, surface0, brand, buttonStart, buttonEnd, script])
  useEffect(tell, [tell])
  return tell
}
