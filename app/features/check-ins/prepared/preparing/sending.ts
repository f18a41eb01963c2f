// From the group's choices to a prepared check-in. No screen calls it.
import type { Document } from '@/core-services/requests/json_api'
import { PersonStore, type PreparedCheckin } from '@/core-services/session/person_store'
import { checkInsPath } from '../../data/check_ins_path'
import { CheckInsStore as store } from '../check_ins_store'
import type { CheckInAttributes, GroupEntry, PreparedGroup } from '../prepared_records'
import { versioned, versionedWrites } from '../versioned_requests'
import { noCheckinPersonId } from './people'
import { linkOf } from './records'

export function checkinAttribute({ personId, selectedTimes }: GroupEntry): CheckInAttributes {
  const by = store.checkingInByPersonId
  return {
    check_in_times_attributes: selectedTimes.map(({ timeId, location }) => ({
      event_time_id: timeId,
      location_id: location?.id,
    })),
    option_ids: [...new Set(selectedTimes.flatMap(({ options }) => options))],
    account_center_person_id: personId,
    event_id: store.selectedEvent?.id ?? '',
    ...(by !== noCheckinPersonId && { checked_in_by_account_center_id: by }),
  }
}

export const checkInGroupBody = () => ({
  data: {
    type: 'PreparedCheckInGroup',
    attributes: { check_ins_attributes: store.checkInGroup.map(checkinAttribute) },
  },
})

/** Fails with what the first incomplete person lacks. */
export function validateCheckinGroup(): void {
  const needsLocations = store.selectedEventLocations.length > 0
  for (const { member, selectedTimes } of store.checkInGroup) {
    const name = member.attributes.person_name
    if (selectedTimes.length === 0) throw new Error(`Please select a time for ${name}.`)
    if (needsLocations && selectedTimes.some(({ location }) => !location)) {
      throw new Error(`Please select a location for ${name}.`)
    }
  }
}

export async function createPreparedCheckinGroup(): Promise<void> {
  store.resetCheckIn()
  store.set({ currentPreparedCheckinGroup: null, checkinStatus: [] })
  const answer: Document<PreparedGroup> = await versionedWrites.post(
    checkInsPath('prepare_check_ins'),
    checkInGroupBody(),
  )
  const { check_ins_attributes: waiting, completed_check_ins_attributes: completed } = answer.data.attributes
  const instantCheckin = !waiting && !!completed?.length
  await PersonStore.savePreparedCheckin({ ...answer, checkedInTime: new Date(), instantCheckin })
}

export const fetchPreparedCheckins = ({ data }: PreparedCheckin): Promise<Document> => versioned.get(linkOf(data))
