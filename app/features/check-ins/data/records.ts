// Related records stand beside `relationships` where the answer included them. A list without any is absent, not empty.
import type { HouseholdSource } from '@/core-services/app-state/routes'
import type { Resource } from '@/core-services/requests/json_api'

export type EventTime = Resource<{ display_name?: string; starts_at?: string }>

export type Location = Resource<{ name?: string; milestone?: string | null }>

export type LocationOption = Resource<{ body: string }>

export interface CheckInEvent
  extends Resource<{
    name: string
    announcement?: string | null
    minimize_check_out_barcode?: boolean
    integration_event?: boolean
  }> {
  locations?: Location[]
  current_event_times?: EventTime[]
}

export type Person = Resource<{
  name?: string
  first_name?: string | null
  last_name?: string | null
  child?: boolean | null
  avatar_url?: string
  demographic_avatar_url?: string
}>

/** Names its `person`, its `check_in_times` and by whom it was `checked_out_by`. */
export type CheckIn = Resource<{ security_code?: string | null; checked_out_at?: string | null }>

/** Names an `event_time` and maybe a `location`. */
export type CheckInTime = Resource

/** The check-ins that were made together for a household. */
export interface CheckInGroup extends Resource<{ created_at?: string; created_from_pre_check_group?: boolean }> {
  check_ins?: CheckIn[]
  person?: Person[]
  check_in_times?: CheckInTime[]
}

/** Names its `person`, `event_time`, `location` and `options`, and the `check_in` that a kiosk has made of it. */
export type PreCheck = Resource<{ kind?: string }>

/** What a household has chosen for one event. */
export interface PreCheckGroup extends Resource {
  pre_checks?: PreCheck[]
  check_ins?: CheckIn[]
  person?: Person[]
  checked_in_by?: Person[]
  checked_out_by?: Person[]
}

/** One of the type "error" stands in the way of the pre-check. */
export interface CheckInAlert {
  attributes: { type: string; content: string }
}

export const isError = ({ attributes }: CheckInAlert) => attributes?.type === 'error'

export const alertText = (alert: CheckInAlert) =>
  isError(alert)
    ? `${alert.attributes.content}. Please change location or deselect to proceed.`
    : alert.attributes.content

export interface HouseholdSummary {
  household_id: string | undefined
  household_name: string | undefined
  people: Person[]
}

export interface HouseholdAtEvent {
  eventId: string
  householdSource: HouseholdSource
  householdId: string
}

export const REGULAR = 'Regular'

export const securityCodeOf = (checkIn: CheckIn): string => checkIn.attributes.security_code ?? ''
