import { useLayoutEffect } from 'react'
import { useGlobalsFor } from '@/core-services/app-state/globals_context'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { Giving } from './pad/giving_index'
import { usesWebDonationForm } from './rules/organization_rules'
import { useGivingOrg } from './service/organization_hooks'
import { GivingWebviewManager } from './web/giving_webview_manager'

/** Where giving begins: on the church's own page for guests and where the church wants it, else on the pad. */
export function GivingIndexWrapper(props: ScreenProps<'Giving' | 'GivingTo'>) {
  const { navigation } = props
  const { data: org } = useGivingOrg()
  const { isInGuestMode } = useGlobalsFor('auth')

  useLayoutEffect(() => {
    navigation.setOptions({ title: PublishingStore.labelForURI('/giving', 'Giving') })
  }, [navigation])

  return isInGuestMode || usesWebDonationForm(org) ? <GivingWebviewManager {...props} /> : <Giving {...props} />
}
