// A browser passes for the provider: whoever looks on says how each of its sheets ends.
import { type PaymentMeans, paymentId, setupIntentIdOf } from 'service-contract'
import { operatingSystem } from '../device/operating_system'
import { recorderFor } from '../services/recorded_calls'
import { noButton, openDialog } from '../windows/browser_dialog'
import type { Payments, Refusal, SetupIntent } from './payments_types'
import { cardField, isComplete, isDeclined, meansOf } from './typed_card'

/** Never with a key, a secret or a number. */
const record = recorderFor('payments')
const declared = () => globalThis.kirkwayTest?.payments ?? {}

const refusal = (message: string, code = 'Failed'): Refusal => ({ error: { code, message } })
const failed = refusal('Payment failed')
const cancelled = refusal('The payment has been canceled', 'Canceled')
const notInitialized = refusal('The payments provider has not been initialized.')
const noSuchIntent = refusal('No such setup intent.')

const BANK_NAME = 'Test Bank'
const newId = (prefix: string, means: PaymentMeans) => paymentId(`${prefix}_${crypto.randomUUID().slice(0, 8)}`, means)

interface Ending extends Omit<SetupIntent, 'id'> {
  means?: PaymentMeans
}
const bankEndings: Record<string, Ending> = {
  'Bank account': { status: 'Succeeded', nextAction: null, means: { kind: 'bank', brand: BANK_NAME, last4: '4321' } },
  'Bank account, verified later': {
    status: 'RequiresAction',
    nextAction: { type: 'verifyWithMicrodeposits' },
    means: { kind: 'unverifiedBank', brand: BANK_NAME, last4: '8765' },
  },
  'Needs action': { status: 'RequiresAction', nextAction: { type: 'urlRedirect' } },
}
const sheetEndings: Record<string, Ending> = {
  Card: { status: 'Succeeded', nextAction: null, means: { kind: 'credit', brand: 'Visa', last4: '1881' } },
  ...bankEndings,
}

let isInitialized = false
/** The client secret that the payment sheet is set up for. */
let sheetSecret: string | undefined
/** By client secret: how payments have ended, and how those will that still have to be confirmed. */
const endings = new Map<string, Ending>()
const unconfirmed = new Map<string, Ending>()

async function showSheet<Choice>(title: string, choices: Record<string, Choice>, message?: string) {
  const texts = Object.keys(choices)
  const pressed = await openDialog({
    kind: 'sheet',
    title,
    message,
    buttons: [
      ...texts.map((text) => ({ text })),
      { text: 'Fail', look: 'destructive' },
      { text: 'Cancel', look: 'strong', apart: true },
    ],
    dismissedAs: noButton,
  })
  const choice = Object.values(choices)[pressed]
  if (choice) return { choice }
  return pressed === texts.length ? failed : cancelled
}

function setupIntentOf(clientSecret: string) {
  const id = setupIntentIdOf(clientSecret)
  if (!isInitialized) return notInitialized
  if (!id) return noSuchIntent
  const waiting = unconfirmed.has(clientSecret) ? 'RequiresConfirmation' : 'RequiresPaymentMethod'
  const { means, ...state }: Ending = endings.get(clientSecret) ?? { status: waiting, nextAction: null }
  return { setupIntent: { id: means ? paymentId(id, means) : id, ...state } }
}

const hasApplePay = () => operatingSystem === 'ios' && (declared().supportsApplePay ?? true)

export const payments: Payments = {
  async initialize({ publishableKey, accountId }) {
    record('initialize', { accountId })
    if (!publishableKey) throw new Error('The payments provider needs a publishable key.')
    while (declared().holdsInitialize) await new Promise((resolve) => setTimeout(resolve, 50))
    isInitialized = true
  },

  async initPaymentSheet({ setupIntentClientSecret, ...setup }) {
    record('initPaymentSheet', setup)
    const known = setupIntentOf(setupIntentClientSecret)
    if ('error' in known) return known
    sheetSecret = setupIntentClientSecret
    return {}
  },
  async presentPaymentSheet() {
    record('presentPaymentSheet')
    const clientSecret = sheetSecret
    if (!clientSecret) return refusal('No payment sheet has been set up.')
    const answer = await showSheet('Add a payment method', sheetEndings)
    if ('error' in answer) return answer
    endings.set(clientSecret, answer.choice)
    sheetSecret = undefined
    return {}
  },
  async retrieveSetupIntent(clientSecret) {
    record('retrieveSetupIntent')
    return setupIntentOf(clientSecret)
  },

  async collectBankAccount(clientSecret, name) {
    record('collectBankAccount', { name })
    const known = setupIntentOf(clientSecret)
    if ('error' in known) return known
    const answer = await showSheet('Link a bank account', bankEndings)
    if ('error' in answer) return answer
    unconfirmed.set(clientSecret, answer.choice)
    return setupIntentOf(clientSecret)
  },
  async confirmBankAccount(clientSecret) {
    record('confirmBankAccount')
    const ending = unconfirmed.get(clientSecret)
    if (!ending) return refusal('No bank account has been collected.')
    unconfirmed.delete(clientSecret)
    endings.set(clientSecret, ending)
    return setupIntentOf(clientSecret)
  },

  async createCardToken(holder) {
    record('createCardToken', holder)
    const { card } = cardField
    if (!isInitialized) return notInitialized
    if (!isComplete(card)) return refusal('Card details not complete')
    if (isDeclined(card)) return refusal('Your card was declined.')
    return { token: { id: newId('tok', meansOf(card)) } }
  },
  async createBankToken({ routingNumber, accountNumber, ...holder }) {
    record('createBankToken', holder)
    if (!isInitialized) return notInitialized
    if (!/^\d{9}$/.test(routingNumber)) return refusal('The routing number must have 9 digits.')
    if (!/^\d{4,17}$/.test(accountNumber)) return refusal('The account number is not valid.')
    return {
      token: { id: newId('btok', { kind: 'unverifiedBank', brand: BANK_NAME, last4: accountNumber.slice(-4) }) },
    }
  },

  isApplePaySupported: async () => hasApplePay(),
  openApplePaySetup: async () => record('openApplePaySetup'),
  async createApplePayMethod(cart) {
    record('createApplePayMethod', cart)
    if (!isInitialized) return notInitialized
    if (!hasApplePay()) return refusal('Apple Pay is not supported on this device.')
    const lines = cart.cartItems.map(({ label, amount }) => `${label}: ${amount} ${cart.currencyCode}`)
    const wallet: PaymentMeans = { kind: 'applePay', brand: 'Visa', last4: '4242' }
    const answer = await showSheet('Apple Pay', { Pay: wallet }, lines.join('\n'))
    return 'error' in answer ? answer : { paymentMethod: { id: newId('pm', answer.choice) } }
  },
}
