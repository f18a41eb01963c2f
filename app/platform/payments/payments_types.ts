import type { StyleProp, ViewStyle } from 'react-native'

interface PaymentError {
  /** "Canceled" when the person has backed out. */
  code: string
  message: string
}

/** A refusal is an answer, not a rejection. */
export type Outcome<Value> = (Value & { error?: undefined }) | ({ [Key in keyof Value]?: undefined } & Refusal)
export type Refusal = { error: PaymentError }
export type Completion = { error?: PaymentError | undefined }

export interface SetupIntent {
  id: string
  status:
    | 'Succeeded'
    | 'RequiresPaymentMethod'
    | 'RequiresConfirmation'
    | 'RequiresAction'
    | 'Processing'
    | 'Canceled'
    | 'Unknown'
  /** Its type is "verifyWithMicrodeposits" for a bank account that is verified later. */
  nextAction: { type: string } | null
}

type CollectionMode = 'automatic' | 'never'

interface PaymentSheetSetup {
  setupIntentClientSecret: string
  customerId: string
  returnURL: string
  merchantDisplayName: string
  allowsDelayedPaymentMethods: boolean
  defaultBillingDetails: { name: string; email: string }
  billingDetailsCollectionConfiguration: Record<'name' | 'email' | 'phone' | 'address', CollectionMode> & {
    attachDefaultsToPaymentMethod: boolean
  }
}

export interface BankAccountDetails {
  accountHolderName: string
  /** With its capital: the provider takes "company" for an individual, in silence. */
  accountHolderType: 'Individual' | 'Company'
  routingNumber: string
  accountNumber: string
  country: string
  currency: string
}

interface ApplePayCart {
  /** All are charged at once. The last names who is paid, and the total. Amounts are decimal texts: "26.03". */
  cartItems: Array<{ label: string; amount: string }>
  merchantCountryCode: string
  currencyCode: string
}

/** The payments provider. Card and account numbers go to it alone: the app gets ids in their place. */
export interface Payments {
  /** Comes before all else but the question for Apple Pay and its setup. */
  initialize(account: {
    publishableKey: string
    accountId: string | undefined
    merchantIdentifier: string
  }): Promise<void>

  initPaymentSheet(setup: PaymentSheetSetup): Promise<Completion>
  /** What came of it is told by `retrieveSetupIntent`. */
  presentPaymentSheet(): Promise<Completion>
  retrieveSetupIntent(clientSecret: string): Promise<Outcome<{ setupIntent: SetupIntent }>>

  /** Lets the person link a US bank account, which must then be confirmed. */
  collectBankAccount(clientSecret: string, holderName: string): Promise<Outcome<{ setupIntent: SetupIntent }>>
  confirmBankAccount(clientSecret: string): Promise<Outcome<{ setupIntent: SetupIntent }>>

  /** For what stands in the `CardField` that is shown. */
  createCardToken(holder: {
    name: string
    currency: string
    postalCode: string
  }): Promise<Outcome<{ token: { id: string } }>>
  createBankToken(account: BankAccountDetails): Promise<Outcome<{ token: { id: string } }>>

  isApplePaySupported(merchantIdentifier: string): Promise<boolean>
  openApplePaySetup(): Promise<void>
  createApplePayMethod(cart: ApplePayCart): Promise<Outcome<{ paymentMethod: { id: string } }>>
}

export interface CardState {
  /** Something stands in the field. */
  isBegun: boolean
  complete: boolean
  last4: string
  postalCode: string
}

export interface CardFieldProps {
  onCardChange: (card: CardState) => void
  numberPlaceholder: string
  cardStyle: { backgroundColor: string; textColor: string; placeholderColor: string }
  /** Must give it a height. */
  style: StyleProp<ViewStyle>
}

export interface ApplePayMarkProps {
  width: number
  height: number
  borderRadius: number
}

export const isCancellation = (error: PaymentError | undefined) => error?.code === 'Canceled'
