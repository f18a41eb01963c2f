import { tabBarHeight } from 'brindo'
import { getNavigationStateForUntrustedUrl } from '@/app-shell/addresses/screen_addresses'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import type { AppNavigation, ScreenProps } from '@/core-services/app-state/routes'
import type { Version } from '@/core-services/publishing/app_boot'
import { PublishingStore, usePublishingStoreMode } from '@/core-services/publishing/publishing_store'
import { useWindowDimensions } from '@/platform/device/display'
import { useHeaderHeight } from '@/platform/navigation/header_height'
import { NotFound } from '@/ui-foundation/empty-states/not_found'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { usePublishedPage } from './page_api'
import { PageRendering } from './page_rendering'

/** A page that a church has published beside its home page. */
export function CustomPage({ navigation, route }: ScreenProps<'CustomPage' | 'CustomPageAlt'>) {
  const slug = route.params?.slug ?? ''
  const version = usePublishingStoreMode()
  return (
    <Loaded key={`${slug}@${version}`} loading={<ConfiguredLottieLoader />}>
      <CustomPageDataFetcher navigation={navigation} slug={slug} version={version} />
    </Loaded>
  )
}

interface CustomPageDataFetcherProps {
  navigation: AppNavigation
  slug: string
  version: Version
}

function CustomPageDataFetcher({ navigation, slug, version }: CustomPageDataFetcherProps) {
  const page = usePublishedPage(slug, version)
  return (
    <PageRendering navigation={navigation} page={page} notFound={<MissingPage navigation={navigation} slug={slug} />} />
  )
}

/** Nobody has asked for the page that the app opens on: where it is gone, the home below it will do. */
function MissingPage({ navigation, slug }: { navigation: AppNavigation; slug: string }) {
  const startPage = getNavigationStateForUntrustedUrl(PublishingStore.startPagePath)?.state.routes[0]
  const isStartPage = startPage?.params['slug'] === slug && navigation.getState()?.routes[0]?.name === 'ChurchHome'
  useOnceInFront(isStartPage, () => navigation.popTo('ChurchHome'))
  return isStartPage ? null : <NotFound type="page" identifier={slug} />
}

/** Its loader stands where the content will be, between header and tabs. */
function ConfiguredLottieLoader() {
  const { height } = useWindowDimensions()
  const headerHeight = useHeaderHeight()
  return <OverlayView isVisible overlayStyle={{ top: 0, height: height - tabBarHeight - headerHeight }} />
}
