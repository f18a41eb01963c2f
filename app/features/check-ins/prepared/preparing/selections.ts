// The times, rooms and options of one person. Without an event time, a read means the first and a change all. No screen calls it.
import { runInAction } from 'mobx'
import type { Reference } from '@/core-services/requests/json_api'
import { CheckInsStore as store } from '../check_ins_store'
import type { EventLocation, GroupEntry, TimeSelection } from '../prepared_records'

type Entry = GroupEntry | undefined
type Time = Reference | undefined

export const checkInTimes = (entry: Entry) => [...(entry?.allEventTimes ?? [])]

export const selectedTimes = (entry: Entry) => entry && [...entry.selectedTimes]

export const selectionByTimeInCheckin = (entry: Entry, eventTime?: Time) =>
  entry?.selectedTimes.find(({ timeId }) => !eventTime || timeId === eventTime.id)

export const selectedCheckInOptions = (entry: Entry, eventTime?: Time) => [
  ...(selectionByTimeInCheckin(entry, eventTime)?.options ?? []),
]

export const availableCheckinOptions = (entry: Entry, eventTime?: Time) => [
  ...(selectionByTimeInCheckin(entry, eventTime)?.location?.options ?? []),
]

export const selectedLocationId = (entry: Entry, eventTime?: Time) =>
  selectionByTimeInCheckin(entry, eventTime)?.location?.id

export const noLocationError = (entry: Entry): boolean =>
  !!store.selectedEvent?.attributes['has_locations'] && entry?.filteredAvailableLocations?.length === 0

export function setCheckInTimes(entry: Entry, selections: TimeSelection[]): void {
  if (entry) runInAction(() => Object.assign(entry, { selectedTimes: selections }))
}

export const clearCheckin = (entry: Entry) => setCheckInTimes(entry, [])

function changeSelections(entry: Entry, eventTime: Time, change: Partial<TimeSelection>): void {
  const changed = (one: TimeSelection) => (!eventTime || one.timeId === eventTime.id ? { ...one, ...change } : one)
  setCheckInTimes(entry, entry?.selectedTimes.map(changed) ?? [])
}

export const setCheckInLocationForTimeId = (entry: Entry, eventTime: Time, location: EventLocation) =>
  changeSelections(entry, eventTime, { location, options: [] })

export const setCheckInOptions = (entry: Entry, eventTime: Time, options: string[]) =>
  changeSelections(entry, eventTime, { options })
