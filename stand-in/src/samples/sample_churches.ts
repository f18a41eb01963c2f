// The three churches that every scenario has. They differ in country, clock, order of dates and time zone.
import { addCampus, addChurch } from '../areas/churches.ts'
import type { World } from '../frame/world.ts'

/**
 * The campus ids below start with their church's id, as 421 to 423 do for 42. Other sample files
 * use these three constants to tie their records to a church.
 */
export const grace = '42'
export const riverside = '12'
export const harbor = '123'

export function addSampleChurches(world: World): void {
  // In development a church keeps its plain name; elsewhere the environment follows in brackets,
  // so in an environment called staging the first would read "Grace Church (staging)". Campus
  // names and subdomains don't pass through here and stay the same everywhere.
  const nameHere = (name: string) => (world.environment === 'development' ? name : `${name} (${world.environment})`)

  addChurch(world, { id: grace, name: nameHere('Grace Church'), subdomain: 'grace' })
  addCampus(world, { id: '421', church: grace, name: 'Lincoln Park' })
  addCampus(world, {
    id: '422',
    church: grace,
    name: 'Evanston',
    street: '1500 Lake Ave',
    city: 'Evanston',
    zip: '60201',
    latitude: 42.0451,
    longitude: -87.6877,
    sms_login_enabled: false,
    services: ['10:00'],
  })
  // Hidden and with an empty list of services, this campus stands beside two ordinary ones of the
  // same church.
  addCampus(world, { id: '423', church: grace, name: 'Staff', hidden: true, services: [] })

  addChurch(world, {
    id: riverside,
    name: nameHere('Riverside Church'),
    subdomain: 'riverside',
    country: 'GB',
    currency: 'GBP',
    time_zone: 'Europe/London',
    date_format: 'day_month',
    time_format: 'twenty_four_hour',
    areas: ['Giving', 'Groups', 'Calendar'],
  })
  addCampus(world, {
    id: '121',
    church: riverside,
    street: '8 Bankside',
    city: 'London',
    state: '',
    zip: 'SE1 9JE',
    latitude: 51.5081,
    longitude: -0.0972,
    services: ['10:30', '18:00'],
  })

  // A church that has never opened its settings.
  addChurch(world, {
    id: harbor,
    name: nameHere('Harbor Chapel'),
    subdomain: 'harbor',
    time_zone: null,
    date_format: null,
    time_format: null,
    contact_email: null,
    logo_url: null,
    guest_mode_enabled: false,
    areas: ['Groups'],
  })
  // No services are given here, so what this campus gets is up to addCampus. An empty list, as for
  // Staff above, would be an explicit choice.
  addCampus(world, {
    id: '1231',
    church: harbor,
    street: '77 Pier Rd',
    city: 'San Pedro',
    state: 'CA',
    zip: '90731',
    latitude: 33.7361,
    longitude: -118.2923,
  })

  // The keys become record ids. CA is Canada here, while in Harbor's campus above it is a state.
  const countries = { US: 'United States', GB: 'United Kingdom', CA: 'Canada', DE: 'Germany', BR: 'Brazil' }
  // Countries belong to no church, so these records go straight into the store without one.
  for (const [id, name] of Object.entries(countries)) world.store.add({ type: 'Country', id, attributes: { name } })
}
