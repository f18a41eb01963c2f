import type { Document, Reference, Resource } from '@/core-services/requests/json_api'

/** One person's check-in, as a prepared group holds it. */
export interface CheckInAttributes {
  account_center_person_id: string | number
  event_id: string
  check_in_times_attributes?: { event_time_id: string; location_id?: string | undefined }[]
  option_ids?: string[]
  checked_in_by_account_center_id?: string | null
}

/** The same with what has become of it at the church. */
export interface StatusEntry extends CheckInAttributes {
  checkedIn?: boolean
  checkedOut?: boolean
  securityCode?: string | undefined
}

export type PreparedGroup = Resource<{
  check_ins_attributes?: CheckInAttributes[] | null
  completed_check_ins_attributes?: CheckInAttributes[] | null
}>

/** A room, or a folder of rooms. */
export interface EventLocation extends Resource {
  options?: Resource[]
  indent?: number
}

export interface PendingEventTime extends Resource {
  filteredAvailableLocations?: Reference[]
}

export interface TimeSelection {
  timeId: string
  location: EventLocation | undefined
  options: string[]
}

export interface HouseholdPeopleEntry {
  id: string
  person: Resource
  attributes: { child?: boolean; person_name?: string; birthday?: string | null | undefined; status?: string }
}

/** One person for whom a check-in is being prepared. */
export interface GroupEntry {
  error: string | null
  member: HouseholdPeopleEntry
  personId: string
  pendingCheckIn?: Document
  allEventTimes: PendingEventTime[]
  availableEventLocations: Reference[]
  filteredAvailableLocations?: Reference[]
  selectedTimes: TimeSelection[]
}

export interface Folder {
  id: string
  contents: EventLocation[]
  open: boolean
}
