import { APP_NAMES } from '@/core-services/app-state/active_areas'
import { PublishingStore, usePublishingStore } from '@/core-services/publishing/publishing_store'
import { PersonStore } from '@/core-services/session/person_store'
import { parseAddress, relativeAddress } from './addresses/address_parts'
import { pathOfAppLink } from './addresses/address_predicates'
import { buildTrustedUri } from './addresses/church_site'

/** Pages that the church can publish in the app without making them. */
export const BUILT_IN_PAGES = {
  calendar: 'calendar',
  checkIns: 'check-ins',
  directory: 'directory',
  giving: 'giving',
  groups: 'groups',
  myKirkway: 'my-kirkway',
  registrations: 'registrations',
  services: 'services',
} as const

const isBuiltIn = (key: string) => Object.values<string>(BUILT_IN_PAGES).includes(key)

/** As of now: no component is drawn again when it changes. True of every other page. */
export function builtInPageIsPublished(key: string): boolean {
  if (key === BUILT_IN_PAGES.services) return !!PersonStore.appIsActive(APP_NAMES.services)
  return !isBuiltIn(key) || PublishingStore.builtInPages[key] === 'published'
}

/** Draws its user anew when the church publishes the page, or takes it back. */
export function useBuiltInPageIsPublished(key: string): boolean {
  // The pages aren't observed, but every boot brings new abilities with them.
  usePublishingStore('abilities')
  return builtInPageIsPublished(key)
}

/** Whether the person has anything to do with the teams that serve in the church. */
export const isServicesUser = (): boolean =>
  builtInPageIsPublished(BUILT_IN_PAGES.services) &&
  Object.values(PublishingStore.abilities.services ?? {}).some(Boolean)

export function useIsServicesUser(): boolean {
  usePublishingStore('abilities')
  return isServicesUser()
}

const pagesWithTheirKeyAsPath: readonly string[] = [
  BUILT_IN_PAGES.calendar,
  BUILT_IN_PAGES.checkIns,
  BUILT_IN_PAGES.directory,
  BUILT_IN_PAGES.giving,
  BUILT_IN_PAGES.groups,
  BUILT_IN_PAGES.registrations,
]

/**
 * Whether the church keeps the page at this path back. What lies under it (a shared event, a public plan) may be open
 * all the same, but for the directory's people. Nor is a page withheld that the church says nothing about.
 */
function pageIsWithheld(address: string): boolean {
  const path = address.replace(/^directory(View)?\/(?!edit$).*/, BUILT_IN_PAGES.directory)
  if (path === BUILT_IN_PAGES.services) return !isServicesUser()
  return pagesWithTheirKeyAsPath.includes(path) && path in PublishingStore.builtInPages && !builtInPageIsPublished(path)
}

/** `pageIsWithheld` for any address of the current church: whole, only its path, or a link of the app's own. */
export const isWithheldAddress = (address: string): boolean =>
  pageIsWithheld(parseAddress(relativeAddress(buildTrustedUri(pathOfAppLink(address)))).path.replace(/\/$/, ''))
