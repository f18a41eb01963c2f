import { createContext, type RefObject, useContext } from 'react'
import type { PageHandle } from '@/app-shell/web-pages/intercepting_web_view'
import type { PageState } from '@/platform/web-view/web_view'

/** The giving page that is kept loaded behind the screens, as a screen that shows it sees it. */
export interface PreloadedGivingWebView {
  webviewRef: RefObject<PageHandle | null>
  page: PageState | undefined
  /** Brings it to the front, or sends it back. */
  setIsOnGivingScreen: (isInFront: boolean) => void
  /** Opens the page once more, under its placeholder. */
  beginAnew: () => void
}

/** Null while there is no such page. */
export const PreloadedGivingWebViewContext = createContext<PreloadedGivingWebView | null>(null)

export const usePreloadedGivingWebView = () => useContext(PreloadedGivingWebViewContext)
