// In a browser there is no payments provider that the stand-in service could ask what a token stands for. So the ids
// that the app hands on tell it themselves: "tok_1f3a.credit.Visa.4242".

const kinds = ['credit', 'debit', 'bank', 'unverifiedBank', 'applePay'] as const

/** A card or an account, as far as anybody but the provider may know it. */
export interface PaymentMeans {
  kind: (typeof kinds)[number]
  /** Of the card, or the bank's name. */
  brand: string
  last4: string
}

/** The origin is a token's own name, or the id under which the service has made the setup intent. It holds no point. */
export const paymentId = (origin: string, { kind, brand, last4 }: PaymentMeans) =>
  [origin, kind, brand.replaceAll(' ', '-'), last4].join('.')

/** Null for anything that `paymentId` hasn't made. */
export function readPaymentId(id: unknown): (PaymentMeans & { origin: string }) | null {
  const [, origin, kindName, brand, last4] = /^([^.]+)\.(\w+)\.([\w-]+)\.(\d{4})$/.exec(String(id)) ?? []
  const kind = kinds.find((known) => known === kindName)
  return origin && kind && brand && last4 ? { origin, kind, brand: brand.replaceAll('-', ' '), last4 } : null
}

/** A setup intent's client secret begins with its id. */
export const clientSecretOf = (setupIntentId: string, secret: string) => `${setupIntentId}_secret_${secret}`

export const setupIntentIdOf = (clientSecret: string) => /^([^.]+)_secret_./.exec(clientSecret)?.[1]
