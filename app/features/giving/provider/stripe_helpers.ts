// Adding a payment method: the provider takes the card or the account, and a store of the service keeps it.
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import type { LookUp, Write } from '@/core-services/query-cache/writes'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { whilePatient } from '@/core-services/requests/patience'
import { statusOf } from '@/core-services/requests/request_errors'
import { PersonStore } from '@/core-services/session/person_store'
import { payments } from '@/platform/payments/payments'
import { isCancellation, type Outcome, type SetupIntent } from '@/platform/payments/payments_types'
import * as giving from '../service/giving_writes'
import { newMethodIn, reloadPaymentMethods } from '../service/payment_method_hooks'
import * as shared from '../service/payments_helpers'

type MethodStore = Pick<typeof giving, 'createStripeSetupIntent' | 'savePaymentMethod'> & {
  name: 'giving' | 'payments'
}

const givingStore: MethodStore = { ...giving, name: 'giving' }
const sharedStore: MethodStore = { ...shared, name: 'payments' }

export const holderName = (): string => PersonStore.person?.attributes['name'] ?? ''

/** Asked once for each add: a setup intent is good only where it was made. */
export const chooseMethodStore = async (forceGiving: boolean): Promise<MethodStore> =>
  !forceGiving && (await shared.checkSharedPaymentsEnabled()) ? sharedStore : givingStore

class ProviderRefusal extends Error {}

/** The person has closed the provider's sheet, or left before it came. There is nothing to tell them. */
class BackedOutError extends Error {}

// The provider's own words stay out of errors, which are logged: they may quote a number or a secret.
const refusedAt = (step: string) => new ProviderRefusal(`The payments provider has refused: ${step}`)

const fromProvider = <Answer>(step: string, work: Promise<Answer>): Promise<Answer> =>
  whilePatient(work).catch(() => {
    throw new Error(`The payments provider gave no answer: ${step}`)
  })

const isRefusal = (error: unknown) =>
  error instanceof ProviderRefusal || (statusOf(error) !== undefined && !isPassingFailure(error))

const acceptableSetupIntentStatus = ({ status, nextAction }: SetupIntent) =>
  status === 'Succeeded' || (status === 'RequiresAction' && nextAction?.type === 'verifyWithMicrodeposits')

async function fetchStripeSetupIntent(store: MethodStore) {
  const { client_secret, customer_identifier } = (await store.createStripeSetupIntent())?.data.attributes ?? {}
  if (!client_secret) throw new Error('setupIntent error')
  return { clientSecret: client_secret, customerId: customer_identifier ?? '' }
}

/** What the app knows of the person, the sheet doesn't ask. */
function billingDetails(name: string, email: string) {
  const areKnown = !!name && !!email
  const mode = areKnown ? 'never' : 'automatic'
  return {
    defaultBillingDetails: { name, email },
    billingDetailsCollectionConfiguration: {
      name: mode,
      email: mode,
      phone: 'automatic',
      address: 'automatic',
      attachDefaultsToPaymentMethod: areKnown,
    },
  } as const
}

/** Whether the person is still where they have asked for the provider's sheet: it would come up over any screen. */
type IsAwaited = () => boolean

function requireAwaited(isAwaited: IsAwaited): void {
  if (!isAwaited()) throw new BackedOutError()
}

/** Through the provider's own sheet, which offers cards and banks. */
async function addCardPaymentMethod(store: MethodStore, isAwaited: IsAwaited): Promise<unknown> {
  const { clientSecret, customerId } = await fetchStripeSetupIntent(store)
  const sheet = {
    returnURL: 'kirkway://stripe-redirect',
    merchantDisplayName: 'Kirkway',
    allowsDelayedPaymentMethods: true,
    setupIntentClientSecret: clientSecret,
    customerId,
    ...billingDetails(holderName(), PersonStore.primaryEmail ?? ''),
  }
  const { error } = await fromProvider('initPaymentSheet', payments.initPaymentSheet(sheet))
  if (error) throw refusedAt('initPaymentSheet')
  requireAwaited(isAwaited)
  const { error: ending } = await fromProvider('openPaymentSheet', payments.presentPaymentSheet())
  if (isCancellation(ending)) throw new BackedOutError()
  if (ending) throw refusedAt('openPaymentSheet')
  const { setupIntent } = await fromProvider('openPaymentSheet', payments.retrieveSetupIntent(clientSecret))
  if (!setupIntent || !acceptableSetupIntentStatus(setupIntent)) throw refusedAt('openPaymentSheet')
  return store.savePaymentMethod({ setupIntent: setupIntent.id })
}

/** The person signs in at their bank. */
async function bankAccountSetup(store: MethodStore, isAwaited: IsAwaited): Promise<unknown> {
  const { clientSecret } = await fetchStripeSetupIntent(store)
  requireAwaited(isAwaited)
  const collecting = payments.collectBankAccount(clientSecret, holderName())
  const { setupIntent: collected, error } = await fromProvider('collectBankAccount', collecting)
  if (isCancellation(error)) throw new BackedOutError()
  if (!collected?.id) throw refusedAt('collectBankAccount')
  const { setupIntent } = await fromProvider('confirmBankAccount', payments.confirmBankAccount(clientSecret))
  if (!setupIntent || !acceptableSetupIntentStatus(setupIntent)) throw refusedAt('confirmBankAccount')
  return store.savePaymentMethod({ setupIntent: setupIntent.id })
}

function reportSetupError(error: Error): never {
  if (!(error instanceof BackedOutError)) {
    AnalyticsManager.logError('Bank Account Setup Error', { error_data: error.message })
  }
  throw error
}

interface LinkedMethod {
  store: MethodStore
  isBankAccount: boolean
}

/** Answers with what the try was for: the next one may be for another card or account. */
async function ifFound<Wanted>(wanted: Wanted, preparing: Promise<LookUp<unknown>>): Promise<LookUp<Wanted>> {
  const lookUp = await preparing
  return async () => ((await lookUp()) ? wanted : undefined)
}

/** Adds what the person shows the provider in its own sheets. */
export const linkedMethodAddition = (isAwaited: IsAwaited): Write<LinkedMethod, LinkedMethod> => ({
  name: 'add payment method',
  async send(wanted, added) {
    const { store, isBankAccount } = wanted
    if (added?.isBankAccount === isBankAccount) return added
    await (isBankAccount
      ? bankAccountSetup(store, isAwaited).catch(reportSetupError)
      : addCardPaymentMethod(store, isAwaited))
    return wanted
  },
  ifLost: (wanted) => ifFound(wanted, newMethodIn(wanted.store.name)),
  failure: (error) =>
    error instanceof BackedOutError
      ? undefined
      : 'There was an error adding the payment method to your account. Please check the payment details and try again.',
  thenRead: reloadPaymentMethods,
})

/** By this another try is known for the same one, also from a form that was opened anew. */
interface TypedMethod extends Pick<giving.SaveDetails, 'stripe_type'> {
  last4: string
}

interface TypedAddition {
  createToken: () => Promise<Outcome<{ token: { id: string } }>>
  refused: string
  failed: string
}

/** Adds a card or an account whose numbers the person has typed. Only the giving service takes tokens. */
export const typedMethodAddition = ({
  createToken,
  ...texts
}: TypedAddition): Write<TypedMethod, TypedMethod> & { failure: (error: unknown) => string } => ({
  name: 'add typed payment method',
  async send(wanted, added) {
    const { stripe_type, last4 } = wanted
    if (added?.last4 === last4) return added
    const { token } = await fromProvider('createToken', createToken())
    if (!token) throw refusedAt('createToken')
    await giving.savePaymentMethod({ token: token.id, ...(stripe_type && { stripe_type }) })
    return wanted
  },
  ifLost: (wanted) =>
    ifFound(
      wanted,
      newMethodIn('giving', ({ attributes }) => attributes.last4 === wanted.last4),
    ),
  failure: (error) => (isRefusal(error) ? texts.refused : texts.failed),
  thenRead: reloadPaymentMethods,
})
