import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { currentData, forget, readAgain } from '@/core-services/query-cache/held_answers'
import { newRecordIn } from '@/core-services/query-cache/new_record'
import { useRead, useReadBehind } from '@/core-services/query-cache/reads'
import { usePersonStore } from '@/core-services/session/person_store_hooks'
import { alertingRead, givingRead } from './alerting_read'
import * as giving from './giving_reads'
import type { PaymentMethod } from './giving_records'
import { useGivingIsActive, useSharedPaymentsEnabled } from './organization_hooks'
import * as shared from './payments_helpers'

const listsKey = 'cachedPaymentMethods'

/** Forgets both lists. Whoever shows one waits for it anew. */
export const clearPaymentMethods = () => forget([listsKey])

/** After a change, also a failed one: the service may have made it. What is shown stays until the answer comes. */
export const reloadPaymentMethods = () => readAgain([listsKey])

/** Finds a method that was added although the answer to that was lost. */
export const newMethodIn = (store: 'giving' | 'payments', isMeant: (method: PaymentMethod) => boolean = () => true) =>
  newRecordIn<PaymentMethod>(
    async () => ({ data: await (store === 'giving' ? giving : shared).fetchAllPaymentMethods() }),
    isMeant,
    currentData([listsKey, store]),
  )

const sharedMethods = alertingRead(
  { key: [listsKey, 'payments'], function: shared.fetchAllPaymentMethods },
  'your payment methods',
  alertOops,
)

/** Gifts are paid with these, wherever else the church keeps some. */
export const givingMethods = alertingRead(
  { key: [listsKey, 'giving'], function: giving.fetchAllPaymentMethods },
  'payment methods',
)

/**
 * Undefined while the list loads, also after it was cleared: nobody waits for it, as a sheet may be open above. Who
 * took a list that didn't come for an empty one would add everything anew.
 */
export function usePaymentMethods() {
  const hasSharedPayments = useSharedPaymentsEnabled()
  const isGivingActive = useGivingIsActive()
  const { data: methods, failure } = useReadBehind(hasSharedPayments || !isGivingActive ? sharedMethods : givingMethods)
  if (failure) throw failure
  return methods
}

/** Null when it is gone. */
export function usePaymentMethod(id: string) {
  const personId = usePersonStore('personId') ?? ''
  const read = useSharedPaymentsEnabled()
    ? alertingRead({ path: shared.methodPath(id) }, 'your payment method', alertOops)
    : givingRead(giving.methodPath(id, personId), 'the payment method')
  return useRead<PaymentMethod | null>(read, { refused: null })
}
