import { capitalizeFirstLetter } from '@/core-services/requests/utilities'
import { toCalendarDate } from '@/date-formatting/calendar_dates'
import { withoutTags } from '@/ui-foundation/html/plain_text'
import { readableText } from '@/ui-foundation/html/readable_text'
import type { ErrorEntry } from '../parts/writes'
import { eventAlreadyRepeats, type FormAttributes, type FormSource, initialAttributes } from './form_state'
import { frequencies } from './recurrence'

const clockTime = 'YYYY-MM-DDTHH:mm:ss'

function translateRepeating(form: FormAttributes, source: FormSource) {
  if (eventAlreadyRepeats(source) && !form.editAllOccurences) return undefined
  const isOver = source.event && form.frequencyName === frequencies.NEVER
  // A series ends with the event from which on it is not to repeat.
  const { frequencyName, weekCount, lastOccurrenceDate } = isOver
    ? { ...initialAttributes(source), lastOccurrenceDate: toCalendarDate(form.startsAt) }
    : form
  if (frequencyName === frequencies.NEVER) return undefined
  return {
    frequency_name: frequencyName,
    last_occurrence_date: lastOccurrenceDate,
    week_count: weekCount ? weekCount.split(',') : undefined,
  }
}

/** What was written elsewhere keeps its links and pictures as long as nobody changes a word. */
function describe({ description }: FormAttributes, { event }: FormSource): string {
  const written = event?.attributes.description ?? ''
  return description === readableText(written) ? written : withoutTags(description)
}

/** The attributes that are sent. What is left out of an edit stays as it is. */
export function eventPayload(form: FormAttributes, source: FormSource) {
  const hadReminder = !!source.event && !!source.nextReminder
  return {
    name: form.name,
    starts_at: form.startsAt.format(clockTime),
    ends_at: form.endsAt.format(clockTime),
    description: describe(form, source),
    repeating: translateRepeating(form, source),
    location_type_preference: form.locationType,
    location_id: form.locationType === 'physical' ? form.locationIdOrUrl : undefined,
    virtual_location_url: form.locationType === 'virtual' ? form.locationIdOrUrl : undefined,
    automated_reminder_desired_at_offset: form.reminderOffset ?? (hadReminder ? null : undefined),
    rsvps_enabled: form.rsvpsEnabled,
  }
}

/** The same as an event's record has it: for its page and rows, and for the next edit. */
export const recordedAttributes = (form: FormAttributes, source: FormSource) => ({
  name: form.name,
  description: describe(form, source),
  starts_at: form.startsAt.toISOString(),
  ends_at: form.endsAt.toISOString(),
  rsvps_enabled: form.rsvpsEnabled,
  ...(form.locationType && { location_type_preference: form.locationType }),
  ...(form.locationType === 'virtual' && { virtual_location_url: form.locationIdOrUrl ?? '' }),
})

export const recordedRelationships = ({ locationType, locationIdOrUrl: id, reminderOffset }: FormAttributes) => ({
  ...(locationType === 'physical' && { location: { data: id ? { type: 'Location', id } : null } }),
  ...(reminderOffset === undefined && { next_reminder: { data: null } }),
})

export const refusalText = (entries: ErrorEntry[]): string =>
  entries
    .map(({ source, detail = '' }) =>
      source?.parameter && source.parameter !== 'base'
        ? `${capitalizeFirstLetter(source.parameter)} ${detail}\n`
        : detail,
    )
    .join('')
