import { useContext } from 'react'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { verifiedContactIsPhone } from '@/core-services/session/contact_verification'
import { GlobalsContext } from '@/core-services/session/globals_context'
import { forgetTypedEmail } from '../phone-or-email/typed_email'
import type { SignInNavigation } from '../sign_in_routes'
import type { Profile } from './profile_records'

/** The answers to "which of these profiles is yours?" */
export function useProfileChoice(navigation: Pick<SignInNavigation, 'navigate'>) {
  const { globals, setGlobal } = useContext(GlobalsContext)

  const pickPerson = (person: Profile) => {
    forgetTypedEmail()
    setGlobal('auth', 'selectedPerson', person)
    setGlobal('auth', 'pickSomeoneElse', false)
  }

  const createANewProfile = () => {
    forgetTypedEmail()
    AnalyticsManager.logSelectContent('Someone else button pressed')
    const isPhone = verifiedContactIsPhone(globals.auth.verifiedContact)
    setGlobal('auth', 'pickSomeoneElse', !isPhone)
    navigation.navigate(isPhone ? 'NewPerson' : 'PromptForEmail')
  }

  return { pickPerson, createANewProfile }
}
