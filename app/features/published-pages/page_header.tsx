import { useRoute } from '@react-navigation/native'
import { useLayoutEffect } from 'react'
import { Platform, View } from 'react-native'
import { hideNavBar, type ScreenOptions } from '@/app-shell/header_options'
import type { AppNavigation } from '@/core-services/app-state/routes'
import { HeaderGradient } from '@/ui-foundation/headers/header_gradient'
import { MinimalBackButton } from '@/ui-foundation/headers/minimal_back_button'
import type { PageValue, PublishedPage } from './published_page'

/** Also after a page that had covered it. */
export const shownHeader = { headerShown: true, headerBackground: () => <HeaderGradient /> } satisfies ScreenOptions

/** iOS leaves out its own way back where the header comes later than the screen. The lowest screen has none, also while it is covered. */
function wayBack(navigation: AppNavigation, key: string): Pick<ScreenOptions, 'headerLeft'> {
  const isLowest = navigation.getState()?.routes[0]?.key === key
  if (Platform.OS !== 'ios' || isLowest || !navigation.canGoBack()) return {}
  return {
    headerLeft: () => (
      <View style={{ marginLeft: -16 }}>
        <MinimalBackButton onPress={() => navigation.goBack()} />
      </View>
    ),
  }
}

/** A page with a picture at its top has a header of its own, with a way back. */
export const headerOfPage = ({ attributes }: PublishedPage, hasPicture: boolean): ScreenOptions =>
  hasPicture ? hideNavBar : { ...shownHeader, title: attributes.title ?? '' }

/** Makes the header fit what is shown. One that `isSet` by its route is left alone: that spares a second drawing. */
export function usePageHeader(navigation: AppNavigation, page: PageValue, hasPicture: boolean, isSet = false): void {
  const { key } = useRoute()
  useLayoutEffect(() => {
    const back = wayBack(navigation, key)
    if (isSet && !back.headerLeft) return
    if (typeof page === 'string') return navigation.setOptions({ ...shownHeader, ...back })
    if (page.attributes.redirect_uri) return
    navigation.setOptions({ ...headerOfPage(page, hasPicture), ...(!hasPicture && back) })
  }, [navigation, key, page, hasPicture, isSet])
}
