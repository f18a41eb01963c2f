export type AddressParts = Partial<
  Record<'street' | 'city' | 'state' | 'zip' | 'country_name', string | null | undefined>
>

export const addressTextLine1 = ({ street }: AddressParts): string => (street ? `${street.replace('\n', ' ')} ` : '')

export function addressTextLine2({ city, state, zip }: AddressParts): string {
  const region = [state, zip].filter(Boolean).join(' ')
  return [city, region].filter(Boolean).join(', ').trim()
}

export const addressTextLine3 = ({ country_name }: AddressParts): string => country_name ?? ''

/** Up to three lines. Without a city line the country is left out too. */
export function addressText(address: AddressParts): string {
  const street = addressTextLine1(address)
  const city = addressTextLine2(address)
  if (!city) return street
  return [...(street ? [street] : []), city, addressTextLine3(address)].join('\n')
}
