// Taking people into the group that is being prepared, with the times and rooms that the service proposes. No screen calls it.

import type { Document, Resource } from '@/core-services/requests/json_api'
import { ofType, referencesOf } from '@/core-services/requests/json_api'
import { checkInsPath } from '../../data/check_ins_path'
import { CheckInsStore as store } from '../check_ins_store'
import type { CheckInAttributes, GroupEntry, HouseholdPeopleEntry, TimeSelection } from '../prepared_records'
import { timesOf } from '../prepared_rules'
import { versionedWrites } from '../versioned_requests'
import { selectedEventLocation } from './records'

export const checkInForPersonId = (personId: string) => store.checkInGroup.find((entry) => entry.personId === personId)

export const getPendingCheckIns = (personId: string): Promise<Document> =>
  versionedWrites.post(
    `${checkInsPath('people', personId, 'pending_check_ins')}?include=available_event_times,options`,
    {
      data: { type: 'PendingCheckIn', attributes: { event_id: store.selectedEvent?.id } },
    },
  )

function locationAt(eventTime: Resource, wantedId?: string) {
  const available = referencesOf(eventTime, 'available_locations')
  return selectedEventLocation((available.find(({ id }) => id === wantedId) ?? available[0])?.id)
}

function proposedSelections(pending: Document): TimeSelection[] {
  const eventTimes = ofType(pending.included, 'EventTime')
  const proposed = timesOf(pending.data.attributes as CheckInAttributes)
  if (proposed.length === 0) {
    const [first] = eventTimes
    const location = first && locationAt(first)
    return first && location ? [{ timeId: first.id, location, options: [] }] : []
  }

  const availableIds = referencesOf(pending.data, 'available_event_times').map(({ id }) => id)
  const optionIds = ofType(pending.included, 'Option').map(({ id }) => id)
  return proposed.flatMap(({ event_time_id, location_id }) => {
    const eventTime = eventTimes.find(({ id }) => id === String(event_time_id) && availableIds.includes(id))
    if (!eventTime) return []
    const location = locationAt(eventTime, String(location_id))
    const options = optionIds.filter((optionId) => location?.options?.some(({ id }) => id === optionId))
    return { timeId: eventTime.id, location, options }
  })
}

export async function addMemberTocheckInGroup(member: HouseholdPeopleEntry): Promise<void> {
  const personId = member.person.id
  const bare: GroupEntry = {
    error: null,
    member,
    personId,
    allEventTimes: [],
    availableEventLocations: [],
    selectedTimes: [],
  }
  store.set({ checkInGroup: [...store.checkInGroup, bare] })

  const pendingCheckIn = await getPendingCheckIns(personId)
  const availableEventLocations = referencesOf(pendingCheckIn.data, 'available_locations')
  const hasNoRoom = availableEventLocations.length === 0 && store.selectedEventLocations.length > 0
  const filled: GroupEntry = {
    ...bare,
    error: hasNoRoom ? 'No available locations' : null,
    pendingCheckIn,
    allEventTimes: ofType(pendingCheckIn.included, 'EventTime'),
    availableEventLocations,
    selectedTimes: proposedSelections(pendingCheckIn),
  }
  store.set({ checkInGroup: store.checkInGroup.map((entry) => (entry.personId === personId ? filled : entry)) })
}

export const removeMemberFromcheckInGroup = ({ person }: HouseholdPeopleEntry) =>
  store.set({ checkInGroup: store.checkInGroup.filter(({ personId }) => personId !== person.id) })
