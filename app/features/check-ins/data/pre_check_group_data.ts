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

const madeAt = ({ attributes }: CheckInGroup) => Date.parse(attributes.created_at ?? '')

/**
 * What screens read of a group, with all that the household has checked in to the event. Without a group every list is
 * empty.
 */
export function summarizePreCheckGroup(preCheckGroup: PreCheckGroup | undefined, householdVisits: CheckInGroup[] = []) {
  // The latest comes last, in whatever order the service lists them.
  const visits = [...householdVisits].sort((a, b) => madeAt(a) - madeAt(b) || 0)
  const preChecks = preCheckGroup?.pre_checks ?? []
  const scanned = preCheckGroup?.check_ins ?? []
  // A kiosk that finds the family by name tells the group nothing. A group that can't be read must not hide the codes.
  const found = visits.filter((visit) =>
    preCheckGroup
      ? preChecks.some((preCheck) => isCovered(preCheck, visit))
      : visit.attributes.created_from_pre_check_group,
  )
  const channelAddress = preCheckGroup?.links?.['vexo_channel']
  const checkIns = withoutRepeats([...visits.flatMap(({ check_ins = [] }) => check_ins), ...scanned]).map(
    (checkIn) => scanned.find(({ id }) => id === checkIn.id) ?? checkIn,
  )
  return {
    preCheckGroup,
    preChecks,
    waitingPreChecks: preChecks.filter(
      (preCheck) => !relatedId(preCheck, 'check_in') && !found.some((visit) => isCovered(preCheck, visit)),
    ),
    /** The check-ins that were made of the pre-checks. */
    arrivals: withoutRepeats([...scanned, ...found.flatMap(({ check_ins = [] }) => check_ins)]),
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

/** `groups` are those of one event. */
export const getPreCheckGroupForHousehold = (groups: Resource[], householdId: string): Resource | undefined =>
  groups.find((group) => relatedId(group, 'household') === householdId)
