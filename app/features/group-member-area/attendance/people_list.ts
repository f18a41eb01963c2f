import { readAgain } from '@/core-services/query-cache/held_answers'
import type { GroupEvent } from '@/features/group-discovery'
import { addressOf } from '../events/event_records'

export const sortOptions = [
  { label: 'First name', value: 'first_name,last_name' },
  { label: 'Last name', value: 'last_name,first_name' },
] as const

export const peopleUrl = (event: GroupEvent, sort: string) => addressOf(event, `/people?sort=${sort}&per_page=25`)

export const keysOfPeople = (event: GroupEvent) => sortOptions.map(({ value }) => [peopleUrl(event, value)])

export function rereadPeople(event: GroupEvent): void {
  for (const queryKey of keysOfPeople(event)) readAgain(queryKey)
}
