// A read asks only for the attributes that its screen shows, so any of them may be missing.
import { type AnyAttributes, isResource, type Resource } from '@/core-services/requests/json_api'

export type Pictures = { thumbnail?: string | null; medium?: string | null; original?: string | null }

/** What the person may do in a group. */
interface GroupAbilities {
  can_manage?: boolean
  memberships?: { can_create?: boolean }
  conversations?: { can_read?: boolean; can_create?: boolean }
  events?: { can_manage?: boolean }
  attendances?: { can_manage?: boolean }
  membership_attendances?: { can_read?: boolean }
  resources?: { can_create?: boolean }
  email_messages?: { can_create?: boolean }
  digest?: { can_read?: boolean }
  application_url?: { can_read?: boolean }
}

/** What groups and events both say of where they meet. */
interface MeetingAttributes extends AnyAttributes {
  name?: string
  description?: string | null
  kirkway_web_url?: string
  location_type_preference?: string
  virtual_location_url?: string | null
}

interface GroupAttributes extends MeetingAttributes {
  abilities?: GroupAbilities | null
  schedule?: string | null
  header_image?: Pictures | null
  members_are_confidential?: boolean
  memberships_count?: number
  list_leader_names_publicly?: boolean
  enrollment_open?: boolean
  enrollment_strategy?: string
  enrollment_localization?: { enrollment_open?: string; enrollment_not_open?: string } | null
  can_contact?: boolean
  corvane_settings_url?: string | null
  calendar_subscription_links?: { id: string; url?: string }[] | null
  /** Offsets are seconds before the start. */
  automated_event_reminder_defaults?: {
    enabled?: boolean
    schedule_offset?: number | null
    options_for_select?: { label: string; value: number }[] | null
  } | null
}

export type Group = Resource<GroupAttributes>

export type GroupType = Resource<{
  name?: string
  slug?: string
  position?: number
  description?: string | null
  description_as_plain_text?: string | null
  closed_and_full_groups_visible?: boolean
  kirkway_web_url?: string
}>

export type TagGroup = Resource<{ name?: string; multiple_options_enabled?: boolean }>
export type Tag = Resource<{ name?: string; position?: number }>
export type Campus = Resource<{ name?: string }>

interface GroupEventAttributes extends MeetingAttributes {
  starts_at?: string | null
  ends_at?: string | null
  time_zone?: string | null
  canceled_at?: string | null
  image?: Pictures | null
  attendance_recording_status?: string
  attendance_description?: string | null
  visitors_count?: number | null
  visitors_count_version?: number | null
  rsvps_enabled?: boolean | null
  kirkway_my_event_url?: string
  abilities?: {
    can_manage?: boolean
    can_edit?: boolean
    my_rsvp?: { can_manage?: boolean }
    attendances?: { can_manage?: boolean }
    rsvps?: { can_index?: boolean }
    notes?: { can_read?: boolean }
  } | null
  /** Of an event that another area shares with the group. */
  source?: { app?: string; params?: { event_instance_id?: string | number | null } } | null
}

export type GroupEvent = Resource<GroupEventAttributes>

export type Membership = Resource<{
  first_name?: string | null
  last_name?: string | null
  avatar_url?: string | null
  role?: string
  joined_at?: string | null
  email_address?: string | null
  phone_number?: string | null
  group_permissions?: { attendance_taker?: boolean } | null
  abilities?: {
    can_delete?: boolean
    attendances?: { can_index?: boolean }
    permissions?: { attendance_taker?: { can_manage?: boolean } }
  } | null
}>

export const canAddMembers = (group: Group | undefined): boolean =>
  !!group?.attributes.abilities?.memberships?.can_create

/** A record among a route's parameters. A link can only put a text there, or name another record than the one held. */
export const handedRecord = (value: unknown, id?: string): Resource | undefined =>
  isResource(value) && (id === undefined || value.id === id) ? value : undefined
