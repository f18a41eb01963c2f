import { webSiteOrigin } from '@/core-services/app-state/settings'
import { getRelationship, type Resource } from '@/core-services/requests/json_api'
import { inZone } from '@/date-formatting/zoned_time'
import { isReadable } from '../event_zone'
import type { Tag } from '../records'
import { type CalendarEvent, type RegistrationUrl, recurrenceOf } from './calendar_records'

const BACKGROUNDS = 9

/** The same event always gets the same one. */
const fallbackImageUrl = (id: string) =>
  `${webSiteOrigin()}/images/backgrounds/medium_${/^\d+$/.test(id) ? Number(id) % BACKGROUNDS : 0}.png`

function campusText(tags: Tag[]): string {
  return tags.length > 1 ? 'Multiple Campuses' : (tags[0]?.attributes.name ?? '')
}

interface SummarySource {
  data: CalendarEvent
  included: Resource[]
  timezone: string
}

/** What a card shows of an event. */
export function calendarEventDetails({ data, included, timezone }: SummarySource) {
  const { id, attributes } = data
  const related = <Kind>(name: string) => [getRelationship({ data, included }, name)].flat().filter(Boolean) as Kind[]
  const [registrationUrl] = related<RegistrationUrl>('event_registration_url')
  return {
    key: id,
    name: attributes.name,
    campus: campusText(related<Tag>('campus_tags')),
    startsAt: attributes.starts_at,
    endsAt: attributes.ends_at,
    formattedStartsAt: isReadable(attributes.starts_at) ? inZone(attributes.starts_at, timezone) : undefined,
    timezone,
    imageUrl: attributes.image_url,
    fallbackImageUrl: fallbackImageUrl(id),
    recurring: recurrenceOf(data) !== undefined,
    canRegister: Boolean(registrationUrl?.attributes.can_register),
    showPagePath: attributes.show_page_path,
    featured: Boolean(attributes.featured),
  }
}

export type CalendarEventSummary = ReturnType<typeof calendarEventDetails>
