import type { ParamListBase } from '@react-navigation/native'
import { BetweenEdges } from 'brindo'
import { GuestModeGuard } from '@/app-shell/guards/guest_mode_guard'
import { LoggedInGuard } from '@/app-shell/guards/logged_in_guard'
import { defaultNavigationOptions } from '@/app-shell/header_options'
import { kwInitialRoutes } from '@/core-services/app-state/initial_routes'
import { loadGivingGuard } from '@/features/giving/screens'
import { loadGroupGuard } from '@/features/group-discovery/screens'
import { createNativeStackNavigator } from '@/platform/navigation/stacks'
import { type Guard, guardedBy } from './guarded_screen'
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
const signedInBy = (...guards: Guard[]) => guardedBy(...guards, BetweenEdges)
const MyGivingLoggedInGuard = signedInBy(LoggedInGuard, GivingConfiguredGuard)

const groups: { name: string; layout: ReturnType<typeof guardedBy>; routes: Routes }[] = [
  { name: 'guest', layout: signedInBy(GuestModeGuard), routes: guestRoutes },
  { name: 'guest giving', layout: signedInBy(GuestModeGuard, GivingConfiguredGuard), routes: guestGivingRoutes },
  { name: 'signed in', layout: signedInBy(LoggedInGuard), routes: signedInRoutes },
  { name: 'member group', layout: signedInBy(LoggedInGuard, lazyScreen(loadGroupGuard)), routes: memberGroupRoutes },
  { name: 'my giving', layout: MyGivingLoggedInGuard, routes: myGivingRoutes },
  { name: 'open', layout: signedInBy(), routes: openRoutes },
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
