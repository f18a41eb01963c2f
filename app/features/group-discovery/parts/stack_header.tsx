import { useLayoutEffect } from 'react'
import { defaultNavigationOptions, hideNavBar } from '@/app-shell/header_options'
import { useNavigation } from '@/core-services/app-state/routes'
import { NavBackButton } from '@/ui-foundation/headers/nav_back_button'

/** A poster brings a header of its own. With nothing to go back to the stack's stays, as the only way out. */
export function StackHeader({
  title = 'Event',
  hasPoster = false,
}: {
  title?: string | undefined
  hasPoster?: boolean
}) {
  const navigation = useNavigation()
  useLayoutEffect(() => {
    const canGoBack = navigation.canGoBack()
    const header = defaultNavigationOptions({
      headerShown: true,
      ...(!canGoBack && { headerLeft: () => <NavBackButton /> }),
    })
    navigation.setOptions({ title, ...(hasPoster && canGoBack ? hideNavBar : header) })
  }, [navigation, title, hasPoster])
  return null
}
