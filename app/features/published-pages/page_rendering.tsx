import { Image, prefetchImages } from 'brindo'
import { type ReactNode, useEffect, useMemo } from 'react'
import { PixelRatio, StyleSheet } from 'react-native'
import type { AppNavigation } from '@/core-services/app-state/routes'
import { resetFailedReads } from '@/core-services/query-cache/failed_reads'
import { extractKeyFromImageUrl } from '@/core-services/requests/utilities'
import { useWindowDimensions } from '@/platform/device/display'
import { whenIdle } from '@/platform/device/idle'
import { TryAgain } from '@/ui-foundation/errors/try_again'
import { FixedHeaderView } from '@/ui-foundation/headers/fixed_header_view'
import { HeaderRight } from '@/ui-foundation/headers/header_right'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { Forbidden } from './forbidden'
import { PageContent, ScrollContent } from './page_content'
import { usePageHeader } from './page_header'
import {
  blockPictures,
  blocksOf,
  hasFullBleed,
  headerPicture,
  PAGE_FORBIDDEN,
  PAGE_NOT_FOUND,
  PAGE_UNREACHABLE,
  type PageValue,
  type PublishedPage,
} from './published_page'
import { Redirect } from './redirect'

interface PageRenderingProps {
  navigation: AppNavigation
  page: PageValue
  /** Shown where there is no page. */
  notFound: ReactNode
  /** The route's own options are those of this page. */
  headerIsSet?: boolean
}

/** Shows what a church has published, or says why it can't. */
export function PageRendering({ navigation, page, notFound, headerIsSet }: PageRenderingProps) {
  const { width } = useWindowDimensions()
  const picture = typeof page === 'string' ? undefined : headerPicture(page, width * PixelRatio.get())
  usePageHeader(navigation, page, picture !== undefined, headerIsSet)
  if (page === PAGE_FORBIDDEN) return <Forbidden />
  if (page === PAGE_NOT_FOUND) return notFound
  if (page === PAGE_UNREACHABLE) return <TryAgain onRetry={resetFailedReads} />
  const { redirect_uri } = page.attributes
  if (redirect_uri) return <Redirect navigation={navigation} address={redirect_uri} notFound={notFound} />
  return <PageView key={page.id} page={page} picture={picture} />
}

function PageView({ page, picture }: { page: PublishedPage; picture: string | undefined }) {
  const { title, content } = page.attributes
  const blocks = useMemo(() => blocksOf(page), [page])

  useEffect(() => {
    const addresses = blockPictures(blocks)
    return addresses.length > 0 ? whenIdle(() => prefetchImages(addresses)) : undefined
  }, [blocks])

  return (
    <>
      <SetSystemBarsStyles scenario="default" />
      {picture ? (
        <FixedHeaderView
          headerVisual={<PageHeaderImage src={picture} />}
          name={title && title !== 'Home' ? title : undefined}
          headerRight={<HeaderRight withAnimatedBackground />}
          hideButtonBackground
          contentContainerStyle={styles.withoutInset}
        >
          <PageContent content={content} blocks={hasFullBleed(page) ? blocks.slice(1) : blocks} />
        </FixedHeaderView>
      ) : (
        <ScrollContent content={content} blocks={blocks} />
      )}
    </>
  )
}

function PageHeaderImage({ src }: { src: string }) {
  return (
    <Image
      source={{ uri: src, cacheKey: extractKeyFromImageUrl(src) || src }}
      resizeMode="cover"
      style={StyleSheet.absoluteFill}
    />
  )
}

const styles = StyleSheet.create({ withoutInset: { padding: 0 } })
