// The countries of addresses. Those of the church search are other records.
import { svg } from '../../frame/answers.ts'
import type { Routes } from '../../frame/area.ts'
import type { RecordType } from '../../frame/record_types.ts'
import type { World } from '../../frame/world.ts'
import { countryName } from '../people/index.ts'

const codes =
  `AD AE AF AG AI AL AM AO AQ AR AS AT AU AW AX AZ BA BB BD BE BF BG BH BI BJ BL BM BN BO BQ BR BS BT BV BW BY
  BZ CA CC CD CF CG CH CI CK CL CM CN CO CR CU CV CW CX CY CZ DE DJ DK DM DO DZ EC EE EG EH ER ES ET FI FJ FK FM FO FR GA
  GB GD GE GF GG GH GI GL GM GN GP GQ GR GS GT GU GW GY HK HM HN HR HT HU ID IE IL IM IN IO IQ IR IS IT JE JM JO JP KE KG
  KH KI KM KN KP KR KW KY KZ LA LB LC LI LK LR LS LT LU LV LY MA MC MD ME MF MG MH MK ML MM MN MO MP MQ MR MS MT MU MV MW
  MX MY MZ NA NC NE NF NG NI NL NO NP NR NU NZ OM PA PE PF PG PH PK PL PM PN PR PS PT PW PY QA RE RO RS RU RW SA SB SC SD
  SE SG SH SI SJ SK SL SM SN SO SR SS ST SV SX SY SZ TC TD TF TG TH TJ TK TL TM TN TO TR TT TV TW TZ UA UG UM US UY UZ VA
  VC VE VG VI VN VU WF WS XK YE YT ZA ZM ZW`.split(/\s+/)

const street = { street_line_1: 'Street Address', street_line_2: 'Apt, Suite, etc. (optional)' }

/** The others have no layout of their own. */
const layouts: Record<string, Record<string, string>> = {
  US: { ...street, city: 'City', state: 'State', zip: 'ZIP Code' },
  CA: { ...street, city: 'City', state: 'Province', zip: 'Postal Code' },
  GB: {
    street_line_1: 'Address line 1',
    street_line_2: 'Address line 2',
    city: 'Town',
    state: 'County',
    zip: 'Postcode',
  },
  FR: { ...street, zip: 'Postal Code', city: 'Commune' },
}

const countries = codes
  .map((code) => ({ code, name: countryName(code) }))
  .sort((one, other) => one.name.localeCompare(other.name))

export function addCountries({ store }: World): void {
  for (const { code, name } of countries) {
    const layout = layouts[code]
    store.add({
      type: 'AddressCountry',
      id: code,
      attributes: {
        alpha_2_code: code,
        name,
        default: code === 'US' || code === 'CA',
        flag_url: `/uploads/flags/${code}.svg`,
        address_fields: layout ? Object.entries(layout).map(([attribute, label]) => [{ attribute, label }]) : null,
      },
    })
  }
}

export const countryType: RecordType = {
  called: 'Country',
  longestPage: 500,
  where: {
    search_term: ({ id, attributes }, term) => {
      const beginning = term.replace(/%$/, '')
      return [id, String(attributes['name'])].some((text) => text.toLowerCase().startsWith(beginning))
    },
  },
}

/** Three stripes, whose colours come from the code. */
function flag(code: string): string {
  const hue = (code.charCodeAt(0) * 47 + code.charCodeAt(1) * 83) % 360
  const stripes = [`hsl(${hue} 60% 40%)`, 'white', `hsl(${hue + 140} 65% 45%)`].map(
    (color, place) => `<rect y="${place * 20}" width="84" height="20" fill="${color}"/>`,
  )
  return `<svg xmlns="http://www.w3.org/2000/svg" width="84" height="60">${stripes.join('')}</svg>`
}

export function countryRoutes(on: Routes): void {
  on.get('/people/v2/countries', (ask) => ask.list('AddressCountry'))
  on.get('/people/v2/countries/:id', (ask) => ask.show(ask.find('AddressCountry')))
  on.get('/uploads/flags/:code', (ask) => svg(flag(ask.params['code'] ?? '')), { host: 'any' })
}
