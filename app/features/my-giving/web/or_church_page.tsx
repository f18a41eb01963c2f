import { type ComponentType, Suspense } from 'react'
import type { AppNavigation, RouteName } from '@/core-services/app-state/routes'
import { useMyGivingWebview } from '@/features/giving'
import { MyGivingSkeleton } from '../my_giving_skeleton'
import { subPaths } from './church_pages'
import { MyGivingWebview } from './my_giving_webview'

/** The app's own screen, unless the church has chosen its web pages for My Giving. */
export const orChurchPage = (Screen: ComponentType) =>
  function ScreenOrPage({ navigation, route }: { navigation: AppNavigation; route: { name: RouteName } }) {
    if (useMyGivingWebview()) return <MyGivingWebview navigation={navigation} subPath={subPaths[route.name]} />
    return (
      <Suspense fallback={<MyGivingSkeleton />}>
        <Screen />
      </Suspense>
    )
  }
