// The events for which a check-in can be prepared, and the one that is chosen. No screen calls it.
import type { Resource } from '@/core-services/requests/json_api'
import { PersonStore } from '@/core-services/session/person_store'
import { CheckInsStore as store } from '../check_ins_store'
import type { EventLocation } from '../prepared_records'
import { versioned } from '../versioned_requests'
import { fetchAllTrustedPeople } from './people'
import { linkOf, sortByName } from './records'

export const setLoaded = (isLoaded: boolean) => store.set({ checkinsIndexDataLoaded: isLoaded })

export const resetCheckinGroup = (event: Resource | null) => store.set({ selectedEvent: event, checkInGroup: [] })

export function startOver(): void {
  store.resetCheckIn()
  resetCheckinGroup(null)
}

export const isIntegrationEvent = (eventId: string): boolean =>
  !!store.events.find(({ id }) => id === String(eventId))?.attributes['integration_event']

export async function fetchAllEvents(): Promise<void> {
  const events = await versioned.getAll(`${linkOf(store.checkInsOrg, 'events')}?filter=exclude_unregistered`)
  store.set({ events: events.sort(sortByName) })
  const [only, another] = events
  if (only && !another) resetCheckinGroup(only)
}

export async function fetchSelectedEventData(): Promise<void> {
  const { data, included = [] } = await versioned.get(`${linkOf(store.selectedEvent)}?include=non_empty_locations`)
  const locations = (included as Resource[]).filter(({ type }) => type === 'Location')
  store.set({ selectedEvent: data, selectedEventLocations: locations })
  await fetchEventPeopleForSelectedEvent()
  await fetchAllOptionsForAllLocations()
}

export async function fetchEventPeopleForSelectedEvent(event = store.selectedEvent): Promise<void> {
  store.selectedEventPeople = (await versioned.get(linkOf(event, 'people'))).data
}

export async function fetchAllOptionsForAllLocations(): Promise<void> {
  for (const location of store.selectedEventLocations) location.options = []
  await Promise.all(store.selectedEventLocations.map(fetchAllOptionsForLocation))
}

export async function fetchAllOptionsForLocation(location: EventLocation): Promise<void> {
  location.options = await versioned.getAll(`${linkOf(location)}/options`)
}

/** Never fails: what came before a failure stays. */
export async function freshFetchAllCheckInsData(): Promise<void> {
  store.resetStore()
  await store
    .fetchCheckInsOrg()
    .then(fetchAllEvents)
    .then(() => fetchAllTrustedPeople(PersonStore.person?.id ?? ''))
    .catch(() => {})
}
