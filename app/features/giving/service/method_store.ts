// A church keeps its people's payment methods with Giving, or in a store that all its payments share.
import { PersonStore } from '@/core-services/session/person_store'
import { paymentMethodIsVerified } from '../rules/payment_options'
import { fetchPaymentMethod } from './giving_reads'
import * as giving from './giving_writes'
import * as shared from './payments_helpers'

const storeOf = (isShared: boolean) => (isShared ? shared : giving)

export const deletePaymentMethod = (id: string, isShared: boolean) => storeOf(isShared).deletePaymentMethod(id)

export const verifyPaymentMethod = (id: string, isShared: boolean, proof: giving.VerificationProof) =>
  storeOf(isShared).verifyPaymentMethod(id, proof)

/** Whether it has been verified by now. */
export async function checkPaymentMethodIsVerified(id: string, isShared: boolean): Promise<boolean> {
  const reading = isShared ? shared.fetchPaymentMethod(id) : fetchPaymentMethod(id, PersonStore.personId ?? '')
  return paymentMethodIsVerified((await reading).data)
}
