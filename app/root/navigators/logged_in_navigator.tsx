import type { ParamListBase } from '@react-navigation/native'
import { GuestModeGuard } from '@/app-shell/guards/guest_mode_guard'
import { LoggedInGuard } from '@/app-shell/guards/logged_in_guard'
import { defaultNavigationOptions } from '@/app-shell/header_options'
import { kwInitialRoutes } from '@/core-services/app-state/initial_routes'
import { loadGivingGuard } from '@/features/giving/screens'
import { loadGroupGuard } from '@/features/group-discovery/screens'
import { createNativeStackNavigator } from '@/platform/navigation/stacks'
import { guardedBy } from './guarded_screen'
import { lazyScreen } from './lazy_screen'
import {
  guestGivingRoutes,
  guestRoutes,
  memberGroupRoutes,
  myGivingRoutes,
  openRoutes,
  type Routes,
  signedInRoutes,
} from './logged_in_routes'
import { withScreens } from './screen_loaders'

const Stack = createNativeStackNavigator<ParamListBase>()
// Without any title a header, and the way back to it, would read the route's name.
const screenOptions = defaultNavigationOptions({ title: '' })

const GivingConfiguredGuard = lazyScreen(loadGivingGuard)
const MyGivingLoggedInGuard = guardedBy(LoggedInGuard, GivingConfiguredGuard)

const groups: { name: string; layout: ReturnType<typeof guardedBy>; routes: Routes }[] = [
  { name: 'guest', layout: guardedBy(GuestModeGuard), routes: guestRoutes },
  { name: 'guest giving', layout: guardedBy(GuestModeGuard, GivingConfiguredGuard), routes: guestGivingRoutes },
  { name: 'signed in', layout: guardedBy(LoggedInGuard), routes: signedInRoutes },
  { name: 'member group', layout: guardedBy(LoggedInGuard, lazyScreen(loadGroupGuard)), routes: memberGroupRoutes },
  { name: 'my giving', layout: MyGivingLoggedInGuard, routes: myGivingRoutes },
  { name: 'open', layout: guardedBy(), routes: openRoutes },
]

/** Every screen that opens after the sign-in. */
export function LoggedInNavigator() {
  return (
    <Stack.Navigator initialRouteName={kwInitialRoutes.initialScreen} screenOptions={screenOptions}>
      {groups.map(({ name, layout, routes }) => (
        <Stack.Group key={name} navigationKey={name} screenLayout={layout}>
          {withScreens(routes).map(({ name: route, component, settings }) => (
            <Stack.Screen key={route} name={route} component={component} {...settings} />
          ))}
        </Stack.Group>
      ))}
    </Stack.Navigator>
  )
}
