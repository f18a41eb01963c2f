import type { Resource } from '@/core-services/requests/json_api'
import { relatedId } from '@/core-services/requests/json_api'
import { decodePart } from '@/core-services/requests/path_segment'
import type { Tag } from '../records'

/** One date of an event. */
export type CalendarEvent = Resource<{
  name: string
  starts_at?: string | null
  ends_at?: string | null
  all_day_event?: boolean
  multi_day_event?: boolean
  recurring?: boolean
  recurrence_description?: string | null
  featured?: boolean
  image_url?: string | null
  /** HTML. */
  description?: string | null
  show_page_path?: string
  public_url?: string
  bookmarked?: boolean
}>

export type CalendarLocation = Resource<{
  name?: string | null
  full_formatted_address?: string | null
  latitude?: number | string | null
  longitude?: number | string | null
  /** Of an online event. */
  url?: string | null
}>

export type RegistrationUrl = Resource<{
  url: string
  can_register?: boolean
  registrations_event?: boolean
}>

/** The group that has shared an event; its id is the group's. */
export type EventSource = Resource<{
  source_description?: string
  source_link_text?: string
}>

export type CalendarEventTime = Resource<{ name?: string | null; starts_at?: string | null }>

export const ConnectionTypes = { EventRegistrationUrl: 'EventRegistrationUrl' } as const

export function registrationURL(event: CalendarEvent, registrationUrls: readonly RegistrationUrl[]) {
  const wanted = relatedId(event, 'event_registration_url')
  return registrationUrls.find(({ id }) => id === wanted) ?? null
}

/** In words, for an event that repeats. */
export const recurrenceOf = ({ attributes: { recurrence_description } }: CalendarEvent): string | undefined =>
  recurrence_description && recurrence_description !== 'Does not repeat' ? recurrence_description : undefined

/** The campus or category that a link names, by its id or by its name in any case. */
export function findFilter(value: string | null | undefined, options: readonly Tag[]): Tag | null | undefined {
  if (!value) return null
  const wanted = decodePart(value).toLowerCase()
  return options.find(({ id, attributes }) => attributes.name?.toLowerCase() === wanted || id === wanted)
}
