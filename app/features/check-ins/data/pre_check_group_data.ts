import { type Resource, relatedId, relatedIds, withoutRepeats } from '@/core-services/requests/json_api'
import { type CheckInGroup, type PreCheck, type PreCheckGroup, securityCodeOf } from './records'

/** Whether some of these check-ins are for the person and the time of the pre-check. */
function isCovered(preCheck: PreCheck, { check_ins = [], check_in_times = [] }: CheckInGroup): boolean {
  const timeIds = check_ins
    .filter((checkIn) => relatedId(checkIn, 'person') === relatedId(preCheck, 'person'))
    .flatMap((checkIn) => relatedIds(checkIn, 'check_in_times'))
  return check_in_times.some(
    (time) => timeIds.includes(time.id) && relatedId(time, 'event_time') === relatedId(preCheck, 'event_time'),
  )
}

/**
 * What screens read of a group. Without one every list is empty. Of the household's check-ins at the event those belong
 * to it that were made for its people and times: a kiosk that finds the family by name tells the group nothing.
 */
export function summarizePreCheckGroup(
  preCheckGroup: PreCheckGroup | undefined,
  householdCheckIns: CheckInGroup[] = [],
) {
  const preChecks = preCheckGroup?.pre_checks ?? []
  const scanned = preCheckGroup?.check_ins ?? []
  const isOwn = (id: string) => scanned.some((checkIn) => checkIn.id === id)
  const visits = householdCheckIns.filter(
    (visit) => visit.check_ins?.some(({ id }) => isOwn(id)) || preChecks.some((preCheck) => isCovered(preCheck, visit)),
  )
  const checkIns = withoutRepeats([...scanned, ...visits.flatMap(({ check_ins = [] }) => check_ins)])
  const channelAddress = preCheckGroup?.links?.['vexo_channel']
  return {
    preCheckGroup,
    preChecks,
    waitingPreChecks: preChecks.filter(
      (preCheck) => !relatedId(preCheck, 'check_in') && !visits.some((visit) => isCovered(preCheck, visit)),
    ),
    checkIns,
    checkInTimes: visits.flatMap(({ check_in_times = [] }) => check_in_times),
    securityCodes: [...new Set(checkIns.map(securityCodeOf))],
    checkedInPeople: withoutRepeats([...(preCheckGroup?.person ?? []), ...visits.flatMap(({ person = [] }) => person)]),
    checkedInByPeople: withoutRepeats(preCheckGroup?.checked_in_by ?? []),
    checkedOutByPeople: withoutRepeats(preCheckGroup?.checked_out_by ?? []),
    vexoSubscribeUrl: channelAddress && `${channelAddress}/subscribe`,
  }
}

export type PreCheckGroupSummary = ReturnType<typeof summarizePreCheckGroup>

/** Among those of an event. */
export const getPreCheckGroupForHousehold = (groups: Resource[], householdId: string): Resource | undefined =>
  groups.find((group) => relatedId(group, 'household') === householdId)
