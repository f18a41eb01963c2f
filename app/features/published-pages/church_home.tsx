import { autorun, compareStructural } from 'mobx'
import { useEffect, useState } from 'react'
import { Dimensions, PixelRatio } from 'react-native'
import type { ScreenOptions } from '@/app-shell/header_options'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { PersonStore } from '@/core-services/session/person_store'
import { useDateFormats } from '@/date-formatting/use_date_formats'
import { FallbackChurchHome, fallbackHeader } from './fallback_church_home'
import { logHomeScreen } from './home_views'
import { headerOfPage } from './page_header'
import { PageRendering } from './page_rendering'
import { headerPicture, PAGE_NOT_FOUND, type PageValue, type PublishedPage } from './published_page'

function getPublishingPage(): PageValue {
  const page = PublishingStore.homePage as PublishedPage | undefined
  return page && !page.attributes.redirect_uri ? page : PAGE_NOT_FOUND
}

/** For the home's route: its page is known before the screen is drawn. */
export function homeHeader(): ScreenOptions {
  const page = getPublishingPage()
  if (typeof page === 'string') return fallbackHeader
  return headerOfPage(page, headerPicture(page, Dimensions.get('window').width * PixelRatio.get()) !== undefined)
}

/** Follows what the church publishes. The same content again changes nothing and counts as no view. */
function useHomePage() {
  const [firstPage] = useState(getPublishingPage)
  const [page, setPage] = useState(firstPage)
  useEffect(() => {
    let shown = firstPage
    return autorun(() => {
      const next = getPublishingPage()
      if (compareStructural(next, shown)) return
      shown = next
      logHomeScreen('Home')
      setPage(next)
    })
  }, [firstPage])
  return { page, isFirst: page === firstPage }
}

/** What members see first: the home page of their church. */
export function ChurchHome({ navigation }: ScreenProps<'ChurchHome'>) {
  const { page, isFirst } = useHomePage()
  useDateFormats()
  useEffect(() => PersonStore.executeAfterLoginTasks(), [])
  return <PageRendering navigation={navigation} page={page} headerIsSet={isFirst} notFound={<FallbackChurchHome />} />
}
