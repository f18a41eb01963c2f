// The store of saved payment methods that all of a church's payments share.
import { Configs } from '@/core-services/monitoring/configs'
import { heldData, readKey } from '@/core-services/query-cache/held_answers'
import { pathSegment } from '@/core-services/requests/path_segment'
import { unlessGone } from '@/core-services/requests/request_errors'
import { Request } from '@/core-services/signed-requests/request'
import { checkPaymentMethodIsDeletable, NotDeletableError } from './deletability'
import type { PaymentMethod, PaymentsOrg } from './giving_records'
import { readAll, readDocument, withMeta } from './giving_request'
import { type SaveDetails, setupIntentFrom, type VerificationProof } from './giving_writes'

const methodsPath = '/payments/v2/me/payment_methods'
export const methodPath = (id: string) => `${methodsPath}/${pathSegment(id)}`

export const fetchOrg = async (): Promise<PaymentsOrg> => withMeta(await readDocument('/payments/v2'))

export const usesSavedPaymentMethods = (org: PaymentsOrg | null) =>
  Configs.is_shared_payments_enabled && org?.attributes.product_features?.use_saved_payment_methods === true

/** By a request of its own. Where that fails, what the screens go by counts: they wouldn't list a card of the other store. */
export const checkSharedPaymentsEnabled = () =>
  fetchOrg()
    .catch(() => heldData<PaymentsOrg>(readKey('/payments/v2')) ?? null)
    .then(usesSavedPaymentMethods)

export const createStripeSetupIntent = () => setupIntentFrom(Request.post('/payments/v2/me/stripe_setup_intent'))

export const fetchAllPaymentMethods = (): Promise<PaymentMethod[]> => readAll(methodsPath)

export const fetchPaymentMethod = (id: string) => readDocument<PaymentMethod>(methodPath(id))

/** It takes no token. */
export const savePaymentMethod = ({ setupIntent }: SaveDetails): Promise<unknown> =>
  Request.post(methodsPath, {
    data: { type: 'PaymentMethod', attributes: { stripe_setup_intent_identifier: setupIntent } },
  })

export async function deletePaymentMethod(id: string): Promise<unknown> {
  const { deletable, reason } = await checkPaymentMethodIsDeletable(id)
  if (!deletable) throw new NotDeletableError(reason)
  return Request.delete(methodPath(id)).catch(unlessGone)
}

export const verifyPaymentMethod = (id: string, attributes: VerificationProof): Promise<unknown> =>
  Request.post(`${methodPath(id)}/verify`, { data: { attributes } })
