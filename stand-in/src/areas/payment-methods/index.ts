// Saved payment methods. The giving service and the shared payments show the same ones.
import { randomUUID } from 'node:crypto'
import { clientSecretOf, type PaymentMeans, readPaymentId } from 'service-contract'
import { jsonApi, Refusal } from '../../frame/answers.ts'
import type { Area, Routes } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { type Attributes, refer, refersTo, type StoredRecord } from '../../frame/record_store.ts'
import { addPaymentMethod, bankAccount, givingSettings } from '../giving/records.ts'

/**
 * The word stands in the paths and is noted on a `SetupIntent`, so that an intent begun with one
 * service is not accepted by the other.
 */
type Service = 'giving' | 'payments'

/** A record that is worked out for one answer. */
export const answerWith = (type: string, id: string, attributes: Attributes, meta: Attributes = {}, status = 200) =>
  jsonApi({ data: { type, id, attributes }, included: [], meta }, status)

/**
 * A name that `attributes` lacks is still a key of the result, with the value undefined.
 */
export const picked = (attributes: Attributes, names: string[]) =>
  Object.fromEntries(names.map((name) => [name, attributes[name]]))

export const paymentAttributes = [
  'ach_allowed',
  'credit_cards_allowed',
  'stripe_account_identifier',
  'stripe_connect_publishable_key',
  'stripe_connect_test_publishable_key',
]

/** A record of the asker's own, or a 404 answer. */
export function findOwn(ask: Ask, type: string): StoredRecord {
  const record = ask.find(type)
  // Somebody else's record is answered with a 404 and not a 403, so the answer does not tell that
  // it exists.
  if (!refersTo(record.relationships['person'], ask.person.id))
    throw new Refusal(404, `There is no ${type} ${record.id}`)
  return record
}

/**
 * `bankAccount` is spread first, so the brand and the last digits of the means win over its own.
 * Among the cards, a kind other than "debit" counts as credit.
 */
export function methodAttributes({ kind, brand, last4 }: PaymentMeans): Attributes {
  if (kind === 'bank') return { ...bankAccount, brand, last4 }
  if (kind !== 'unverifiedBank') return { brand, last4, method_subtype: kind === 'debit' ? 'debit' : 'credit' }
  return { ...bankAccount, brand, last4, verified: false, verification_method: 'stripe_microdeposit' }
}

function methodOfIntent(ask: Ask, id: unknown, service: Service): Attributes {
  const means = readPaymentId(id)
  const intent = means && ask.store.find('SetupIntent', means.origin)
  // The intent must have been begun by the same person and with the same service; an unknown id
  // fails here too, as `intent` is undefined then.
  const isGood = intent?.attributes['service'] === service && refersTo(intent.relationships['person'], ask.person.id)
  if (!means || !isGood) throw new Refusal(422, 'is not known here', 'setup_intent')
  // An intent serves once: a second request with the same id finds none and gets a 422. It is
  // removed after the checks, so a refused attempt does not use it up.
  ask.store.remove(intent)
  const isVerifiedLater = means.kind === 'unverifiedBank'
  // For an unverified bank account the method from `methodAttributes` is replaced, so the later
  // spread has to stay last. For other kinds `false` is spread, which adds nothing.
  return {
    ...methodAttributes(means),
    ...(isVerifiedLater && { verification_method: 'stripe_connections_microdeposit_descriptor_code' }),
  }
}

/**
 * The payments service takes an intent alone. Giving also takes a token, which goes before an
 * intent if both are sent.
 */
function methodToSave(ask: Ask, service: Service): Attributes {
  const { stripe_token, stripe_setup_intent, stripe_setup_intent_identifier } = ask.input.attributes
  if (service === 'payments') return methodOfIntent(ask, stripe_setup_intent_identifier, service)
  if (!stripe_token) return methodOfIntent(ask, stripe_setup_intent, service)
  // A token is read by itself: no `SetupIntent` is looked up or removed for it.
  const means = readPaymentId(stripe_token)
  if (!means) throw new Refusal(422, 'is not valid', 'stripe_token')
  return methodAttributes(means)
}

function deletableMethod(ask: Ask): StoredRecord {
  const method = findOwn(ask, 'PaymentMethod')
  // A recurring donation refers to its payment method and would be left without one. The DELETE
  // and the `deletable` route share this check, so they cannot disagree.
  if (ask.store.owned('RecurringDonation', 'payment_method', method).length === 0) return method
  throw new Refusal(422, 'This payment method is associated with a recurring donation')
}

function methodRoutes(on: Routes, service: Service): void {
  const methods = `/${service}/v2/me/payment_methods`
  on.get(methods, (ask) => ask.list(ask.store.owned('PaymentMethod', 'person', ask.person)))
  on.post(methods, (ask) =>
    ask.show(addPaymentMethod(ask.world, ask.person, methodToSave(ask, service)), { status: 201 }),
  )
  // `deletableMethod` throws before `remove` is reached, so a refused method stays. `void` drops
  // the result, and the handler returns undefined.
  on.delete(`${methods}/:id`, (ask) => void ask.store.remove(deletableMethod(ask)))
  on.post(`${methods}/:id/verify`, (ask) => {
    const method = findOwn(ask, 'PaymentMethod')
    const { amounts, descriptor_code } = ask.input.attributes
    // One of the two proofs is enough. The amounts are compared as JSON text, so they have to be
    // numbers in this order: [45,32] does not match.
    if (JSON.stringify(amounts) !== '[32,45]' && descriptor_code !== 'SM11AA') {
      throw new Refusal(422, 'That does not match the deposits')
    }
    return ask.show(ask.store.change(method, { attributes: { verified: true, verified_at: ask.now().toISOString() } }))
  })
  on.post(`/${service}/v2/me/stripe_setup_intent`, (ask) => {
    const id = `seti_${randomUUID().slice(0, 8)}`
    // Keeps who began it and with which service: `methodOfIntent` compares both when the method is
    // saved.
    ask.store.add({ type: 'SetupIntent', id, attributes: { service }, relationships: { person: refer(ask.person) } })
    // The secret is made from the id, and the same id is the answer's own, so both lead to the
    // record stored above.
    const attributes = { client_secret: clientSecretOf(id, randomUUID()), customer_identifier: `cus_${ask.person.id}` }
    return answerWith('StripeSetupIntent', id, attributes, {}, 201)
  })
}

export const payments = {
  types: { PaymentMethod: {} },
  routes: (on) => {
    on.get('/payments/v2', (ask) => {
      // One settings record is dealt out over three places of the answer: plain attributes, the
      // nested `product_features`, and the meta.
      const { id, attributes } = givingSettings(ask, ask.church.id)
      const product_features = picked(attributes, ['use_saved_payment_methods'])
      const meta = picked(attributes, ['stripe_plaid_testmode', 'stripe_payment_element', 'stripe_connections'])
      return answerWith('Organization', id, { ...picked(attributes, paymentAttributes), product_features }, meta)
    })
    methodRoutes(on, 'giving')
    methodRoutes(on, 'payments')
    on.get('/giving/v2/people/:person/payment_methods/:id', (ask) => ask.show(findOwn(ask, 'PaymentMethod')))
    on.get('/payments/v2/me/payment_methods/:id', (ask) => ask.show(findOwn(ask, 'PaymentMethod')))
    // Only asks: it gives the 422 that a DELETE would give, and removes nothing.
    on.post('/payments/v2/me/payment_methods/:id/deletable', (ask) => void deletableMethod(ask))
  },
} satisfies Area
