import { tabBarHeight } from 'brindo'
import { type ReactNode, Suspense } from 'react'
import type { AppNavigation, ScreenProps } from '@/core-services/app-state/routes'
import type { Version } from '@/core-services/publishing/app_boot'
import { usePublishingStoreMode } from '@/core-services/publishing/publishing_store'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { useWindowDimensions } from '@/platform/device/display'
import { useHeaderHeight } from '@/platform/navigation/header_height'
import { NotFound } from '@/ui-foundation/empty-states/not_found'
import { FailedLoad } from '@/ui-foundation/errors/failed_load'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { usePublishedPage } from './page_api'
import { PageRendering } from './page_rendering'

/** A page that a church has published beside its home page. */
export function CustomPage({ navigation, route }: ScreenProps<'CustomPage' | 'CustomPageAlt'>) {
  const version = usePublishingStoreMode()
  return (
    <Suspense fallback={<ConfiguredLottieLoader />}>
      <CustomPageDataFetcher navigation={navigation} slug={route.params?.slug ?? ''} version={version} />
    </Suspense>
  )
}

interface CustomPageDataFetcherProps {
  navigation: AppNavigation
  slug: string
  version: Version
  notFound?: ReactNode
}

function CustomPageDataFetcher({
  navigation,
  slug,
  version,
  notFound = <NotFound type="page" identifier={slug} />,
}: CustomPageDataFetcherProps) {
  const { page, failure, refetch } = usePublishedPage(slug, version)
  const withoutPage = isPassingFailure(failure) ? <FailedLoad error={failure} onRetry={refetch} /> : notFound
  return <PageRendering navigation={navigation} page={page} notFound={withoutPage} />
}

/** Its loader stands where the content will be, between header and tabs. */
function ConfiguredLottieLoader() {
  const { height } = useWindowDimensions()
  const headerHeight = useHeaderHeight()
  return <OverlayView isVisible overlayStyle={{ top: 0, height: height - tabBarHeight - headerHeight }} />
}
