import type { NavigationState } from '@react-navigation/native'
import { kwInitialRoutes } from '@/core-services/app-state/initial_routes'
import { navigationRef, type VisitOptions } from '@/core-services/app-state/visit_port'
import { Request } from '@/core-services/signed-requests/request'
import { openURL } from '@/platform/navigation/links'
import { Alert } from '@/platform/windows/alert'
import { pageFailure } from '@/ui-foundation/errors/try_again'
import { parseAddress, relativeAddress, withQuery } from '../addresses/address_parts'
import { adjustURLForSpecialCases } from '../addresses/address_predicates'
import { buildTrustedUri } from '../addresses/church_site'
import { BrowserHelper } from '../browser_helper'
import { openScreen } from '../signed_in_stack'
import { destinationOf } from './address_destination'
import { handleSubdomainMismatch } from './other_church'
import { withheldPage } from './withheld_page'

type Screen = NonNullable<NavigationState['routes'][number]['state']>['routes'][number]

interface WebPages {
  isInGuestMode: boolean
  /** Shows a web page above the app. */
  show: (address: string) => void
}

/** The church's web site leaves out its own header for pages that the app asks for. */
const markedAsOurs = (address: string) =>
  /[?&]source=/.test(address)
    ? address.replace(/([?&]source=[^&#]*)/, '$1&source=kwa')
    : withQuery(address, 'source=kwa')

export const offerPageAgain = (tryAgain: () => void) =>
  Alert.alert(pageFailure.title, pageFailure.message, [
    { text: 'Cancel', style: 'cancel' },
    { text: 'Try Again', onPress: tryAgain },
  ])

async function openChurchPage(address: string, pages: WebPages): Promise<void> {
  const page = markedAsOurs(address)
  const path = relativeAddress(page)
  const { scheme, host } = parseAddress(path)
  // The login would lead there.
  if (scheme || host) return
  if (pages.isInGuestMode) return pages.show(page)
  // A screen that only leads there goes at once.
  const opener = await Promise.resolve().then(() => screensInFront().at(-1))
  const isStarting = !opener || opener.name === kwInitialRoutes.initialScreen
  /** The login may have to be renewed first. Whoever has gone on by then isn't called back. */
  const isAwaited = () => isStarting || screensInFront().some(({ key }) => key === opener.key)
  try {
    const signed = await Request.signedLogin(path)
    if (isAwaited()) pages.show(signed)
  } catch {
    if (isAwaited()) offerPageAgain(() => void openChurchPage(address, pages))
  }
}

/** From the outermost. One that has just come may still be about to show those within it. */
function screensInFront(): Screen[] {
  const screens: Screen[] = []
  let state: Screen['state'] = navigationRef.current?.getRootState()
  while (state) {
    const screen: Screen | undefined = state.routes[state.index ?? state.routes.length - 1]
    if (screen) screens.push(screen)
    state = screen?.state
  }
  return screens
}

const openOtherApp = (address: string) =>
  openURL(address).catch(() => Alert.alert('Sorry', "We aren't able to open the requested URL", [{ text: 'OK' }]))

/** Opens any address where it belongs. */
export function visitAddress(url: string, { actionType }: VisitOptions, pages: WebPages): void {
  const address = buildTrustedUri(adjustURLForSpecialCases(url))
  const destination = destinationOf(address, pages.isInGuestMode)
  switch (destination.kind) {
    case 'nowhere':
      break
    case 'otherChurch':
      handleSubdomainMismatch(address)
      break
    case 'withheldPage':
      openScreen(withheldPage(address))
      break
    case 'screen':
      openScreen(destination.route, actionType)
      break
    case 'churchPage':
      openChurchPage(address, pages)
      break
    case 'webPage':
      BrowserHelper.selectURLHandler(address, () => pages.show(address))
      break
    case 'otherApp':
      openOtherApp(address)
      break
  }
}
