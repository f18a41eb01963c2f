import { APP_NAMES } from '@/core-services/app-state/active_areas'
import { useRead, useReadBehind } from '@/core-services/query-cache/reads'
import { PersonStore } from '@/core-services/session/person_store'
import { usePersonStore } from '@/core-services/session/person_store_hooks'
import { alertingRead, givingRead } from './alerting_read'
import { fetchOrg, personPath } from './giving_reads'
import type { Donor, PayingOrg, PaymentsOrg } from './giving_records'
import { fetchOrg as fetchPaymentsOrg, usesSavedPaymentMethods } from './payments_helpers'

/** Read once and kept. It alerts nobody: the start asks for it while no giving screen is open. */
export const givingOrg = { key: ['givingOrg'], function: fetchOrg }

export function useGivingIsActive(): boolean {
  usePersonStore('activeApps')
  return !!PersonStore.appIsActive(APP_NAMES.giving)
}

const awaitedOrg = alertingRead(givingOrg, 'your organization')

/** Undefined only where the church doesn't use Giving. */
export const useGivingOrg = ({ refetchOnMount = false } = {}) =>
  useRead(useGivingIsActive() ? awaitedOrg : undefined, { refetchOnMount }).data

/** Read once and kept. */
export function useGivingPerson() {
  const personId = usePersonStore('personId') ?? ''
  const read = useGivingIsActive() ? givingRead(personPath(personId), 'your giving person') : undefined
  return useRead<Donor>(read, { refetchOnMount: false })
}

const paymentsOrg = alertingRead({ key: ['/payments/v2'], function: fetchPaymentsOrg }, 'your organization')

export const usePaymentsOrg = () => useReadBehind(paymentsOrg).data

/** Whose account takes payments. */
export const usePayingOrg = () =>
  useRead<PayingOrg>(useGivingIsActive() ? awaitedOrg : paymentsOrg, { refetchOnMount: false }).data

/** Whether saved methods lie in the shared store. Until that could be read, it counts as a no. */
export const useSharedPaymentsEnabled = (): boolean =>
  usesSavedPaymentMethods(useRead<PaymentsOrg | null>('/payments/v2', { failed: null }).data)

export function useMyGivingWebview(): boolean {
  const meta = useGivingOrg()?.meta
  return !!meta?.web_wrapped_giving_experience && !!meta.monorepo_my_giving
}
