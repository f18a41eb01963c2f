import type { Resource } from '@/core-services/requests/json_api'

export type SignupEvent = Resource<{
  name: string
  featured?: boolean
  logo_url?: string | null
  starts_at?: string | null
  ends_at?: string | null
  /** "open", "closed", "none", or another word. */
  registration_state?: string
  /** "none", "simple", or another word. */
  registration_type?: string
  scheduled_to_open?: boolean
  open_at?: string | null
  scheduled_to_close?: boolean
  close_at?: string | null
  registered_for_event?: boolean
  active_registration_count?: number
  current_registration_url?: string | null
  at_maximum_capacity?: boolean
  waitlist_available?: boolean
  free?: boolean
  register_for_separate_times?: boolean
  public_url?: string
  /** HTML. */
  description?: string | null
}>

export type SignupTime = Resource<{
  starts_at?: string | null
  ends_at?: string | null
  all_day?: boolean
  available_for_registrations?: boolean
  /** Ready to be shown. */
  date?: string
}>

/** A ticket, or a part that one can take. */
export type AttendeeType = Resource<{
  name: string
  price_cents?: number | null
  price_string?: string | null
  different_price_later?: boolean
  price_later?: number | null
  price_later_string?: string | null
  /** Ready to be shown. */
  price_now_expires_at?: string | null
  at_maximum_capacity?: boolean
  any_active_attendees_on_waitlist?: boolean
  available_capacity?: number | boolean | null
  constrained_capacity?: number | null
  attendee_type_capacity_to_string?: string | null
}>

export type SignupLocation = Resource<{
  location_type?: 'online' | 'address' | 'coords'
  name?: string | null
  subpremise?: string | null
  formatted_address?: string | null
  latitude?: number | string | null
  longitude?: number | string | null
  url?: string | null
}>
