// Which kinds of items the person has hidden from their schedule.
import { useMemo } from 'react'
import { useAsyncStorage } from '@/core-services/stored-values/use_async_storage'
import {
  BLOCKOUT_TYPE,
  CALENDAR_BOOKMARK_TYPE,
  REGISTRATIONS_ATTENDEE_TYPE,
  UPCOMING_GROUPS_EVENT_TYPE,
  UPCOMING_GROUPS_SHARED_EVENT_TYPE,
  UPCOMING_SCHEDULES_TYPE,
} from '../feed/feed_records'

export interface FilterOption {
  type: string
  name: string
  /** Hidden and shown together with it. */
  additionalTypes?: string[]
}

export const UPCOMING_FILTER_OPTIONS: FilterOption[] = [
  { type: UPCOMING_SCHEDULES_TYPE, name: 'Didivizo teams' },
  { type: BLOCKOUT_TYPE, name: 'Didivizo blockouts' },
  { type: UPCOMING_GROUPS_EVENT_TYPE, name: 'Group events', additionalTypes: [UPCOMING_GROUPS_SHARED_EVENT_TYPE] },
  { type: REGISTRATIONS_ATTENDEE_TYPE, name: 'Registrations' },
  { type: CALENDAR_BOOKMARK_TYPE, name: 'Bookmarks' },
]

export function withTypeToggled(excluded: string[], { type, additionalTypes = [] }: FilterOption): string[] {
  const types = [type, ...additionalTypes]
  const others = excluded.filter((one) => !types.includes(one))
  return excluded.includes(type) ? others : [...others, ...types]
}

const isListOfTexts = (value: unknown): value is string[] =>
  Array.isArray(value) && value.every((item) => typeof item === 'string')

export function useExcludedUpcomingComponentTypes() {
  const [stored, save] = useAsyncStorage<unknown>('@MyKirkway:excludedUpcomingComponentTypes', null)
  const excluded = useMemo(() => (isListOfTexts(stored) ? stored : []), [stored])
  return [excluded, save as (types: string[]) => void] as const
}
