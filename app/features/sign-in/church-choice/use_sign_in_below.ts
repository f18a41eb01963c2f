import { useContext, useEffect, useState } from 'react'
import { GlobalsContext } from '@/core-services/session/globals_context'
import type { SignInScreenProps } from '../sign_in_routes'

const chosenAndTyped = [
  'selectedOrg',
  'selectedCampus',
  'selectedPerson',
  'verifyUsingPhone',
  'verifiedContact',
  'phoneNumber',
  'noPhoneMatch',
  'emailAddress',
  'noEmailMatch',
  'sixDigitCode',
  'pickSomeoneElse',
] as const

/** A link may open its church over a sign-in to another one. Whoever goes back finds that as they have left it. */
export function useSignInBelow(navigation: SignInScreenProps<'AutoSelectedOrg'>['navigation']): void {
  const { globals, setGlobal } = useContext(GlobalsContext)
  const [below] = useState(globals.auth)
  useEffect(
    () =>
      navigation.addListener('beforeRemove', ({ data: { action } }) => {
        if (!['GO_BACK', 'POP'].includes(action.type)) return
        for (const key of chosenAndTyped) setGlobal('auth', key, below[key])
      }),
    [navigation, setGlobal, below],
  )
}
