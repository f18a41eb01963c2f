import { screens as calendarAndSignups } from '@/features/calendar-registrations/screens'
import { screens as chat } from '@/features/chat/screens'
import { screens as checkIns } from '@/features/check-ins/screens'
import { screens as directory } from '@/features/directory/screens'
import { screens as donations } from '@/features/giving/screens'
import { screens as groupDiscovery } from '@/features/group-discovery/screens'
import { screens as groupMemberArea } from '@/features/group-member-area/screens'
import { screens as home } from '@/features/home/screens'
import { screens as myGiving } from '@/features/my-giving/screens'
import { screens as notifications } from '@/features/notifications/screens'
import { screens as paymentMethods } from '@/features/payment-methods/screens'
import { screens as profile } from '@/features/profile/screens'
import { firstScreens as firstPages, screens as publishedPages } from '@/features/published-pages/screens'
import { screens as scheduling } from '@/features/scheduling/screens'
import { InitialScreen } from '@/features/sign-in/initial_screen'
import { firstScreens as firstOfSignIn, screens as signIn } from '@/features/sign-in/screens'
import { lazyScreen, type Screen } from './lazy_screen'

/** By route name: the function that loads the screen when it is first opened. */
type ScreenLoaders = Record<string, () => Promise<Screen>>

const formWebview = async () => (await import('@/app-shell/web-pages/form_webview')).FormWebview

/** Root's own screens, and those behind the doors of the features (their `screens.ts`). */
const loaders = {
  ...chat,
  ...directory,
  ...checkIns,
  ...calendarAndSignups,
  ...notifications,
  ...signIn,
  ...publishedPages,
  ...donations,
  ...paymentMethods,
  ...myGiving,
  ...groupDiscovery,
  ...groupMemberArea,
  ...profile,
  ...scheduling,
  ...home,
  FormVerification: formWebview,
  FormWebview: formWebview,
  PageNotFound: async () => (await import('@/app-shell/visits/withheld_page')).WithheldPage,
  TabBarOverflow: async () => (await import('../tab-bar/tab_bar_overflow')).TabBarOverflow,
} satisfies ScreenLoaders

/** What the app may start with is at hand. */
const atHand = { InitialScreen, ...firstOfSignIn, ...firstPages }

/** The routes that have a screen. A navigator takes no other. */
export type ScreenName = keyof typeof loaders | keyof typeof atHand

const screens = new Map<string, Screen>(Object.entries(atHand))

/** The screen of a route, loaded when it is first drawn. */
export function screenOf(routeName: ScreenName): Screen {
  const screen = screens.get(routeName) ?? lazyScreen(loaders[routeName as keyof typeof loaders])
  screens.set(routeName, screen)
  return screen
}

/** The rows of a table of routes, each with its screen. */
export const withScreens = <Settings>(routes: Partial<Record<ScreenName, Settings>>) =>
  Object.entries(routes).map(([name, settings]) => ({ name, component: screenOf(name as ScreenName), settings }))
