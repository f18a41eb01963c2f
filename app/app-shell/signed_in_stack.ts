import { CommonActions, type NavigationAction, type NavigationState, StackActions } from '@react-navigation/native'
import { closeSheetsThen } from '@/core-services/app-state/close_sheets'
import { kwInitialRoutes } from '@/core-services/app-state/initial_routes'
import { guestEnabledRoutes } from '@/core-services/app-state/route_tables'
import { navigationRef, onNavigationChange, type VisitOptions } from '@/core-services/app-state/visit_port'
import { createWaitingWork } from '@/core-services/app-state/waiting_work'
import { LoginManager } from '@/core-services/session/login_manager'
import { leaveFor } from '@/ui-foundation/modal/unsaved_changes'
import type { TargetRoute, TopLevelRoute } from './addresses/path_to_route'
import { getPathFromRoute } from './addresses/screen_addresses'
import { afterUnlock } from './lock/app_lock'

type Route = NavigationState['routes'][number]

const rootState = () => (navigationRef.current?.isReady() ? navigationRef.current.getRootState() : undefined)

/** Whether the signed-in app is shown, and not the sign-in screens. */
export const isLoggedInNavigator = (): boolean => rootState()?.routes[0]?.name === 'LoggedInNavigator'

/** Whoever sees it counts as signed out, also a guest who has come from a church. */
export const signInIsShown = (): boolean => !!navigationRef.current?.isReady() && !isLoggedInNavigator()

/** The root with the chat above the signed-in screens, and the stack of those. */
function currentStacks() {
  const root = rootState()
  const screens = isLoggedInNavigator() ? (root?.routes[0]?.state as NavigationState | undefined) : undefined
  return root && screens?.key ? { root, screens } : undefined
}

const waiting = createWaitingWork(() => currentStacks() !== undefined)

/** Runs what needs the signed-in screens as soon as they are there. */
export const withSignedInStack = waiting.add

onNavigationChange(waiting.begin)

/** One navigator alone is meant: the innermost of them would answer first. */
const dispatchTo = ({ key }: { key: string }, action: object) =>
  navigationRef.current?.dispatch({ ...action, target: key } as NavigationAction)

const resetTo = (routes: object[]) =>
  CommonActions.reset({ index: routes.length - 1, routes } as Parameters<typeof CommonActions.reset>[0])

function closeChat(root: NavigationState) {
  if (root.index > 0) dispatchTo(root, StackActions.popToTop())
}

const alternates: Record<string, string> = { CustomPage: 'CustomPageAlt', CustomPageAlt: 'CustomPage' }

/** Published pages have two names: by the other one a page opens above a page instead of in its place. */
const nameAbove = (top: Route | undefined, name: string) => (top?.name === name ? (alternates[name] ?? name) : name)

/** True at a second tap, before the first one's screen has come up. */
function isOnTop(top: Route | undefined, { name, params }: TargetRoute): boolean {
  if (top?.name !== name && top?.name !== alternates[name]) return false
  const pathWith = (given: object | undefined) => getPathFromRoute({ name, params: { ...given, self_url: undefined } })
  return pathWith(top?.params) === pathWith(params)
}

function actionFor({ routes }: NavigationState, target: TargetRoute, actionType: VisitOptions['actionType']) {
  const { name, params } = target
  switch (actionType) {
    case 'replace':
      return StackActions.replace(name, params)
    case 'reset':
      return resetTo([target])
    case 'push': {
      const top = routes.at(-1)
      return isOnTop(top, target) ? undefined : StackActions.push(nameAbove(top, name), params)
    }
    default:
      return CommonActions.navigate(name, params, { pop: true })
  }
}

/** It goes back to a conversation that is open below: two of the same would each hold a text for it. */
const openChat = (root: NavigationState, { name, params }: TargetRoute) =>
  afterUnlock(() => dispatchTo(root, CommonActions.navigate('ChatStack', { screen: name, params, pop: true })))

/** The chat's screens add parameters of their own, which follow the path. */
const placeInChat = (route: Pick<Route, 'name' | 'params'>) => getPathFromRoute(route)?.split('?')[0]

/** Whether this closes no screen of the chat, and takes the place of none. */
function chatStaysFor({ name, state }: TopLevelRoute): boolean {
  if (name !== 'ChatStack') return false
  const [target] = state.routes
  const open = (currentStacks()?.root.routes[1]?.state?.routes ?? []) as Route[]
  const found = open.findLast((route) => route.name === target.name)
  return !found || (found === open.at(-1) && placeInChat(found) === placeInChat(target))
}

/** A guest has to sign in for most screens, and the sign-in closes all that are open. */
const asksToSignIn = ({ state }: TopLevelRoute) =>
  LoginManager.isInGuestMode && !guestEnabledRoutes.includes(state.routes[0].name)

/** Shows a screen of the signed-in app. One that only the sign-in has is left out. */
export function openScreen(route: TopLevelRoute, actionType?: VisitOptions['actionType']): void {
  const [target] = route.state.routes
  const below = currentStacks()?.screens.routes.slice(0, -1) ?? []
  // Without a word about it the stack goes back to a screen that it holds already.
  const closesScreens = actionType === 'reset' || (!actionType && below.some(({ name }) => name === target.name))
  const screensStay = (route.name === 'ChatStack' || !closesScreens) && !asksToSignIn(route)
  leaveFor(() => closeSheetsThen(() => showScreen(route, actionType)), { screensStay, chatStays: chatStaysFor(route) })
}

function showScreen({ name, state }: TopLevelRoute, actionType: VisitOptions['actionType']): void {
  const stacks = currentStacks()
  if (!stacks) return
  const { root, screens } = stacks
  const [target] = state.routes
  if (name === 'ChatStack') {
    // The chat lies above the other screens: it can't stand in the place of one.
    if (actionType === 'replace' && screens.index > 0) dispatchTo(screens, StackActions.pop())
    openChat(root, target)
    return
  }
  closeChat(root)
  const action = screens.routeNames.includes(target.name) && actionFor(screens, target, actionType)
  if (action) dispatchTo(screens, action)
}

/**
 * Shows a screen with nothing but the start page below it. A start page that lies there already stays as it is. Below
 * the chat everything stays, once the app has begun.
 */
export function openAboveStartPage(route: TopLevelRoute, startScreen: string): void {
  const screensStay = route.name === 'ChatStack' && !asksToSignIn(route)
  leaveFor(() => closeSheetsThen(() => showAboveStartPage(route, startScreen)), {
    screensStay,
    chatStays: chatStaysFor(route),
  })
}

function showAboveStartPage({ name, state }: TopLevelRoute, startScreen: string): void {
  const stacks = currentStacks()
  if (!stacks) return
  const { root, screens } = stacks
  const [target] = state.routes
  const [bottom] = screens.routes
  const startPage = bottom?.name === startScreen ? bottom : { name: startScreen }
  if (name === 'ChatStack') {
    if (bottom?.name === kwInitialRoutes.initialScreen) dispatchTo(screens, resetTo([startPage]))
    openChat(root, target)
    return
  }
  closeChat(root)
  if (target.name === startScreen) dispatchTo(screens, resetTo([{ ...startPage, params: target.params }]))
  else if (screens.routeNames.includes(target.name)) dispatchTo(screens, resetTo([startPage, target]))
  else dispatchTo(screens, resetTo([startPage]))
}
