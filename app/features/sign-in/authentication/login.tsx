import type { ParamListBase } from '@react-navigation/native'
import type { StackScreenProps } from '@react-navigation/stack'
import { useTheme } from 'brindo'
import { useEffect, useEffectEvent } from 'react'
import { isKirkwayURL } from '@/app-shell/addresses/address_predicates'
import { hasNativeScreen } from '@/app-shell/addresses/screen_addresses'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { validateEmail } from '@/core-services/session/contact_verification'
import { useSetGlobalFor } from '@/core-services/session/globals_context'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { withValue } from './return_address'

type LoginParameters = { return?: string; value?: string }

/** Where a login link leads while somebody is signed in: straight on to its return address. */
export function Login({ navigation, route }: StackScreenProps<ParamListBase>) {
  const { surface0 } = useTheme()
  const setEmailAddress = useSetGlobalFor('auth', 'emailAddress')
  const { return: returnAddress, value } = (route.params ?? {}) as LoginParameters

  const goOn = useEffectEvent(() => {
    // Not `navigate`: Back would meet this screen's loader.
    if (!returnAddress || !isKirkwayURL(returnAddress)) return navigation.popTo('ChurchHome')
    if (value && validateEmail(value)) setEmailAddress(value)
    const address = withValue(returnAddress, value)
    const isNative = hasNativeScreen(address)
    proposeVisit(address, { actionType: 'replace' })
    if (!isNative) navigation.reset({ index: 0, routes: [{ name: 'ChurchHome' }] })
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: the next link may reuse the screen
  useEffect(() => goOn(), [returnAddress, value])

  return <OverlayView isVisible style={{ backgroundColor: surface0 }} />
}
