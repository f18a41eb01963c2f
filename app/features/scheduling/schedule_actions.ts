import type { AppNavigation } from '@/core-services/app-state/routes'
import type { Answerable } from './decline_ids'
import { respondToSchedules } from './services_api'

export type Navigator = Pick<AppNavigation, 'navigate'>

/** Accepts them all behind the caller's overlay. A failure has shown its alert: `refresh` runs either way. */
export function doAcceptSchedules(
  schedules: Answerable[],
  refresh: () => unknown,
  setProcessing: (processing: boolean) => void,
): void {
  setProcessing(true)
  respondToSchedules(schedules, []).then(() => {
    setProcessing(false)
    refresh()
  })
}

/** Opens the plan of the first schedule. */
export function showPlanDetails(
  [first]: { service_type_id?: string | undefined; plan_id?: string | undefined }[],
  navigation: Navigator,
): void {
  navigation.navigate('ServicesPlanDetail', { service_type_id: first?.service_type_id, plan_id: first?.plan_id })
}

export function signUp(navigation: Navigator, available_signup_id: string): void {
  navigation.navigate('ServicesSignupSheets', { available_signup_id })
}
