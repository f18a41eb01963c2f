export { RsvpStatus } from './parts/rsvp_status'
