import { usePreventRemove } from '@react-navigation/native'
import { type RefObject, useCallback, useEffect, useEffectEvent, useState } from 'react'
import type { AppNavigation } from '@/core-services/app-state/routes'
import { navigationRef } from '@/core-services/app-state/visit_port'
import { operatingSystem } from '@/platform/device/operating_system'
import { onBackButton } from '@/platform/navigation/back_button'
import type { PageState } from '@/platform/web-view/web_view'
import { MinimalBackButton } from '@/ui-foundation/headers/minimal_back_button'
import type { PageHandle } from './intercepting_web_view'

interface WebViewNavigation {
  navigation: AppNavigation
  webviewRef: RefObject<PageHandle | null>
  /** Whether the person may swipe through the pages: then Android's back button goes through them, too. */
  allowsBackForwardNavigationGestures: boolean
  routeKey: string
}

/** Lets every way back from a screen lead through the pages first that its web view has shown. */
export function useWebViewNavigation({
  navigation,
  webviewRef,
  allowsBackForwardNavigationGestures,
  routeKey,
}: WebViewNavigation) {
  const [webCanGoBack, setWebCanGoBack] = useState(false)
  const isBackShown = webCanGoBack || navigation.canGoBack()

  const goBack = useCallback(() => {
    const isHeld = webviewRef.current?.holdsScreen && navigation.canGoBack()
    if (webCanGoBack && !isHeld) webviewRef.current?.goBack()
    else if (navigation.canGoBack()) navigation.goBack()
  }, [webCanGoBack, webviewRef, navigation])

  useEffect(() => {
    navigation.setOptions({
      headerLeft: () => isBackShown && <MinimalBackButton onPress={goBack} />,
      headerBackVisible: !isBackShown,
    })
  }, [navigation, isBackShown, goBack])

  // Only the screen's own way back is held: a tap on a tab removes it at once.
  usePreventRemove(webCanGoBack, ({ data: { action } }) => {
    if (webviewRef.current?.holdsScreen) return
    if (action.source === routeKey) webviewRef.current?.goBack()
    else navigationRef.current?.dispatch(action)
  })

  const goBackInPage = useEffectEvent(() => {
    // The button is for what lies above, or the page asks first.
    if (!webCanGoBack || !navigation.isFocused() || webviewRef.current?.holdsScreen) return false
    webviewRef.current?.goBack()
    return true
  })
  useEffect(() => {
    if (operatingSystem === 'android' && allowsBackForwardNavigationGestures) return onBackButton(() => goBackInPage())
    return undefined
  }, [allowsBackForwardNavigationGestures])

  /** The tab bar reads it there. */
  const storeStateToOptions = useCallback(
    ({ url, canGoBack }: PageState) => navigation.setOptions({ [`webview-${routeKey}`]: { url, canGoBack } }),
    [navigation, routeKey],
  )
  return { webCanGoBack, goBack, setWebCanGoBack, storeStateToOptions }
}
