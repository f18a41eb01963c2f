import { usePages, useRead } from '@/core-services/query-cache/reads'
import type { Document, Resource } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { UnreadableAnswerError } from '@/core-services/requests/read_answer'
import { Request } from '@/core-services/signed-requests/request'
import { type AreaOrganization, zoneOf } from '../event_zone'
import type { Tag } from '../records'
import type { CalendarEvent } from './calendar_records'

const CalendarHeaders = { 'X-CVN-API-Version': '2021-06-23' }

export const calendarOptions = { headers: CalendarHeaders }

export const eventsPath = '/calendar/v2/events'

export const calendarRequestPost = (address: string, body: object) => Request.post(address, body, calendarOptions)

const stringifyFields = (fields: Record<string, string[]>) =>
  Object.entries(fields).map(([type, names]) => `fields[${type}]=${names.join(',')}`)

const calendarEventParams = [
  'include=campus_tags,category_tags,location,event_registration_url,event_times,event_source',
  ...stringifyFields({
    Event: [
      'additional_dates_bookmarked',
      'all_day_event',
      'bookmarked',
      'description',
      'ends_at',
      'event_registration_url',
      'event_source',
      'image_url',
      'location',
      'multi_day_event',
      'name',
      'public_url',
      'recurrence_description',
      'recurring',
      'registration_url',
      'starts_at',
    ],
    EventSource: ['source_description', 'source_link_text', 'source_type', 'source_url'],
    Location: ['full_formatted_address', 'latitude', 'longitude', 'name', 'type', 'url'],
    // Not the type of the included link, which therefore comes whole: the page needs its `can_register`.
    RegistrationUrl: ['announcement_only', 'name', 'registrations_event', 'url'],
  }),
].join('&')

export async function fetchEvent(eventId: string): Promise<Document<CalendarEvent>> {
  const document = await Request.get(`${eventsPath}/${pathSegment(eventId)}?${calendarEventParams}`, calendarOptions)
  if (!document.data?.attributes) throw new UnreadableAnswerError()
  return document
}

export const useCalendarOrganization = () =>
  useRead<AreaOrganization | null>({ path: '/calendar/v2/', options: calendarOptions }, { failed: null })

export const useCalendarZone = (): string => zoneOf(useCalendarOrganization().data)

/** A list without this picker still shows what is on. */
const useTags = (path: string): Tag[] =>
  usePages<Tag>({ path, options: calendarOptions }, { isWhole: true, failed: [] }).records

export const useCalendarCampuses = () => useTags('/calendar/v2/campus_tags')
export const useCalendarCategories = () => useTags('/calendar/v2/category_tags')

export type CalendarConfiguration = {
  default_view?: string | null
  available_views?: string[] | null
}

export const useCalendarConfiguration = (): CalendarConfiguration | undefined =>
  useRead<Resource<CalendarConfiguration> | null>('/calendar/v2/kirkway_configuration', { failed: null }).data
    ?.attributes
