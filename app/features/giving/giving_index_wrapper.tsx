import { useTitle } from '@/app-shell/hooks/use_title'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { NotReadyForDonations } from './giving_configured_guard'
import { Giving } from './pad/giving_index'
import { usesWebDonationForm } from './rules/organization_rules'
import { useGivingOrg } from './service/organization_hooks'
import { GivingWebviewManager } from './web/giving_webview_manager'

/** Where giving begins: on the church's own page for guests and where the church wants it, else on the pad. */
export function GivingIndexWrapper(props: ScreenProps<'Giving' | 'GivingTo'>) {
  const org = useGivingOrg()
  const { isInGuestMode } = useGlobalsFor('auth')

  useTitle(PublishingStore.labelForURI('/giving', 'Giving'))

  if (isInGuestMode || usesWebDonationForm(org)) return <GivingWebviewManager {...props} />
  // The guard also lets in whoever only keeps payment methods there.
  return org ? <Giving {...props} /> : <NotReadyForDonations />
}
