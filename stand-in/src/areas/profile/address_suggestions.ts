import { jsonApi, Refusal } from '../../frame/answers.ts'
import type { Routes } from '../../frame/area.ts'

const places = [
  '12 Main St||Evanston|IL|60202|US',
  '12 Main St|Unit 5|Toronto|ON|M4E 2V4|CA',
  '120 Main Ave||Oak Park|IL|60302|US',
  '200 Main St||Chicago|IL|60614|US',
  '48 Orchard Ln||Evanston|IL|60201|US',
  '7 Lakeview Dr||Wilmette|IL|60091|US',
  '315 Maple Ave|Apt 2B|Skokie|IL|60077|US',
  '901 Church St||Evanston|IL|60201|US',
  '64 River Rd||Des Plaines|IL|60016|US',
  '1500 Harbor Blvd||Waukegan|IL|60085|US',
  '22 High Street||Oxford|Oxfordshire|OX1 4AH|GB',
  '5 Rue des Lilas||Lyon||69008|FR',
].map((line) => {
  const [street_line_1 = '', street_line_2, city, state, zip, country_code] = line.split('|')
  return { street_line_1, street_line_2, city, state, zip, country_code }
})

export function suggestionRoutes(on: Routes): void {
  on.post('/people/v2/address_autocomplete', (ask) => {
    const query = String(ask.input.attributes['query'] ?? '').toLowerCase()
    const suggestions = places.map(({ street_line_1, city, state, country_code }, index) => ({
      type: 'AddressAutocomplete',
      id: String(index),
      attributes: {
        text: [street_line_1, city, state, country_code].filter(Boolean).join(', '),
        place_identifier: String(index),
      },
    }))
    return jsonApi({ data: suggestions.filter(({ attributes }) => attributes.text.toLowerCase().includes(query)) })
  })
  on.post('/people/v2/autocomplete_detail', (ask) => {
    const id = String(ask.input.attributes['place_identifier'])
    const attributes = places[Number(id)]
    if (!attributes) throw new Refusal(404, `There is no place ${id}`)
    return jsonApi({ data: { type: 'AutocompleteDetail', id, attributes } })
  })
}
