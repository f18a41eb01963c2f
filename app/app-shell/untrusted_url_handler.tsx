import { type ReactNode, Suspense, useEffect, useEffectEvent, useState } from 'react'
import { fillVisitPort, type VisitOptions } from '@/core-services/app-state/visit_port'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { adjustURLForSpecialCases, isKirkwayURL } from './addresses/address_predicates'
import { afterUnlock } from './lock/app_lock'
import { offerPageAgain, visitAddress } from './visits/visit_address'

type WebModalModule = typeof import('./web-pages/kirkway_web_modal')

/** Opens the addresses that the screens below it propose, web pages above them all. */
export function UntrustedUrlHandlerProvider({ children }: { children: ReactNode }) {
  const [webPage, setWebPage] = useState<string>()
  // Loaded with the first page. It stays from then on: a page that goes slides away.
  const [modal, setModal] = useState<WebModalModule>()
  const { isInGuestMode } = useGlobalsFor('auth')

  const close = () => setWebPage(undefined)
  // Of one that was closed, an iPhone still tells while it slides away.
  const follow = (address: string) => setWebPage((shown) => shown && address)
  const show = (address: string) =>
    afterUnlock(() => {
      setWebPage(address)
      import('./web-pages/kirkway_web_modal').then(setModal, (error) => {
        LogManager.warn('navigation', 'The view for web pages could not be loaded', { error })
        close()
        offerPageAgain(() => show(address))
      })
    })
  const proposeVisit = useEffectEvent((url: string, options: VisitOptions) =>
    visitAddress(url, options, { isInGuestMode, show }),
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
      <Suspense>{modal && <modal.KirkwayWebModal url={webPage} onDismiss={close} onUrlChange={follow} />}</Suspense>
    </>
  )
}
