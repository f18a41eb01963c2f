import { type Resource, relatedId } from '@/core-services/requests/json_api'
import { eventTimeAttributes, type GroupEvent } from '@/features/group-discovery'

export type Rsvp = Resource<{ response?: string | null; name?: string; avatar_url?: string | null }>

/** The words for one answer. Its id is the answer's key. */
export type RsvpResponse = Resource<{
  labels?: { first_person?: string; second_person?: string; response?: string } | null
}>

export type RepeatingEvent = Resource<{
  frequency_name?: string | null
  repeating_frequency?: string | null
  week_count?: (number | string)[] | null
  last_occurrence_date?: string | null
}>

export type Reminder = Resource<{ schedule_offset?: number | null }>

export interface RelatedRecords {
  location: Resource | undefined
  myRsvp: Rsvp | undefined
  repeatingEvent: RepeatingEvent | undefined
  nextReminder: Reminder | undefined
  rsvpResponses: RsvpResponse[]
}

export function relatedRecords(event: GroupEvent, included: Resource[] = []): RelatedRecords {
  const find = (type: string, name: string) =>
    included.find((record) => record.type === type && record.id === relatedId(event, name))
  return {
    location: find('Location', 'location'),
    myRsvp: find('Rsvp', 'my_rsvp'),
    repeatingEvent: find('RepeatingEvent', 'repeating_event'),
    nextReminder: find('Reminder', 'next_reminder'),
    rsvpResponses: included.filter(({ type }) => type === 'RsvpResponse'),
  }
}

/** For a question about one of many: "Alpha evening, Tuesday Mar 5, 7pm-8:30pm" */
export const eventInWords = (event: GroupEvent): string =>
  `${event.attributes.name}, ${eventTimeAttributes(event, true).time}`

/** An event of another area may have the id of one of the group's. */
export const keyOfEvent = ({ id, attributes }: GroupEvent): string => `${attributes.source?.app ?? ''}${id}`

/** An address below the record's own. Without that it leads nowhere, and the request is refused. */
export const addressOf = ({ links }: Pick<Resource, 'links'>, end = ''): string =>
  (links?.['self']?.replace(/\/$/, '') ?? '/groups/v2/unknown') + end
