// Adding a payment method: the provider takes the card or the account, and a store of the service keeps it.
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { PersonStore } from '@/core-services/session/person_store'
import { payments } from '@/platform/payments/payments'
import { isCancellation, type SetupIntent } from '@/platform/payments/payments_types'
import * as giving from '../service/giving_writes'
import * as shared from '../service/payments_helpers'

type MethodStore = Pick<typeof giving, 'createStripeSetupIntent' | 'savePaymentMethod'> & {
  takesTokens: boolean
}

/** Without an error the method was added, or the person has backed out. */
type AddResult = { error?: unknown }

const givingStore: MethodStore = { ...giving, takesTokens: true }
const sharedStore: MethodStore = { ...shared, takesTokens: false }

export const holderName = (): string => PersonStore.person?.attributes['name'] ?? ''

/** Asked once for each add: a setup intent is good only where it was made. */
export const chooseMethodStore = async (forceGiving: boolean): Promise<MethodStore> =>
  !forceGiving && (await shared.checkSharedPaymentsEnabled()) ? sharedStore : givingStore

/** Tokens are only ever made for the giving service. */
export const addStripePaymentMethod = (details: giving.SaveDetails, store = givingStore): Promise<AddResult> =>
  store.savePaymentMethod(details).then(
    () => ({}),
    (error) => ({ error }),
  )

const acceptableSetupIntentStatus = ({ status, nextAction }: SetupIntent) =>
  status === 'Succeeded' || (status === 'RequiresAction' && nextAction?.type === 'verifyWithMicrodeposits')

async function fetchStripeSetupIntent(store: MethodStore) {
  const { client_secret, customer_identifier } = (await store.createStripeSetupIntent())?.data.attributes ?? {}
  if (!client_secret) return null
  return { clientSecret: client_secret, customerId: customer_identifier ?? '' }
}

const failure = (message: string): AddResult => ({ error: new Error(message) })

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

async function openPaymentSheet(clientSecret: string, store: MethodStore): Promise<AddResult> {
  const { error } = await payments.presentPaymentSheet()
  if (error) return isCancellation(error) ? {} : { error }
  const { setupIntent } = await payments.retrieveSetupIntent(clientSecret)
  if (!setupIntent || !acceptableSetupIntentStatus(setupIntent)) return failure('openPaymentSheet error')
  return addStripePaymentMethod({ setupIntent: setupIntent.id }, store)
}

/** Through the provider's own sheet, which offers cards and banks. */
export async function addCardPaymentMethod(store: MethodStore): Promise<AddResult> {
  const intent = await fetchStripeSetupIntent(store)
  if (!intent) return failure('setupIntent error')
  const { error } = await payments.initPaymentSheet({
    returnURL: 'kirkway://stripe-redirect',
    merchantDisplayName: 'Kirkway',
    allowsDelayedPaymentMethods: true,
    setupIntentClientSecret: intent.clientSecret,
    customerId: intent.customerId,
    ...billingDetails(holderName(), PersonStore.primaryEmail ?? ''),
  })
  return error ? { error } : openPaymentSheet(intent.clientSecret, store)
}

/** The person signs in at their bank. */
export async function bankAccountSetup(store: MethodStore): Promise<AddResult> {
  const intent = await fetchStripeSetupIntent(store)
  if (!intent) return failure('setupIntent error')
  try {
    const collected = await payments.collectBankAccount(intent.clientSecret, holderName())
    if (collected.error) return isCancellation(collected.error) ? {} : { error: collected.error }
    if (!collected.setupIntent.id) throw new Error('The setup intent has no id')
    const { setupIntent, error } = await payments.confirmBankAccount(intent.clientSecret)
    if (error) return { error }
    if (!acceptableSetupIntentStatus(setupIntent)) return failure('bankAccountSetup error')
    return await addStripePaymentMethod({ setupIntent: setupIntent.id }, store)
  } catch (error) {
    AnalyticsManager.logError('Bank Account Setup Error', { error_data: (error as Error).message })
    return { error }
  }
}
