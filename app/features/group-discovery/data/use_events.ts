import { useRead } from '@/core-services/query-cache/reads'
import { buildUrl, myGroupBaseUrl } from './addresses'
import type { GroupEvent } from './records'

const noEvents: GroupEvent[] = []

interface EventsRequest {
  groupId: string
  order?: string
  filter?: string
  limit?: number
}

/** One page of a group's events, for summaries of attendance. None when the read is refused. */
export const useEvents = ({ groupId, order = '-starts_at', filter = 'past', limit = 8 }: EventsRequest): GroupEvent[] =>
  useRead<GroupEvent[]>(
    buildUrl(`${myGroupBaseUrl(groupId)}/events`, {
      order,
      filter,
      'fields[Event]': 'starts_at,attendance_recording_status',
      per_page: limit,
      'fields[AttendanceRecording]': 'state',
    }),
    { refused: noEvents },
  ).data
