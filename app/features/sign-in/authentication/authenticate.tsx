import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { View } from 'react-native'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { UnderAgeUserError } from '@/core-services/requests/request_errors'
import { useGlobals } from '@/core-services/session/globals_context'
import { LoginManager } from '@/core-services/session/login_manager'
import { PersonStore } from '@/core-services/session/person_store'
import { UNDER_AGE_USER } from '@/core-services/tokens/keys'
import { Alert } from '@/platform/windows/alert'
import { LoadingModal } from '@/ui-foundation/loading_modal'
import type { SignInScreenProps } from '../sign_in_routes'
import { useResumeSignIn } from '../six-digit-code/awaited_code'
import { returnToStart } from './return_to_start'
import { NoTokenYet, useLoginAuthentication } from './use_login_authentication'

const isUnderAge = (error: unknown) =>
  error === UNDER_AGE_USER ||
  error instanceof UnderAgeUserError ||
  (error as { alert?: string } | undefined)?.alert === UNDER_AGE_USER

/** Signs the chosen person in. Afterwards the sign-in screens are gone. */
export function Authenticate({ navigation, route }: SignInScreenProps<'Authenticate'>) {
  const { auth } = useGlobals()
  const { selectedOrg, selectedCampus, selectedPerson } = auth
  const resumeSignIn = useResumeSignIn()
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

  const leaveSession = async (error: unknown) => {
    const { afterLoginTasks } = PersonStore
    await LoginManager.logoutCurrentPerson()
    // The logout has forgotten what the next try needs.
    resumeSignIn(auth)
    PersonStore.afterLoginTasks = afterLoginTasks
    LogManager.warn('session', 'Logged out from failed authentication', { error })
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
      const hasBegun = !(error instanceof NoTokenYet)
      if (hasBegun) await leaveSession(error)
      if (hasBegun && !isPassingFailure(error)) returnToStart(navigation)
      // Their profile, and what they have typed for it, wait there for the next try.
      else if (navigation.canGoBack()) navigation.goBack()
    }
  })
  useEffect(() => void authenticate(), [])

  return (
    <View style={{ flex: 1, backgroundColor: 'white' }}>
      <LoadingModal visible={isLoading} animationType="none" />
    </View>
  )
}
