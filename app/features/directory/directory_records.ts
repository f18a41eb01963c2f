import type { Document, Reference, Resource } from '@/core-services/requests/json_api'
import { referencesOf } from '@/core-services/requests/json_api'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import type { AddressParts } from './address_text'

export type FieldType = 'person_name' | 'avatar' | 'birthday' | 'anniversary' | 'phone_number' | 'email' | 'address'

/** A kind of detail that the church shows in its directory. */
export type DirectoryField = Resource<{ field_type: FieldType }>

export type ContactMode = 'enabled' | 'disabled'

type CommonAttributes = {
  name: string
  first_name?: string | null
  last_name?: string | null
  child?: boolean | null
  status?: string | null
  avatar_url?: string | null
  anniversary?: CalendarDate | null
  has_email_address?: boolean
  /** The person's own choice to hide phone numbers and e-mail addresses. The church has an ability of that name too. */
  directory_privacy_mode_enabled?: boolean | null
  /** Whether others may write to the person through the app. */
  directory_private_contact_mode?: ContactMode | null
}

/** Oneself or somebody of one's households, with all that could be shared. */
export type Person = Resource<
  CommonAttributes & { birthdate?: CalendarDate | null; directory_status?: 'no_access' | 'viewer' | 'participant' }
>

/** A person as other members see them. */
export type DirectoryPersonRecord = Resource<CommonAttributes & { birthday?: CalendarDate | null }>

export type Household = Resource<{ name: string; avatar_url?: string | null; public_listing_path?: string | null }>

export type Email = Resource<{ location?: string; address: string; primary?: boolean }>
export type PhoneNumber = Resource<{ location?: string; number: string }>
export type Address = Resource<AddressParts & { location?: string }>

export const hasJoined = (person: Person) => person.attributes.directory_status === 'participant'

/** "Edit" always opens the sheet of whoever is signed in. */
export const canEdit = ({ meta }: Document<unknown>) => meta?.['can_edit'] === true

export const isActive = ({ attributes }: DirectoryPersonRecord) => attributes.status === 'active'

/** Follows relationships among these records without searching them. What they lack is skipped. */
export function indexRecords(records: Resource[]) {
  const keyOf = ({ type, id }: Reference) => `${type} ${id}`
  const index = new Map(records.map((record) => [keyOf(record), record]))
  return <Related extends Resource = Resource>(record: Resource | undefined, name: string) =>
    referencesOf(record, name).flatMap((reference) => index.get(keyOf(reference)) ?? []) as Related[]
}
