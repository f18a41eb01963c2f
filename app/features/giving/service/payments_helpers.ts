// The store of saved payment methods that all of a church's payments share.
import { Configs } from '@/core-services/monitoring/configs'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { pathSegment } from '@/core-services/requests/path_segment'
import { statusOf, unlessGone } from '@/core-services/requests/request_errors'
import { AnsweredError } from '@/core-services/requests/response_error'
import { Request } from '@/core-services/signed-requests/request'
import { alertingRequest } from './alerting_request'
import type { PaymentMethod, PaymentsOrg } from './giving_records'
import { readAll, readDocument, withMeta } from './giving_request'
import { type SaveDetails, setupIntentFrom, type VerificationProof } from './giving_writes'

const methodsPath = '/payments/v2/me/payment_methods'
const methodPath = (id: string) => `${methodsPath}/${pathSegment(id)}`

export const USED_BY_RECURRING_DONATION = 'This payment method is associated with a recurring donation.'

export const fetchOrg = alertingRequest(
  async (): Promise<PaymentsOrg> => withMeta(await readDocument('/payments/v2')),
  'There was a problem loading your organization.',
  null,
)

export const usesSavedPaymentMethods = (org: PaymentsOrg | null | undefined) =>
  Configs.is_shared_payments_enabled && org?.attributes.product_features?.use_saved_payment_methods === true

/** By a request of its own. One that fails counts as a no. */
export const checkSharedPaymentsEnabled = () => fetchOrg.load().then(usesSavedPaymentMethods, () => false)

export const createStripeSetupIntent = () => setupIntentFrom(Request.post('/payments/v2/me/stripe_setup_intent'))

export const fetchAllPaymentMethods = alertingRequest(
  (): Promise<PaymentMethod[]> => readAll(methodsPath),
  'There was a problem loading your payment methods.',
  [] as PaymentMethod[],
  alertOops,
)

export const fetchPaymentMethod = alertingRequest(
  (id: string) => readDocument<PaymentMethod>(methodPath(id)),
  'There was a problem loading your payment method.',
  null,
  alertOops,
)

/** It takes no token. */
export const savePaymentMethod = ({ setupIntent }: SaveDetails): Promise<unknown> =>
  Request.post(methodsPath, {
    data: { type: 'PaymentMethod', attributes: { stripe_setup_intent_identifier: setupIntent } },
  })

export type Deletability = { deletable: true; reason?: undefined } | { deletable: false; reason: string }

export async function checkPaymentMethodIsDeletable(id: string): Promise<Deletability> {
  try {
    await Request.post(`${methodPath(id)}/deletable`)
    return { deletable: true }
  } catch (failure) {
    // What is gone can be deleted.
    if (statusOf(failure) === 404) return { deletable: true }
    const text = failure instanceof AnsweredError ? await failure.errors() : ''
    const isInUse = text.toLowerCase().includes('associated with a recurring donation')
    const reason = isInUse ? USED_BY_RECURRING_DONATION : 'Error checking if payment method is deletable.'
    return { deletable: false, reason }
  }
}

/** Its message is for people. */
export class NotDeletableError extends Error {}

export async function deletePaymentMethod(id: string): Promise<unknown> {
  const { deletable, reason } = await checkPaymentMethodIsDeletable(id)
  if (!deletable) throw new NotDeletableError(reason)
  return Request.delete(methodPath(id)).catch(unlessGone)
}

export const verifyPaymentMethod = (id: string, attributes: VerificationProof): Promise<unknown> =>
  Request.post(`${methodPath(id)}/verify`, { data: { attributes } })
