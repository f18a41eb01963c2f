import {
  BaseNavigationContainer,
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type NavigationAction,
  type ParamListBase,
  type RouterFactory,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native'
import { type ComponentType, Fragment, useEffect } from 'react'
import { createRoot } from 'test-renderer'
import { kwLinking } from '@/core-services/app-state/route_tables'
import { announceNavigationChange, navigationRef } from '@/core-services/app-state/visit_port'
import { GlobalsContextProvider, useGlobalsFor, useSetGlobalFor } from '@/core-services/session/globals_context'
import { until } from '@/core-services/testing/until'
import { UntrustedUrlHandlerProvider } from '../untrusted_url_handler'

type StackState = StackNavigationState<ParamListBase>
type StackOptions = DefaultNavigatorOptions<
  ParamListBase,
  string | undefined,
  StackState,
  object,
  Record<string, never>,
  unknown
>
const router = StackRouter as unknown as RouterFactory<StackState, NavigationAction, StackRouterOptions>

/** All screens of the stack are drawn, as on a phone. */
function PlainStack(options: StackOptions) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(router, options)
  const screens = state.routes.map(({ key }) => <Fragment key={key}>{descriptors[key]?.render()}</Fragment>)
  return <NavigationContent>{screens}</NavigationContent>
}
const Stack = createNavigatorFactory(PlainStack)()

const stackOf = (screens: Record<string, ComponentType>) => (
  <Stack.Navigator>
    {Object.entries(screens).map(([name, component]) => (
      <Stack.Screen key={name} name={name} component={component} />
    ))}
  </Stack.Navigator>
)
const stackOfEmpty = (names: string[]) => stackOf(Object.fromEntries(names.map((name) => [name, () => null])))

const { LoggedInNavigator, ChatStack } = kwLinking.config.screens
const signedInNames = Object.keys(LoggedInNavigator.screens).filter((name) => name !== 'AutoSelectedOrg')
const signedInScreens = stackOfEmpty(['InitialScreen', 'CustomPageAlt', 'PageNotFound', ...signedInNames])
const chatScreens = stackOfEmpty(Object.keys(ChatStack.screens))

const parts = {
  signedInApp: stackOf({ LoggedInNavigator: () => signedInScreens, ChatStack: () => chatScreens }),
  signIn: stackOfEmpty(['LoggedOut', 'AutoSelectedOrg', 'GuestMode', 'Impersonate']),
  nothing: null,
}

const setContainer = (container: typeof navigationRef.current) => {
  navigationRef.current = container
}

/** The app's navigators with their real routes, around empty screens. */
export function startNavigation() {
  const root = createRoot()
  let isInGuestMode = false
  let becomeGuest = () => {}
  const GuestMode = () => {
    const setIsInGuestMode = useSetGlobalFor('auth', 'isInGuestMode')
    const auth = useGlobalsFor('auth')
    useEffect(() => {
      isInGuestMode = auth.isInGuestMode
      becomeGuest = () => setIsInGuestMode(true)
    })
    return null
  }
  return {
    async browseAsGuest() {
      becomeGuest()
      await until(() => isInGuestMode)
    },
    show: (part: keyof typeof parts) =>
      root.render(
        <GlobalsContextProvider>
          <GuestMode />
          <BaseNavigationContainer
            ref={setContainer}
            onReady={announceNavigationChange}
            onStateChange={announceNavigationChange}
          >
            <UntrustedUrlHandlerProvider key={part}>{parts[part]}</UntrustedUrlHandlerProvider>
          </BaseNavigationContainer>
        </GlobalsContextProvider>,
      ),
    async close() {
      root.unmount()
      await until(() => !navigationRef.current)
    },
  }
}

interface OpenRoute {
  name: string
  state?: { routes: OpenRoute[] }
}

const outline = (routes: OpenRoute[]): unknown[] =>
  routes.map(({ name, state }) => (state ? { [name]: outline(state.routes) } : name))

/** The names of the open screens, the lowest first. */
export const openScreens = () => outline((navigationRef.current?.getRootState()?.routes ?? []) as OpenRoute[])
