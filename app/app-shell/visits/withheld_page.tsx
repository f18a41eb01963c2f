import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { usePublishingStore } from '@/core-services/publishing/publishing_store'
import { NotFound } from '@/ui-foundation/empty-states/not_found'
import type { TopLevelRoute } from '../addresses/path_to_route'
import { isWithheldAddress } from '../built_in_pages'

/** What a member gets in place of a page that the church has switched off. */
export const withheldPage = (address: string): TopLevelRoute => ({
  name: 'LoggedInNavigator',
  state: { routes: [{ name: 'PageNotFound', params: { address } }] },
})

/** What was known of the church may be days old: should it have opened the page since, that takes this one's place. */
export function WithheldPage({ route }: ScreenProps<'PageNotFound'>) {
  // Every boot brings new abilities with it.
  const abilities = usePublishingStore('abilities')
  const address = route.params?.address
  // What is replaced is the screen in front.
  const isInFront = useIsFocused()
  // biome-ignore lint/correctness/useExhaustiveDependencies: another boot, another answer
  useEffect(() => {
    if (isInFront && address && !isWithheldAddress(address)) proposeVisit(address, { actionType: 'replace' })
  }, [isInFront, address, abilities])
  return <NotFound />
}
