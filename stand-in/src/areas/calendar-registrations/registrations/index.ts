// Events that people sign up for. They register in the church's web pages; the API only tells.
import { churchAddress } from '../../../church-site/site_address.ts'
import type { Area } from '../../../frame/area.ts'
import { type Attributes, refersTo, type StoredRecord } from '../../../frame/record_store.ts'
import type { View } from '../../../frame/record_types.ts'
import { atCampus, isAhead, zoneOfChurch } from '../calendar/shared_rules.ts'
import { profilePage, register, registrationPage, reservationForm } from './pages.ts'
import { addSampleSignups } from './samples.ts'
import { registrationsFor } from './signups.ts'

/**
 * Tells the asker about their own registrations for the event. When nobody is signed in the list
 * is empty, which gives false, 0 and null.
 */
function eventAttributes(event: StoredRecord, view: View): Attributes {
  const held = registrationsFor(view, view.asker, event)
  // The last in the order the store hands them out; undefined when there are none, hence the null
  // address below.
  const latest = held.at(-1)
  return {
    public_url: churchAddress(event, `/registrations/events/${event.id}`, view),
    registered_for_event: held.length > 0,
    active_registration_count: held.length,
    current_registration_url: latest ? churchAddress(event, `/registrations/registrations/${latest.id}`, view) : null,
  }
}

/**
 * Null or unreadable times become NaN, and comparing with NaN is false. An event without times is
 * therefore found by neither ends_after nor starts_before.
 */
const instant = (time: unknown) => Date.parse(String(time))

export const registrations: Area = {
  samples: addSampleSignups,
  types: {
    RegistrationOrganization: zoneOfChurch,
    RegistrationCampus: { called: 'Campus' },
    RegistrationCategory: { called: 'Category' },
    RegistrationTime: { called: 'EventTime' },
    RegistrationLocation: { called: 'EventLocation' },
    RegistrationEvent: {
      called: 'Event',
      self: '/registrations/v2/events/:id',
      secret: ['archived', 'published'],
      attributes: eventAttributes,
      where: {
        campuses: atCampus('campuses'),
        // Takes a single id, whereas the campuses above may be several with commas between them.
        categories: ({ relationships }, id) => refersTo(relationships['categories'], id),
        // Strictly later: an event that ends at the very moment asked for is left out, and
        // likewise one that starts at the moment given to starts_before.
        ends_after: ({ attributes }, time) => instant(attributes['ends_at']) > instant(time),
        starts_before: ({ attributes }, time) => instant(attributes['starts_at']) < instant(time),
      },
      filters: {
        // An event with no archived value counts as unarchived, but published has to be exactly
        // true.
        unarchived: ({ attributes }) => !attributes['archived'],
        published: ({ attributes }) => attributes['published'] === true,
        upcoming: ({ attributes }, view) => isAhead(attributes['ends_at'], view),
      },
    },
  },
  routes: (on) => {
    // Shown from a copy with another type, so the church's stored record is not changed.
    on.get('/registrations/v2', (ask) => ask.show({ ...ask.church, type: 'RegistrationOrganization' }))
    on.get('/registrations/v2/campuses', (ask) => ask.list('RegistrationCampus'))
    on.get('/registrations/v2/categories', (ask) => ask.list('RegistrationCategory'))
    on.get('/registrations/v2/events', (ask) => ask.list('RegistrationEvent'))
    on.get('/registrations/v2/events/:id', (ask) => ask.show(ask.find('RegistrationEvent')))

    // Without "as const" the host would widen to any string and no longer be the literal "church".
    const site = { host: 'church' } as const
    on.get('/registrations/profile', profilePage, site)
    on.get('/registrations/registrations/:id', registrationPage, site)
    on.get('/registrations/events/:id/reservations/new', reservationForm, site)
    // The same path as the form, because the form names no action and so the browser posts it back
    // to the address it came from.
    on.post('/registrations/events/:id/reservations/new', register, site)
  },
}
