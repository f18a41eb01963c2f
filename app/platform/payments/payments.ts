import {
  collectBankAccountForSetup,
  confirmSetupIntent,
  createPlatformPayPaymentMethod,
  createToken,
  initPaymentSheet,
  initStripe,
  isPlatformPaySupported,
  openPlatformPaySetup,
  PaymentSheet,
  PlatformPay,
  presentPaymentSheet,
  retrieveSetupIntent,
} from '@stripe/stripe-react-native'
import appConfiguration from '@/app.json'
import { operatingSystem } from '../device/operating_system'
import { inSystemWindow } from '../windows/window_order'
import type { Payments } from './payments_types'

/** Apple Pay's sheet stays for a while after it has answered. */
const SAYS_DONE = 3000

const modes = { automatic: PaymentSheet.CollectionMode.AUTOMATIC, never: PaymentSheet.CollectionMode.NEVER }
const addressModes = {
  automatic: PaymentSheet.AddressCollectionMode.AUTOMATIC,
  never: PaymentSheet.AddressCollectionMode.NEVER,
}

export const payments: Payments = {
  initialize: ({ publishableKey, accountId, merchantIdentifier }) =>
    initStripe({
      publishableKey,
      urlScheme: appConfiguration.expo.scheme,
      ...(merchantIdentifier && { merchantIdentifier }),
      ...(accountId && { stripeAccountId: accountId }),
    }),

  initPaymentSheet: ({ billingDetailsCollectionConfiguration: asked, ...setup }) =>
    initPaymentSheet({
      ...setup,
      billingDetailsCollectionConfiguration: {
        name: modes[asked.name],
        email: modes[asked.email],
        phone: modes[asked.phone],
        address: addressModes[asked.address],
        attachDefaultsToPaymentMethod: asked.attachDefaultsToPaymentMethod,
      },
    }),
  presentPaymentSheet: () => inSystemWindow(() => presentPaymentSheet()),
  retrieveSetupIntent: (clientSecret) => retrieveSetupIntent(clientSecret),

  collectBankAccount: (clientSecret, name) =>
    inSystemWindow(() =>
      collectBankAccountForSetup(clientSecret, {
        paymentMethodType: 'USBankAccount',
        paymentMethodData: { billingDetails: { name } },
      }),
    ),
  confirmBankAccount: (clientSecret) => confirmSetupIntent(clientSecret, { paymentMethodType: 'USBankAccount' }),

  // An iPhone leaves the postal code of its own field out.
  createCardToken: ({ postalCode, ...holder }) => createToken({ type: 'Card', ...holder, address: { postalCode } }),
  createBankToken: (account) => createToken({ type: 'BankAccount', ...account }),

  // On Android the library would answer for Google Pay.
  isApplePaySupported: async (merchantIdentifier) =>
    operatingSystem === 'ios' && !!merchantIdentifier && (await isPlatformPaySupported()),
  openApplePaySetup: () => openPlatformPaySetup(),
  createApplePayMethod: ({ cartItems, ...merchant }) =>
    inSystemWindow(
      () =>
        createPlatformPayPaymentMethod({
          applePay: {
            ...merchant,
            cartItems: cartItems.map((item) => ({ ...item, paymentType: PlatformPay.PaymentType.Immediate })),
          },
        }),
      SAYS_DONE,
    ),
}
