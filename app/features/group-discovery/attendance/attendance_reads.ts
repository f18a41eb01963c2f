import { useEffect, useRef, useState } from 'react'
import { useRead } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import { Request } from '@/core-services/signed-requests/request'
import { buildUrl, myGroupBaseUrl } from '../data/addresses'

export type Attendance = Resource<{ attended?: boolean | null }>

interface AttendanceRequest {
  groupId: string
  eventIds: readonly string[]
  personIds: readonly string[]
}

const attendancesUrl = ({ groupId, eventIds, personIds }: AttendanceRequest, more: Record<string, string | number>) =>
  buildUrl(`${myGroupBaseUrl(groupId)}/attendances`, {
    filter: 'completed,by_event,by_person',
    event_ids: eventIds.join(','),
    person_ids: personIds.join(','),
    ...more,
  })

const noAttendances: Attendance[] = []

export const useGroupAttendances = ({ limit = 20, ...request }: AttendanceRequest & { limit?: number }): Attendance[] =>
  useRead<Attendance[]>(attendancesUrl(request, { per_page: limit, 'fields[Attendance]': 'attended,event' }), {
    refused: noAttendances,
  }).data

/** For a list of people that grows: each is asked for once, and one request runs at a time. */
export function useGroupAttendancesAsync({ groupId, eventIds, personIds }: AttendanceRequest) {
  const [gathered, setGathered] = useState({ data: noAttendances, loading: false })
  const asked = useRef(new Set<string>())
  const isAsking = useRef(false)

  useEffect(() => {
    const missing = [...new Set(personIds)].filter((id) => !asked.current.has(id))
    if (isAsking.current || missing.length === 0 || eventIds.length === 0) return
    isAsking.current = true
    for (const id of missing) asked.current.add(id)
    setGathered({ data: gathered.data, loading: true })
    const url = attendancesUrl(
      { groupId, eventIds, personIds: missing },
      {
        per_page: eventIds.length * missing.length,
        'fields[Attendance]': 'attended,event,person',
        'fields[Event]': 'starts_at,attendance_recording_status',
      },
    )
    Request.get(url)
      .catch(() => undefined)
      .then((answer) => {
        isAsking.current = false
        const records: Attendance[] = Array.isArray(answer?.data) ? answer.data : []
        setGathered(({ data }) => ({ data: [...data, ...records], loading: false }))
      })
  }, [groupId, eventIds, personIds, gathered])

  return gathered
}
