import { guestEnabledRoutes } from '@/core-services/app-state/route_tables'
import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { PersonStore } from '@/core-services/session/person_store'
import { getNavigationStateForUntrustedUrl } from './addresses/screen_addresses'
import { isWithheldAddress } from './built_in_pages'

/** Where the app opens: on the church's start page, or its home where that page is closed to whoever looks. */
export function startPagePath(): string {
  const { startPagePath: path } = PublishingStore
  const screen = getNavigationStateForUntrustedUrl(path)?.state.routes[0].name
  const isClosedToGuests = !PersonStore.isLoggedIn && screen !== undefined && !guestEnabledRoutes.includes(screen)
  return isClosedToGuests || isWithheldAddress(path) ? '/home' : path
}
