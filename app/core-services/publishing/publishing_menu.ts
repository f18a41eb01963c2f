import { APP_NAMES } from '../app-state/active_areas'
import { PersonStore } from '../session/person_store'

export interface MenuItem {
  label: string
  icon: string
  /** A path of the app, such as "/giving", or a whole address. */
  uri: string
  position: number
}

const fallbackItems = [
  { label: 'Home', icon: 'home', uri: '/home' },
  { label: 'Give', icon: 'giving', uri: '/giving', area: APP_NAMES.giving },
  { label: 'Groups', icon: 'groups', uri: '/groups', area: APP_NAMES.groups },
  { label: 'Check-In', icon: 'check-ins', uri: '/check-ins', area: APP_NAMES.checkIns },
  { label: 'Events', icon: 'registrations', uri: '/registrations', area: APP_NAMES.registrations },
]

/** For a church without a menu of its own: the areas that it uses. */
export const buildFallbackMenu = (): MenuItem[] =>
  fallbackItems
    .filter(({ area }) => !area || PersonStore.appIsActive(area))
    .map(({ label, icon, uri }, position) => ({ label, icon, uri, position }))

export const MOST_TABS = 5

/** When there are more entries than tabs, the last tab leads to the rest of them. */
export function withOverflow(items: MenuItem[]): MenuItem[] {
  if (items.length <= MOST_TABS) return items
  const more = { label: 'More', icon: 'three-dots', uri: '/tab-bar-overflow', position: items.length }
  return [...items.slice(0, MOST_TABS - 1), more, ...items.slice(MOST_TABS - 1)]
}
