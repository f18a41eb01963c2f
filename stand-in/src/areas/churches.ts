// Churches, their campuses and the areas that they use.
import { Refusal } from '../frame/answers.ts'
import type { Area } from '../frame/area.ts'
import type { Ask } from '../frame/ask.ts'
import { churchTime, daysToSunday } from '../frame/church_time.ts'
import { type Attributes, refer, type StoredRecord } from '../frame/record_store.ts'
import { ownedBy } from '../frame/record_types.ts'
import type { World } from '../frame/world.ts'

const areaNames = ['Giving', 'Registrations', 'Groups', 'Check-Ins', 'Didivizo', 'Calendar']

/**
 * Whatever else is given beyond these fields ends up among the church's attributes.
 */
export interface NewChurch extends Attributes {
  id: string
  name: string
  subdomain: string
  /** The areas that the church uses: all of them, without a word about it. */
  areas?: string[]
}

/**
 * The position in the list is the number: Kindergarten is 0, 1st is 1 and 12th is 12.
 */
const grades = ['Kindergarten', ...'1st 2nd 3rd 4th 5th 6th 7th 8th 9th 10th 11th 12th'.split(' ')].map(
  (name, number) => ({ name, number }),
)

/**
 * The record names itself as its church. Attributes that are given come after the defaults and
 * replace them, so a church can be given another time zone or have its date_format set to null.
 */
export function addChurch(world: World, { id, name, subdomain, areas = areaNames, ...attributes }: NewChurch) {
  const church = world.store.add({
    type: 'Organization',
    id,
    church: id,
    attributes: {
      name,
      subdomain,
      country: 'US',
      currency: 'USD',
      time_zone: 'America/Chicago',
      date_format: 'month_day',
      time_format: 'twelve_hour',
      contact_email: `hello@${subdomain}.example`,
      website: `https://${subdomain}.example`,
      logo_url: `/uploads/churches/${subdomain}/logo.png`,
      image_url: `/uploads/churches/${subdomain}/mark.png`,
      guest_mode_enabled: true,
      grades,
      ...attributes,
    },
  })
  // One record for each area; an empty list gives a church that uses none.
  for (const area of areas) world.store.add({ type: 'ActiveApp', church: id, attributes: { name: area } })
  return church
}

interface NewCampus extends Attributes {
  id?: string
  church: string
  /** The hours of the Sunday services, such as "09:00". */
  services?: string[]
}

/**
 * The church has to be added first, since its name and country are read here. They are copied:
 * renaming the church later doesn't rename the campus. A name among the given attributes replaces
 * the copy.
 */
export function addCampus(world: World, { id, church, services = ['09:00', '11:00'], ...attributes }: NewCampus) {
  const { name, country } = world.store.get('Organization', church).attributes
  const campus = world.store.add({
    type: 'Campus',
    id,
    church,
    attributes: {
      name,
      country,
      street: '200 Main St',
      city: 'Chicago',
      state: 'IL',
      zip: '60614',
      latitude: 41.9227,
      longitude: -87.6533,
      sms_login_enabled: true,
      kirkway_app_enabled: true,
      hidden: false,
      ...attributes,
    },
    relationships: { organization: { type: 'Organization', id: church } },
  })
  // starts_at is worked out once, when the campus is added, from the days left until Sunday and
  // the hour at the church. An empty list of services gives a campus without service times.
  for (const start_time of services) {
    const starts_at = churchTime(world, church, daysToSunday(world, church), start_time)
    world.store.add({
      type: 'ServiceTime',
      church,
      attributes: { day: 'sunday', start_time, starts_at, description: 'Sunday service' },
      relationships: { campus: refer(campus) },
    })
  }
  return campus
}

/** The church's formats as the date formatter takes them; a church that has chosen none has no configuration. */
function dateConfiguration({ date_format, time_format, time_zone }: Attributes): Attributes {
  // One of the three is enough for a configuration. With only a time zone set, dateFirst and
  // hour12 both come out true, as each is false for just one value. A church with the defaults of
  // addChurch gets dateFirst false and hour12 true.
  if (!date_format && !time_format && !time_zone) return {}
  return {
    datetime_fmt_configuration: {
      dateFirst: date_format !== 'month_day',
      hour12: time_format !== 'twenty_four_hour',
      timeZone: time_zone,
      showTimeZone: 'automatic',
    },
  }
}

/**
 * Exact and in lower case: "True" or an empty value counts as no.
 */
const yes = (value: string): boolean => value === 'true' || value === '1'

/** Hidden campuses show only to those who ask for them. */
function openCampuses(ask: Ask): StoredRecord[] {
  // Asking for hidden campuses lifts that one condition; a campus without kirkway_app_enabled
  // stays out either way. No church is passed to the store, so the campuses of all churches are
  // looked through.
  const hiddenToo = yes(ask.url.searchParams.get('where[include_hidden]') ?? '')
  return ask.store
    .all('Campus')
    .filter(({ attributes }) => attributes['kirkway_app_enabled'] && (hiddenToo || !attributes['hidden']))
}

/** All churches, the nearest first: whoever tries this service is far from any of them. */
function byDistance(campuses: StoredRecord[], position: string): StoredRecord[] {
  // The position is "latitude,longitude" in degrees, and a part that is left out counts as 0.
  const [latitude = 0, longitude = 0] = position.split(',').map(Number)
  // A degree of longitude gets shorter away from the equator, so it is scaled by the cosine of the
  // latitude: at 60 degrees north it counts half. The result is in degrees and serves to order
  // campuses, not to tell how far they are.
  const distance = ({ attributes }: StoredRecord) =>
    Math.hypot(
      Number(attributes['latitude']) - latitude,
      (Number(attributes['longitude']) - longitude) * Math.cos((latitude * Math.PI) / 180),
    )
  // Sorts into a new array and leaves no campus out, however far it is.
  return campuses.toSorted((a, b) => distance(a) - distance(b))
}

/** A postal code or a place, a comma and the country, as people type them. */
function isAt({ attributes }: StoredRecord, place: string): boolean {
  const typed = place.slice(0, place.lastIndexOf(',')).trim().toLowerCase() || place.trim().toLowerCase()
  const { zip, city, state } = attributes
  // The whole text must be equal, so "chicago" and "chicago, il" both match a campus in Chicago,
  // IL, and "chic" doesn't.
  return [zip, city, `${city}, ${state}`].some((one) => String(one).toLowerCase() === typed)
}

export const churches: Area = {
  types: {
    Organization: {
      // Both are worked out for each answer. multi_campus turns true with the second campus, and a
      // church without any date settings gets no datetime_fmt_configuration key at all.
      attributes: (church, { store }) => ({
        multi_campus: store.all('Campus', church.id).length > 1,
        ...dateConfiguration(church.attributes),
      }),
      relationships: { campuses: (church, { store }) => store.all('Campus', church.id) },
    },
    Campus: {
      self: '/people/v2/campuses/:id',
      relationships: { service_times: ownedBy('campus', 'ServiceTime') },
      where: {
        // This and location let every campus through. In the /global/v2/campuses route,
        // openCampuses has already dealt with hidden ones and byDistance with the order, so there
        // is nothing left to filter.
        include_hidden: () => true,
        location: () => true,
        zip: isAt,
        // The subdomain belongs to the church and not to the campus, and must match exactly.
        organization_subdomain: ({ church }, subdomain, { store }) =>
          store.get('Organization', church ?? '').attributes['subdomain'] === subdomain,
        // Looks in the church's name too, so "grace" finds a campus called "North" whose church is
        // called "Grace". Part of a name is enough, and case doesn't matter.
        name: (campus, text, { store }) => {
          const names = [campus, store.get('Organization', campus.church ?? '')].map((one) => one.attributes['name'])
          return names.some((name) => String(name).toLowerCase().includes(text.trim().toLowerCase()))
        },
      },
    },
    Country: { self: '/people/v2/countries/:id' },
  },
  routes: (on) => {
    on.get('/global/v2/campuses', (ask) => {
      // Without a position, or with an empty one, the campuses keep the order in which
      // openCampuses gives them.
      const position = ask.url.searchParams.get('where[location]')
      const campuses = openCampuses(ask)
      return ask.list(position ? byDistance(campuses, position) : campuses)
    })
    on.get('/global/v2/campuses/:id', (ask) => {
      const campus = ask.find('Campus')
      const hiddenToo = yes(ask.url.searchParams.get('where[include_hidden]') ?? '')
      // A hidden campus answers as one that doesn't exist, unless the request asks for hidden ones
      // in the same way as for the list.
      if (campus.attributes['hidden'] && !hiddenToo) throw new Refusal(404, `There is no Campus ${campus.id}`)
      return ask.show(campus)
    })
    on.get('/global/v2/countries', (ask) => ask.list('Country'))
    // The answer is made on the spot and is the same for every caller; nothing is read from the
    // store.
    on.get(
      '/utils/ip',
      (ask) => ask.show({ type: 'Ip', id: '1', attributes: { country_name: 'United States' }, relationships: {} }),
      {
        token: 'none',
      },
    )
    on.get('/people/v2/', (ask) => ask.show(ask.church))
    on.get('/people/v2/active_apps', (ask) => ask.list('ActiveApp'))
    // Unlike the list under /global/v2, this goes through neither openCampuses nor byDistance.
    on.get('/people/v2/campuses', (ask) => ask.list('Campus'))
    on.get('/people/v2/campuses/:id', (ask) => ask.show(ask.find('Campus')))
  },
}
