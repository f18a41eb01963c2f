import type { AppNavigation } from '@/core-services/app-state/routes'

export type Navigator = Pick<AppNavigation, 'navigate'>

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
