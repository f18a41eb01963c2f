import { useState } from 'react'
import { View } from 'react-native'
import { NavigableWebView } from '@/app-shell/web-pages/navigable_web_view'
import type { WebViewMessage } from '@/app-shell/web-pages/page_messages'
import type { AppNavigation } from '@/core-services/app-state/routes'
import {
  givingLinkRule,
  isPaymentMethodsLink,
  openGivingWindow,
  openPaymentMethods,
  useWhenPageIsReady,
} from '@/features/giving'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { downloadOf, PROFILE_PATH, titleOfPage } from './church_pages'
import { DownloadablePreviewModal } from './downloadable_preview_modal'
import { MyGivingOverviewSkeleton } from './my_giving_overview_skeleton'
import { useDownloads } from './use_downloads'

const internalPaths = [PROFILE_PATH]
const linkFailures = { logTag: 'MyGivingWebview', text: () => 'We could not open this link' }

export function MyGivingWebview({
  navigation,
  subPath = '',
}: {
  navigation: AppNavigation
  subPath?: string | undefined
}) {
  const [isLoading, setIsLoading] = useState(true)
  const readiness = useWhenPageIsReady(() => setIsLoading(false))
  const { download, previewUrl, closePreview } = useDownloads()

  function followLink(visit: WebViewMessage): boolean {
    const link = visit.url ?? ''
    const file = downloadOf(link)
    if (isPaymentMethodsLink(link)) openPaymentMethods()
    else if (file) download(file)
    else return givingLinkRule(visit, linkFailures)
    return true
  }

  return (
    <View style={{ flex: 1 }}>
      <SetSystemBarsStyles hideStatusBar={false} />
      <NavigableWebView
        {...readiness}
        navigation={navigation}
        path={PROFILE_PATH + subPath}
        title="My giving"
        internalPaths={internalPaths}
        cacheEnabled
        allowsBackForwardNavigationGestures
        loadTimeout={subPath ? 2000 : 0}
        visitBypass={followLink}
        onOpenWindow={openGivingWindow}
        onNavigationStateChange={({ url }) => {
          const title = titleOfPage(url)
          if (title) navigation.setOptions({ title })
        }}
      />
      {isLoading && !subPath && <MyGivingOverviewSkeleton />}
      <DownloadablePreviewModal visible={!!previewUrl} url={previewUrl ?? ''} onDismiss={closePreview} />
    </View>
  )
}
