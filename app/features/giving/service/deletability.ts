import { pathSegment } from '@/core-services/requests/path_segment'
import { statusOf } from '@/core-services/requests/request_errors'
import { AnsweredError } from '@/core-services/requests/response_error'
import { Request } from '@/core-services/signed-requests/request'

export const USED_BY_RECURRING_DONATION = 'This payment method is associated with a recurring donation.'

export type Deletability = { deletable: true; reason?: undefined } | { deletable: false; reason: string }

export async function checkPaymentMethodIsDeletable(id: string): Promise<Deletability> {
  try {
    await Request.post(`/payments/v2/me/payment_methods/${pathSegment(id)}/deletable`)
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
