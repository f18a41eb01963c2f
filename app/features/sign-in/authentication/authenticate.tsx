import { useContext, useEffect, useEffectEvent, useRef, useState } from 'react'
import { View } from 'react-native'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { UnderAgeUserError } from '@/core-services/requests/request_errors'
import { GlobalsContext } from '@/core-services/session/globals_context'
import { LoginManager } from '@/core-services/session/login_manager'
import { UNDER_AGE_USER } from '@/core-services/tokens/keys'
import { Alert } from '@/platform/windows/alert'
import { LoadingModal } from '@/ui-foundation/loading_modal'
import type { SignInScreenProps } from '../sign_in_routes'
import { returnToStart } from './return_to_start'
import { NoTokenYet, useLoginAuthentication } from './use_login_authentication'

const isUnderAge = (error: unknown) =>
  error === UNDER_AGE_USER ||
  error instanceof UnderAgeUserError ||
  (error as { alert?: string } | undefined)?.alert === UNDER_AGE_USER

/** Signs the chosen person in. Afterwards the sign-in screens are gone. */
export function Authenticate({ navigation, route }: SignInScreenProps<'Authenticate'>) {
  const { globals, setGlobal } = useContext(GlobalsContext)
  const { selectedOrg, selectedCampus, selectedPerson, verifyUsingPhone, emailAddress } = globals.auth
  const logIn = useLoginAuthentication()
  const [isLoading, setIsLoading] = useState(true)
  const hasStarted = useRef(false)

  const tellFailure = (error: unknown) => {
    const details = [selectedCampus?.id, selectedPerson?.id, (error as Error | undefined)?.message].filter(Boolean)
    AnalyticsManager.logError('Error - Authenticate', { error_data: [selectedOrg?.id ?? '', ...details].join(',') })
    Alert.alert('Oops...', "Looks like we couldn't log you in! Please try again.", [{ text: 'OK' }], {
      cancelable: false,
    })
  }

  const startOver = async (error: unknown) => {
    await LoginManager.logoutCurrentPerson()
    // The logout has forgotten it all, but the next try is for the same church.
    setGlobal('auth', 'selectedOrg', selectedOrg)
    setGlobal('auth', 'selectedCampus', selectedCampus)
    setGlobal('auth', 'verifyUsingPhone', verifyUsingPhone)
    setGlobal('auth', 'emailAddress', emailAddress)
    LogManager.warn('session', 'Logged out from failed authentication', { error })
    returnToStart(navigation)
  }

  const authenticate = useEffectEvent(async () => {
    if (hasStarted.current) return
    hasStarted.current = true
    try {
      await logIn()
    } catch (error) {
      if (isUnderAge(error)) {
        LogManager.warn('auth', 'Underage user attempted login', { error })
        setIsLoading(false)
        navigation.replace('UnderagePerson', { matches: route.params?.matches })
        return
      }
      tellFailure(error)
      // Their profile, and what they have typed for it, wait there for the next try.
      if (error instanceof NoTokenYet && navigation.canGoBack()) navigation.goBack()
      else await startOver(error)
    }
  })
  useEffect(() => void authenticate(), [])

  return (
    <View style={{ flex: 1, backgroundColor: 'white' }}>
      <LoadingModal visible={isLoading} animationType="none" />
    </View>
  )
}
