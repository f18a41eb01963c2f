// What the blocks ask the service for. Their windows end with an hour or a day: an address is its own cache key, and
// one made of the present instant would load for ever.
import type { RequestParameters } from '@/core-services/requests/json_api'
import type { Moment } from '@/date-formatting/zoned_time'
import type { FeedSettings } from '../calendar/event_feeds'
import type { Filters } from '../lists/filters'
import { cardFields, OPEN_TO_SEE } from '../signups/registrations_api'

export interface EventBlockAttributes {
  headline_enabled?: boolean
  headline?: string | null
  headline_alignment?: 'left' | 'center' | 'right' | null
  campus_tag_id?: string | number | null
  category_tag_id?: string | number | null
  limit_by?: string | null
  limit_count?: string | number | null
  limit_days?: string | number | null
  only_featured?: boolean
  /** These two are the calendar's. */
  layout?: string | null
  only_next_instance?: boolean
  /** "all", or a further filter for the signups. */
  event_times_scope?: string | null
}

const SOURCE = 'cvn_content_block'
const tracking = { utm_campaign: SOURCE, utm_medium: 'app', utm_source: 'kirkway' }

const USUAL_COUNT = 6

export const blockFilters = ({ campus_tag_id, category_tag_id }: EventBlockAttributes): Filters => ({
  selectedCampusId: campus_tag_id ? String(campus_tag_id) : null,
  selectedCategoryId: category_tag_id ? String(category_tag_id) : null,
})

function pageSize({ limit_by, limit_count }: EventBlockAttributes): number {
  const count = Number(limit_count)
  return limit_by === 'count' && Number.isInteger(count) && count > 0 ? count : USUAL_COUNT
}

function windowEnd({ limit_by, limit_days }: EventBlockAttributes, now: Moment): string | undefined {
  if (limit_by !== 'days') return undefined
  return now
    .clone()
    .add(Number(limit_days) || 0, 'days')
    .endOf('day')
    .toISOString()
}

/** `now` is in the zone of the events. */
export const calendarBlockFeed = (block: EventBlockAttributes, now: Moment): Omit<FeedSettings, 'timezone'> => ({
  ...blockFilters(block),
  perPage: pageSize(block),
  where: { featured: block.only_featured ? 1 : undefined, 'starts_at][lte': windowEnd(block, now) },
  filters: tracking,
  source: SOURCE,
})

export function signupsBlockParameters(block: EventBlockAttributes, now: Moment): RequestParameters {
  const scope = block.event_times_scope || 'all'
  const startsBefore = windowEnd(block, now)
  return {
    order: 'starts_at',
    filter: scope === 'all' ? OPEN_TO_SEE : `${OPEN_TO_SEE},${encodeURIComponent(scope)}`,
    fields: cardFields,
    per_page: pageSize(block),
    ...tracking,
    where: {
      campuses: block.campus_tag_id,
      categories: block.category_tag_id,
      ends_after: startsBefore && now.clone().endOf('hour').toISOString(),
      featured: Boolean(block.only_featured),
      starts_before: startsBefore,
    },
  }
}
