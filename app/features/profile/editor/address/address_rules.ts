import { generateAlphabeticSections } from '@/app-shell/hooks/alphabetic_sections'
import type { Country } from '../../data/countries'
import type { AddressDetails } from '../../data/person_requests'

const builtInLabels = {
  street_line_1: 'Street Address',
  street_line_2: 'Apt, Suite, etc. (optional)',
  city: 'City',
  state: 'State',
  zip: 'Postcode',
}

export type AddressLine = keyof typeof builtInLabels

/** A line that the country doesn't have gets no placeholder. */
export function addressLabels(country: Country | undefined): Partial<Record<AddressLine, string>> {
  const layout = country?.attributes.address_fields
  if (!Array.isArray(layout)) return builtInLabels
  return Object.fromEntries(layout.flat().map((entry) => [entry?.attribute, entry?.label]))
}

/** For screen readers, who need one in every country. */
export const spokenLabel = (line: AddressLine, country: Country | undefined) =>
  addressLabels(country)[line] ?? builtInLabels[line]

export function streetLines(street: string | null | undefined): [street: string, apt: string] {
  const [first = '', second = ''] = (street ?? '').split('\n')
  return [first, second]
}

export const joinStreet = (street: string, apt: string) => (apt ? `${street}\n${apt}` : street)

export const addressFrom = ({ attributes }: AddressDetails) => ({
  street: [attributes.street_line_1, attributes.street_line_2].filter(Boolean).join('\n'),
  city: attributes.city ?? '',
  state: attributes.state ?? '',
  zip: attributes.zip ?? '',
  country_code: attributes.country_code ?? '',
})

/** A text is a heading. The church's usual countries stand first, and again under their letter. */
export function getCountryList(countries: Country[]): (string | Country)[] {
  const { sections } = generateAlphabeticSections(countries, ({ attributes }) => attributes.name)
  return [...countries.filter(({ attributes }) => attributes.default), ...sections]
}
