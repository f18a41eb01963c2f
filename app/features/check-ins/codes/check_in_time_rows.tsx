import { relatedId } from '@/core-services/requests/json_api'
import { useEventEventTime, useEventLocation } from '../data/events_api'
import { useOrgFormattedStartTime } from '../data/org_time'
import type { CheckInTime, PreCheck } from '../data/records'
import { CheckInTimeDetailsDisplay } from '../parts/check_in_time_details_display'

export interface CheckOut {
  at: string
  by?: string | undefined
}

interface CheckInTimeRowsProps {
  /** Either names an event time and a room. */
  times: (PreCheck | CheckInTime)[]
  checkOut?: CheckOut | undefined
  withMilestones?: boolean
}

/** Each time with its room; after the check-out, who came and when. */
export function CheckInTimeRows({ times, checkOut, ...settings }: CheckInTimeRowsProps) {
  if (checkOut) return (times.length > 0 ? times : ['']).map((_, index) => <CheckOutRow key={index} {...checkOut} />)
  return times.map((time) => <CheckInTimeRow key={time.id} time={time} {...settings} />)
}

function CheckInTimeRow({ time, withMilestones = false }: { time: CheckInTime; withMilestones?: boolean }) {
  const eventTime = useEventEventTime({ id: relatedId(time, 'event_time') })
  const location = useEventLocation({ id: relatedId(time, 'location') })
  return (
    <CheckInTimeDetailsDisplay
      showTime
      displayName={eventTime?.attributes.display_name}
      locationName={location?.attributes.name}
      milestoneName={withMilestones ? location?.attributes.milestone : undefined}
    />
  )
}

function CheckOutRow({ at, by }: CheckOut) {
  const time = useOrgFormattedStartTime(at)
  return (
    <CheckInTimeDetailsDisplay
      showTime
      displayName="Checked out"
      locationName={by ? `at ${time} by ${by}` : `at ${time}`}
    />
  )
}
