// What the bar at the foot of a signup event says and offers.
import { date, time } from 'datetime-fmt'
import { parseAddress } from '@/app-shell/addresses/address_parts'
import { pathSegment } from '@/core-services/requests/path_segment'
import { isReadable } from '../event_zone'
import type { SignupEvent } from '../signups/signup_records'
import { PROFILE_PATH } from '../web-pages/registration_links'

type Facts = SignupEvent['attributes']

export const isAnnouncementOnly = ({ registration_state, registration_type }: Facts): boolean =>
  registration_state === 'none' || registration_type === 'none'

export function registrationMessage(event: Facts, timeZone: string, now = Date.now()): string | undefined {
  const { registration_state, scheduled_to_close, close_at, scheduled_to_open, open_at } = event
  const when = (at: string) =>
    `${date(at, { style: 'abbreviated', year: false, timeZone })} at ${time(at, { timeZone })}`
  if (registration_state === 'open') {
    if (!scheduled_to_close || !isReadable(close_at)) return 'Registration is open'
    return `${now < Date.parse(close_at) ? 'Registration closes' : 'Registration closed'} \n${when(close_at)}`
  }
  if (registration_state !== 'closed') return undefined
  return scheduled_to_open && isReadable(open_at) ? `Registration opens ${when(open_at)}` : 'Registration is closed'
}

/** One without a path is switched off. */
export interface Offer {
  text: string
  path?: string
}

const reservationPath = (id: string) => `/registrations/events/${pathSegment(id)}/reservations/new`

export function registrationButton({ id, attributes: event }: SignupEvent): Offer | undefined {
  if (event.registered_for_event) {
    if ((event.active_registration_count ?? 0) > 1) return { text: 'View registrations', path: PROFILE_PATH }
    return { text: 'View registration', path: parseAddress(event.current_registration_url ?? '').path || PROFILE_PATH }
  }
  if (event.at_maximum_capacity) {
    if (event.waitlist_available) return { text: 'Waitlist available', path: reservationPath(id) }
    return { text: event.free ? 'Full' : 'Sold Out' }
  }
  return event.registration_state === 'open' ? { text: 'Register', path: reservationPath(id) } : undefined
}

export const registrationLink = ({ id, attributes: event }: SignupEvent): Offer | undefined =>
  event.registered_for_event && event.registration_state !== 'closed'
    ? { text: 'Register again', path: reservationPath(id) }
    : undefined
