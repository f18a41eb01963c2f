import { APP_NAMES } from '@/core-services/app-state/active_areas'
import { useCache } from '@/core-services/query-cache/cache_hooks'
import { cache } from '@/core-services/query-cache/query_client'
import { PersonStore } from '@/core-services/session/person_store'
import { usePersonStore } from '@/core-services/session/person_store_hooks'
import { alertingRead } from './alerting_read'
import { fetchGivingPerson, fetchOrg } from './giving_reads'
import { fetchOrg as fetchPaymentsOrg, usesSavedPaymentMethods } from './payments_helpers'

const givingOrgKey = ['givingOrg']
export const withoutAlert = { whenFailed: () => null }

export function useGivingIsActive(): boolean {
  usePersonStore('activeApps')
  return !!PersonStore.appIsActive(APP_NAMES.giving)
}

interface GivingOrgOptions {
  suspense?: boolean
  refetchOnMount?: boolean
  refetchWhenMissing?: boolean
  /** For whoever asks while no giving screen is open. */
  isSilent?: boolean
}

/** Read once and kept. Null after a failure; `enabled` tells whether the church uses Giving at all. */
export function useGivingOrg(options: GivingOrgOptions = {}) {
  const { suspense = false, refetchOnMount = false, refetchWhenMissing = false, isSilent = false } = options
  const enabled = useGivingIsActive()
  const { data, isFetching, refetch } = useCache({
    key: givingOrgKey,
    ...alertingRead(fetchOrg, 'your organization', null),
    ...(isSilent && withoutAlert),
    enabled,
    suspense,
    refetchOnMount: refetchOnMount || (refetchWhenMissing && !cache.getQueryData(givingOrgKey)),
  })
  return { data: enabled ? data : undefined, enabled, isFetching, refetch }
}

/** Read once and kept. Null after a failure. */
export function useGivingPerson({ refetchOnMount = false } = {}) {
  const personId = usePersonStore('personId') ?? ''
  const enabled = useGivingIsActive()
  const key = ['giving', 'person', personId]
  return useCache({
    key,
    ...alertingRead(() => fetchGivingPerson(personId), 'your giving person', null),
    enabled,
    refetchOnMount,
  }).data
}

const paymentsOrgRead = alertingRead(fetchPaymentsOrg, 'your organization', null)

export const usePaymentsOrg = () => useCache({ key: ['/payments/v2'], ...paymentsOrgRead }).data

/** Whether saved methods lie in the shared store. A failed read counts as a no; without `suspense` a pending one too. */
export function useSharedPaymentsEnabled({ suspense = true } = {}): boolean {
  const { data } = useCache({ key: ['/payments/v2', {}], ...paymentsOrgRead, ...withoutAlert, suspense })
  return usesSavedPaymentMethods(data)
}

export function useMyGivingWebview(): boolean {
  const meta = useGivingOrg().data?.meta
  return !!meta?.web_wrapped_giving_experience && !!meta.monorepo_my_giving
}
