import type { QueryKey } from '@tanstack/react-query'
import { useMemo } from 'react'
import { heldRecords } from '@/core-services/query-cache/held_answers'
import { usePages } from '@/core-services/query-cache/reads'
import type { RequestParameters, Resource } from '@/core-services/requests/json_api'
import { ofType } from '@/core-services/requests/json_api'
import { toCalendarDate } from '@/date-formatting/calendar_dates'
import { useCampusCondition } from '../default_campus'
import { nowIn } from '../event_zone'
import type { Filters } from '../lists/filters'
import { sortedBy } from '../records'
import { calendarOptions, eventsPath } from './calendar_api'
import { type CalendarEvent, type CalendarLocation, ConnectionTypes, type RegistrationUrl } from './calendar_records'
import { daySections } from './day_sections'
import { type CalendarEventSummary, calendarEventDetails } from './event_summary'

export interface FeedSettings extends Filters {
  timezone: string
  perPage?: number
  /** Further conditions. */
  where?: Record<string, string | number | undefined>
  /** Further pairs of the query. */
  filters?: RequestParameters
  /** Who asks: a block shares no pages with the calendar. */
  source?: string
}

interface FeedKind {
  name: string
  order?: string
  onlyNextOccurrence: boolean
  include: string
  where?: Record<string, number>
}

function useFeed(kind: FeedKind, settings: FeedSettings) {
  const { selectedCampusId, selectedCategoryId, timezone, perPage = 50, source = 'calendar' } = settings
  const campus = useCampusCondition(selectedCampusId)
  const today = toCalendarDate(nowIn(timezone))
  const feed = usePages<CalendarEvent>({
    // A new day opens a fresh feed.
    rootKey: [kind.name, today, source].join('-'),
    path: eventsPath,
    params: {
      per_page: perPage,
      order: kind.order,
      filter: kind.onlyNextOccurrence ? 'upcoming,first_occurrence' : 'upcoming',
      where: { ...kind.where, campus, category: selectedCategoryId, ...settings.where },
      include: kind.include,
      ...settings.filters,
    },
    options: calendarOptions,
  })
  return { ...feed, today }
}

/** As a feed has it, before its page has read it. */
export function listedEvent(eventId: string): CalendarEvent | undefined {
  const isFeed = ({ queryKey: [, path] }: { queryKey: QueryKey }) => String(path).startsWith(`${eventsPath}?`)
  return heldRecords<CalendarEvent>({ predicate: isFeed }).find(({ id }) => id === eventId)
}

const cards = { onlyNextOccurrence: true, include: 'location,event_registration_url,campus_tags' }

const inCardOrder = (events: CalendarEventSummary[]) =>
  sortedBy(
    events,
    ({ featured }) => (featured ? '1' : '2'),
    ({ startsAt }) => startsAt,
    ({ endsAt }) => endsAt,
    ({ name }) => name,
  )

function useSummaries(records: CalendarEvent[], included: Resource[], timezone: string) {
  return useMemo(
    () => inCardOrder(records.map((data) => calendarEventDetails({ data, included, timezone }))),
    [records, included, timezone],
  )
}

/** The next date of each event, featured ones first. */
export function useGalleryEvents(settings: FeedSettings) {
  const feed = useFeed({ ...cards, name: 'calendarGalleryEvents', order: '-featured,visible_starts_at' }, settings)
  return { ...feed, events: useSummaries(feed.records, feed.included, settings.timezone) }
}

export function useFeaturedEvents(settings: FeedSettings) {
  const kind = { ...cards, name: 'calendarFeaturedEvents', order: 'visible_starts_at', where: { featured: 1 } }
  const feed = useFeed(kind, settings)
  return { ...feed, events: useSummaries(feed.records, feed.included, settings.timezone) }
}

interface ListSettings extends FeedSettings {
  onlyNextOccurrence?: boolean
  dedupeMultiDayEvents?: boolean
}

/** Every date, as it comes. */
export const useDates = ({ onlyNextOccurrence = false, ...settings }: ListSettings) =>
  useFeed({ name: 'calendarListEvents', onlyNextOccurrence, include: 'location,event_registration_url' }, settings)

/** Every date, under its day. */
export function useListViewEvents({ dedupeMultiDayEvents, ...settings }: ListSettings) {
  const feed = useDates(settings)
  const { records, included, hasMore, today } = feed
  const { timezone, onlyNextOccurrence } = settings
  const once = Boolean(onlyNextOccurrence || dedupeMultiDayEvents)
  const parts = useMemo(
    () => ({
      calendarIndexSectionListData: daySections(records, { timezone, today, hasMore, once }),
      locations: ofType<CalendarLocation>(included, 'Location'),
      registrationUrls: ofType<RegistrationUrl>(included, ConnectionTypes.EventRegistrationUrl),
    }),
    [records, included, timezone, today, hasMore, once],
  )
  return { ...feed, ...parts }
}
