import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { useCache } from '@/core-services/query-cache/cache_hooks'
import { cache } from '@/core-services/query-cache/query_client'
import { newRecordIn } from '@/core-services/query-cache/writes'
import { usePersonStore } from '@/core-services/session/person_store_hooks'
import { alertingRead } from './alerting_read'
import * as giving from './giving_reads'
import type { PaymentMethod } from './giving_records'
import { useGivingIsActive, useSharedPaymentsEnabled } from './organization_hooks'
import * as shared from './payments_helpers'

const none: PaymentMethod[] = []
const listsKey = 'cachedPaymentMethods'

/** Forgets both lists. Whoever shows one waits for it anew. */
export const clearPaymentMethods = () => cache.resetQueries({ queryKey: [listsKey] })

/** After a failed change, which the service may have made all the same. What is shown stays until the answer comes. */
export const reloadPaymentMethods = () => cache.invalidateQueries({ queryKey: [listsKey] })

/** Finds a method that was added although the answer to that was lost. */
export const newMethodIn = (store: 'giving' | 'payments', isMeant: (method: PaymentMethod) => boolean = () => true) =>
  newRecordIn<PaymentMethod>(
    [listsKey, store],
    async () => ({ data: await (store === 'giving' ? giving : shared).fetchAllPaymentMethods() }),
    isMeant,
  )

/** Undefined while the list loads, also after it was cleared: nobody waits for it, as a sheet may be open above. */
export function usePaymentMethods({ forceGiving = false } = {}) {
  const hasSharedPayments = useSharedPaymentsEnabled({ suspense: !forceGiving })
  const isGivingActive = useGivingIsActive()
  const isShared = (hasSharedPayments && !forceGiving) || !isGivingActive
  const { data, failure, refetch } = useCache({
    key: [listsKey, isShared ? 'payments' : 'giving'],
    ...(isShared
      ? alertingRead(shared.fetchAllPaymentMethods, 'your payment methods', none, alertOops)
      : alertingRead(giving.fetchAllPaymentMethods, 'payment methods', none)),
  })
  return { data, failure, refetch }
}

/** The component waits for it. Null after a failure. */
export function usePaymentMethod(id: string) {
  const isShared = useSharedPaymentsEnabled()
  const personId = usePersonStore('personId') ?? ''
  const query = useCache({
    key: ['paymentMethod', isShared ? 'payments' : 'giving', id],
    ...(isShared
      ? alertingRead(() => shared.fetchPaymentMethod(id), 'your payment method', null, alertOops)
      : alertingRead(() => giving.fetchPaymentMethod(id, personId), 'the payment method', null)),
    suspense: true,
  })
  return { ...query, data: query.data?.data ?? null }
}
