import { cache } from '@/core-services/query-cache/query_client'
import { pathPart } from '@/core-services/requests/record_address'
import { Uri } from '@/core-services/requests/uri'
import type { GroupEvent } from '@/features/group-discovery'
import { addressOf } from '../events/event_records'

export const sortOptions = [
  { label: 'First name', value: 'first_name,last_name' },
  { label: 'Last name', value: 'last_name,first_name' },
] as const

export const peopleUrl = (event: GroupEvent, sort: string) => addressOf(event, `/people?sort=${sort}&per_page=25`)

export const keysOfPeople = (event: GroupEvent) =>
  sortOptions.map(({ value }) => [Uri.api(pathPart(peopleUrl(event, value)))])

export function rereadPeople(event: GroupEvent): void {
  for (const queryKey of keysOfPeople(event)) cache.invalidateQueries({ queryKey })
}
