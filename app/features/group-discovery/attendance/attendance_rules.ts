import { DateTimeManager } from '@/date-formatting/date_time_manager'
import { inChurchZone } from '@/date-formatting/zoned_time'
import { instantOf } from '../data/event_rules'

/** Members on a page of the attendance report. */
export const membersPerPage = 10
/** Events in a summary of attendance. */
export const maxEventCount = 8

export type AttendanceState = 'attended' | 'missed' | 'cancelled' | 'unrecorded_event' | 'not_member'

export interface AttendancePill {
  state: AttendanceState
  label: string
}

type Time = string | null | undefined

export const joinedAfter = (joinedAt: Time, startsAt: Time): boolean => instantOf(joinedAt) > instantOf(startsAt)

export function attendanceState(
  recordingStatus: string | undefined,
  attended: boolean | null | undefined,
  joinedAt?: Time,
  startsAt?: Time,
): AttendanceState {
  if (joinedAfter(joinedAt, startsAt)) return 'not_member'
  if (['no_recording', 'draft', 'processing'].includes(recordingStatus ?? '')) return 'unrecorded_event'
  if (attended === true) return 'attended'
  return attended === false ? 'missed' : 'cancelled'
}

/** "03/05", in the church's order. Summaries of events don't name their zone, which is the church's. */
export function formatEventDate(time: Time): string {
  const day = inChurchZone(instantOf(time))
  return day.isValid() ? day.format(DateTimeManager.dateMMDD()) : ''
}

/** How much larger than usual the dates under the pills become at most. */
export const largestLabel = 2

/** As many pills as fit share the width of their block. `labelScale` says how much larger their dates are. */
export function pillWidth(blockWidth: number, labelScale = 1): number {
  const narrowest = 20 + 20 * labelScale
  const columns = Math.floor(blockWidth / narrowest)
  return columns < 1 ? narrowest : Math.floor(Math.round((blockWidth / columns) * 10) / 10)
}
