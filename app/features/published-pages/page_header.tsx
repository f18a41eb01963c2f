import { useLayoutEffect } from 'react'
import { Platform, View } from 'react-native'
import { hideNavBar, type ScreenOptions } from '../../app-shell/header_options'
import { HeaderGradient } from '../../ui-foundation/headers/header_gradient'
import { MinimalBackButton } from '../../ui-foundation/headers/minimal_back_button'
import type { PageValue } from './published_page'
import type { PageNavigation } from './screen_props'

/** Also after a page that had covered it. */
export const shownHeader = { headerShown: true, headerBackground: () => <HeaderGradient /> } satisfies ScreenOptions

/** iOS leaves out its own way back where the header comes later than the screen. */
function wayBack(navigation: PageNavigation): Pick<ScreenOptions, 'headerLeft'> {
  if (Platform.OS !== 'ios' || !navigation.canGoBack()) return {}
  return {
    headerLeft: () => (
      <View style={{ marginLeft: -16 }}>
        <MinimalBackButton onPress={() => navigation.goBack()} />
      </View>
    ),
  }
}

/** Makes the header fit what is shown. A page with a picture at its top has its own, with a way back. */
export function usePageHeader(navigation: PageNavigation, page: PageValue, hasPicture: boolean): void {
  useLayoutEffect(() => {
    const header = { ...shownHeader, ...wayBack(navigation) }
    if (typeof page === 'string') return navigation.setOptions(header)
    const { title, redirect_uri } = page.attributes
    if (redirect_uri) return
    navigation.setOptions(hasPicture ? hideNavBar : { ...header, title: title ?? '' })
  }, [navigation, page, hasPicture])
}
