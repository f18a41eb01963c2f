import type { SignInNavigation } from '../sign_in_routes'

/**
 * Back to where this sign-in began: the church of a link, which may have come up over the welcome, else the first
 * screen.
 */
export function returnToStart(navigation: Pick<SignInNavigation, 'getState' | 'pop' | 'popToTop'>): void {
  const { routes } = navigation.getState()
  const churchOfLink = routes.findLastIndex(({ name }) => name === 'AutoSelectedOrg')
  if (churchOfLink >= 0) navigation.pop(routes.length - 1 - churchOfLink)
  else navigation.popToTop()
}
