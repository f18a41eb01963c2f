import type { ParamListBase } from '@react-navigation/native'
import type { StackNavigationOptions } from '@react-navigation/stack'
import { loginNavigationOptions } from '@/app-shell/header_options'
import { kwInitialRoutes } from '@/core-services/app-state/initial_routes'
import { createStackNavigator } from '@/platform/navigation/stacks'
import { guardedBy } from './guarded_screen'
import { type ScreenName, withScreens } from './screen_loaders'

const Stack = createStackNavigator<ParamListBase>()
const screenOptions = loginNavigationOptions()
const layout = guardedBy()

const routes: Partial<Record<ScreenName, StackNavigationOptions>> = {
  LoggedOut: { animation: 'none' },
  Welcome: {},
  SetupLinkPermission: {},
  AutoSelectedOrg: { gestureEnabled: false },
  GetStarted: {},
  FindChurch: {},
  SelectChurch: {},
  PromptForPhone: {},
  VerifyContact: {},
  PeopleList: {},
  PromptForEmail: {},
  NewPerson: {},
  Authenticate: {},
  SingleMatch: {},
  UnderagePerson: {},
  Impersonate: {},
  GuestMode: { animation: 'none' },
}

/** The way from "which church?" to a session. It looks at its initial route only when it mounts. */
export function LoginNavigator({ initialRoute = kwInitialRoutes.welcome }: { initialRoute?: string }) {
  return (
    <Stack.Navigator initialRouteName={initialRoute} screenOptions={screenOptions} screenLayout={layout}>
      {withScreens(routes).map(({ name, component, settings }) => (
        <Stack.Screen key={name} name={name} component={component} options={settings} />
      ))}
    </Stack.Navigator>
  )
}
