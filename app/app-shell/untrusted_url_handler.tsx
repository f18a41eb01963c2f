import { lazy, type ReactNode, Suspense, useEffect, useEffectEvent, useState } from 'react'
import { useGlobalsFor } from '../core-services/app-state/globals_context'
import { fillVisitPort, type VisitOptions } from '../core-services/app-state/visit_port'
import { adjustURLForSpecialCases, isKirkwayURL } from './addresses/address_predicates'
import { afterUnlock } from './lock/app_lock'
import { visitAddress } from './visits/visit_address'

const KirkwayWebModal = lazy(async () => ({
  default: (await import('./web-pages/kirkway_web_modal')).KirkwayWebModal,
}))

/** Opens the addresses that the screens below it propose, web pages above them all. */
export function UntrustedUrlHandlerProvider({ children }: { children: ReactNode }) {
  const [webPage, setWebPage] = useState<string>()
  // It stays from then on: a page that goes slides away.
  const [hasShownPage, setHasShownPage] = useState(false)
  const { isInGuestMode } = useGlobalsFor('auth')

  const show = (address: string) =>
    afterUnlock(() => {
      setHasShownPage(true)
      setWebPage(address)
    })
  const close = () => setWebPage(undefined)
  const proposeVisit = useEffectEvent((url: string, options: VisitOptions) =>
    visitAddress(url, options, { isInGuestMode, show, close }),
  )
  const openInApp = useEffectEvent((url: string) => isKirkwayURL(url) && show(adjustURLForSpecialCases(url)))
  useEffect(
    () =>
      fillVisitPort({
        proposeVisit: (url, options) => proposeVisit(url, options),
        openKirkwayUrlInAppBrowser: (url) => openInApp(url),
      }),
    [],
  )
  return (
    <>
      {children}
      {hasShownPage && (
        <Suspense>
          <KirkwayWebModal url={webPage} onDismiss={close} onUrlChange={setWebPage} />
        </Suspense>
      )}
    </>
  )
}
