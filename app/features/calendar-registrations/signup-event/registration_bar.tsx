import { space, useTheme } from 'brindo'
import { AVPlayerAwareActionBar } from '@/app-shell/audio-player/av_player_aware_action_bar'
import { useForcedLogin } from '@/app-shell/guards/forced_login'
import { useNavigation } from '@/core-services/app-state/routes'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import type { SignupEvent } from '../signups/signup_records'
import { type Offer, registrationButton, registrationLink, registrationMessage } from './registration_rules'

export function RegistrationBar({ event, timeZone }: { event: SignupEvent; timeZone: string }) {
  const { brand, text3 } = useTheme()
  const navigation = useNavigation()
  const { isInGuestMode } = useGlobalsFor('auth')
  const forceLogin = useForcedLogin()
  const button = registrationButton(event)
  const link = registrationLink(event)

  function follow(offer: Offer | undefined) {
    // Sent from here, a guest comes back to the event: the registration's screen has no address to come back to.
    if (isInGuestMode) forceLogin()
    else if (offer?.path) navigation.navigate('RegistrationWebview', { url: offer.path })
  }

  return (
    <AVPlayerAwareActionBar
      message={registrationMessage(event.attributes, timeZone)}
      messageStyle={event.attributes.registration_state !== 'open' && { paddingVertical: space(1.5) }}
      buttonText={button?.text}
      disabled={!button?.path}
      // "Sold Out" is there to be read.
      buttonTextStyle={!button?.path && { color: text3 }}
      buttonOnPress={() => follow(button)}
      linkText={link?.text}
      linkTextStyle={{ color: brand }}
      onLinkPress={() => follow(link)}
    />
  )
}
